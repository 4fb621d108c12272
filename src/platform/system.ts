/** Whether the phone is an iPhone, or an iPad: the newer ones say that they are Macs, which have no screen to touch. */
export const onIOS = ({ userAgent, maxTouchPoints } = navigator): boolean =>
  /iPhone|iPad|iPod/.test(userAgent) || (userAgent.includes('Macintosh') && maxTouchPoints > 1);
