import { File } from 'expo-file-system';

/** A file of the device, as the pickers give it. */
export type LocalFile = { uri: string; name: string; type: string };

/** Adds a file's bytes to a form. */
export async function appendFile(form: FormData, field: string, { uri, name, type }: LocalFile): Promise<void> {
  // The app's fetch takes anything with these members for a file; it doesn't read addresses itself.
  const part = { name, type, bytes: () => new File(uri).bytes() };
  form.append(field, part as unknown as Blob);
}
