import { getDocumentAsync } from 'expo-document-picker';
import { type PickedFile, PickingCancelled } from './pickedFile';

export { type PickedFile, PickingCancelled } from './pickedFile';

export type PickOptions = {
  /** Media types such as "application/pdf" or "image/*". Without them the user can pick any file. */
  types?: string[];
  /** Lets the user pick only images. */
  images?: boolean;
  multiple?: boolean;
  /** The user could have chosen the gallery instead, so iPhones don't offer it again. */
  besideGallery?: boolean;
};

/** Opens the system's file picker. Rejects with `PickingCancelled` if the user closes it without a choice. */
export async function pickDocument({ images = false, types, multiple = false }: PickOptions = {}): Promise<PickedFile[]> {
  const result = await getDocumentAsync({ type: images ? 'image/*' : (types ?? '*/*'), multiple, base64: false });
  if (result.canceled) throw new PickingCancelled();
  return result.assets.map(({ uri, name, mimeType, size }) => ({ uri, name, type: mimeType || 'application/octet-stream', size }));
}
