/** Goes with every report, and stands in the side panel. */
export const version = '7.5.83';
