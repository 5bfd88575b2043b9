/** A file on the device, as the pickers return it. */
export type LocalFile = { uri: string; name: string; type: string };

export type FormWithFiles = {
  method: 'POST' | 'PUT';
  address: string;
  headers?: Record<string, string>;
  fields: Record<string, string>;
  /** The name of the form parts that contain the files. They follow the fields. */
  fileField: string;
  files: LocalFile[];
};

export type FormAnswer = { status: number; text: string };

const PATIENCE = 60_000;

/** Sends files in a form. Rejects only if no answer arrives. */
export const sendForm = ({ method, address, headers = {}, fields, fileField, files }: FormWithFiles) =>
  new Promise<FormAnswer>((resolve, reject) => {
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    for (const { uri, name, type } of files) form.append(fileField, { uri, name, type } as unknown as Blob);
    // On Android XMLHttpRequest reads the files from the disk in parts, unlike fetch. iPhones hold them in memory.
    const request = new XMLHttpRequest();
    request.open(method, address);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.onload = () => resolve({ status: request.status, text: request.responseText });
    request.onerror = () => reject(new TypeError('Network request failed'));
    request.onabort = request.onerror;
    // A lost connection causes no event: abort the request if there is no progress for a while.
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
