/** What screen readers were told to say, oldest first. */
export const announced: string[] = [];

export const announce = (text: string) => void announced.push(text);

export const announceOnIphone = () => {};
