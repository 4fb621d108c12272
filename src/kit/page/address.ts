/** What a page is opened for: the ticket to close, the item in hand. */
export type About = Record<string, string | number>;

/** The page's name in an address, which its title and its element go by. */
export const nameIn = (address: string): string => address.split('?')[0]!;

export const aboutIn = (address: string): Record<string, string> =>
  Object.fromEntries(new URLSearchParams(address.split('?')[1]));
