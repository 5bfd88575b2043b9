/** A file of the device, as the pickers give it. */
export type LocalFile = { uri: string; name: string; type: string };

export type FormWithFiles = {
  method: 'POST' | 'PUT';
  address: string;
  headers?: Record<string, string>;
  fields: Record<string, string>;
  /** The parts after the fields, all of one name. */
  fileField: string;
  files: LocalFile[];
};

export type FormAnswer = { status: number; text: string };

const PATIENCE = 60_000;

/** Sends files in a form. Rejects only when there is no answer. */
export const sendForm = ({ method, address, headers = {}, fields, fileField, files }: FormWithFiles) =>
  new Promise<FormAnswer>((resolve, reject) => {
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    for (const { uri, name, type } of files) form.append(fileField, { uri, name, type } as unknown as Blob);
    // Unlike fetch it reads the files piece by piece from the disk.
    const request = new XMLHttpRequest();
    request.open(method, address);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.onload = () => resolve({ status: request.status, text: request.responseText });
    request.onerror = () => reject(new TypeError('Network request failed'));
    request.onabort = request.onerror;
    // A lost connection doesn't say so: nothing moves any more.
    let silence: ReturnType<typeof setTimeout>;
    const waitOn = () => {
      clearTimeout(silence);
      silence = setTimeout(() => request.abort(), PATIENCE);
    };
    request.upload.onprogress = waitOn;
    request.onloadend = () => clearTimeout(silence);
    waitOn();
    request.send(form);
  });
