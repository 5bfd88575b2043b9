import { File } from 'expo-file-system';

/** Of a file of the device, in bytes. */
export const fileSize = async (uri: string) => new File(uri).size;
