import { File } from 'expo-file-system';

/** Returns the size of a file on the device, in bytes. */
export const fileSize = async (uri: string) => new File(uri).size;
