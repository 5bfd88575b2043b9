import type { FormAnswer, FormWithFiles } from './sendForm';

export async function sendForm(upload: FormWithFiles): Promise<FormAnswer> {
  const { method, address, headers, fields, fileField, files } = upload;
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  for (const { uri, name, type } of files) {
    const content = await (await fetch(uri)).blob();
    form.append(fileField, content.slice(0, content.size, type), name);
  }
  const answer = await fetch(address, { method, headers, body: form });
  return { status: answer.status, text: await answer.text() };
}
