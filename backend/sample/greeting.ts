import { SAMPLE_PASSWORD } from './people.ts';

const people = [
  ['asha@alderfinch.example', 'owner of the firm'],
  ['vikram@alderfinch.example', 'admin'],
  ['meera@alderfinch.example', 'project manager'],
  ['arjun@alderfinch.example', 'site engineer'],
  ['neel@alderfinch.example', 'site engineer, first sign-in'],
  ['tara@boseinteriors.example', 'owner of a new firm, first sign-in'],
  ['rohan@clients.example', 'client'],
];

/** Returns the text that the terminal shows once the app runs: its address and how to sign in. */
export const greeting = (port: number, what: string) => `
${what} at  http://localhost:${port}

Sign in as       (everybody's password is ${SAMPLE_PASSWORD})
${people.map(([email, role]) => `  ${email.padEnd(28)} ${role}`).join('\n')}

Mails, one-time codes included, are shown here and kept in data/outbox.jsonl.
`;
