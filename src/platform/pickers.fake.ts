import { type PickedFile, PickingCancelled } from './pickedFile';

type Answer = PickedFile[] | Promise<PickedFile[]> | Error;

const answers: Answer[] = [];

/** Sets what the next picker or camera returns, or the error with which it fails. Without this the user cancels. */
export const pickNext = (answer: Answer) => void answers.push(answer);

export async function nextPick(): Promise<PickedFile[]> {
  const answer = answers.shift() ?? new PickingCancelled();
  if (answer instanceof Error) throw answer;
  return answer;
}

const base64 = (text: string) => Buffer.from(text).toString('base64');

export const sampleFile = (name: string, type = 'application/pdf', content = name): PickedFile => ({
  uri: `data:${type};base64,${base64(content)}`,
  name,
  type,
  size: content.length,
});
