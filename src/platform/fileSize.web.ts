export const fileSize = async (uri: string) => (await (await fetch(uri)).blob()).size;
