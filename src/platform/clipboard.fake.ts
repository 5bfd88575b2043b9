export const device = { clipboard: '' };

export async function copyText(text: string) {
  device.clipboard = text;
}
