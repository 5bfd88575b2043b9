import { z } from 'zod';
import { textOf } from './mail/html';
import { routes } from './routes';
import { isEmail } from './schemas';

type Part = { type?: string; enum?: unknown; maxLength?: number; maxItems?: number; [key: string]: unknown };

/** Returns the paths of the texts and lists in a schema that have no maximum length. */
function endless(part: unknown, path: string): string[] {
  if (typeof part !== 'object' || part === null) return [];
  const { type, enum: choice, const: only, maxLength, maxItems } = part as Part;
  const isEndless =
    (type === 'string' && !choice && only === undefined && maxLength === undefined) ||
    (type === 'array' && maxItems === undefined);
  return [
    ...(isEndless ? [path] : []),
    ...Object.entries(part)
      .filter(([name]) => name !== 'propertyNames')
      .flatMap(([name, inner]) => endless(inner, `${path}.${name}`)),
  ];
}

test('every text and list that a request may hold has a longest length', () => {
  const found = routes.flatMap(({ method, path, body }) =>
    (['input', 'output'] as const).flatMap((io) =>
      endless(z.toJSONSchema(body, { io, unrepresentable: 'any' }), `${method} ${path}`),
    ),
  );
  expect(found).toEqual([]);
});

test.each([
  ['a@b.in', true],
  ['a.b+c@mail.b-c.example', true],
  ['a@b', false],
  ['a@b..in', false],
  ['a@b.in.', false],
  ['a b@c.in', false],
  ['a@b@c.in', false],
])('%s is an e-mail address: %s', (typed, expected) => expect(isEmail(typed)).toBe(expected));

test('a mail of nothing but signs is read at once', () => {
  const started = Date.now();
  for (const sign of ['<', '<a', '&#', '&#9999999999;', ' ']) textOf(sign.repeat(100_000));
  expect(Date.now() - started).toBeLessThan(2000);
});
