/** Whether the phone is an iPhone, or an iPad: the newer ones say that they are Macs, which have no screen to touch. */
export const onIOS = ({ userAgent, maxTouchPoints } = navigator): boolean =>
  /iPhone|iPad|iPod/.test(userAgent) || (userAgent.includes('Macintosh') && maxTouchPoints > 1);

/** Whether it is open in a browser's tab on an iPhone, and not from the home screen. */
export const inTabOnIOS = (): boolean => onIOS() && !matchMedia('(display-mode: standalone)').matches;
