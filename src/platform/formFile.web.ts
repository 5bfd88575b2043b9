import type { LocalFile } from './formFile';

export async function appendFile(form: FormData, field: string, { uri, name, type }: LocalFile): Promise<void> {
  const content = await (await fetch(uri)).blob();
  form.append(field, content.slice(0, content.size, type), name);
}
