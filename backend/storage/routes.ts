import { createReadStream } from 'node:fs';
import { join } from 'node:path';
import fastifyMultipart from '@fastify/multipart';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { type Database, newId } from '../database.ts';
import { ADDRESS_PLACEHOLDER, Refusal, refuse } from '../service.ts';
import { storage, uploadBucketName } from '../settings.ts';
import { decoded, LARGEST_FILE, openFiles } from './files.ts';
import { refusal } from './signedForm.ts';

type Options = {
  database: Database;
  folder: string;
  addressOf(request: FastifyRequest): string;
  isSignedIn(request: FastifyRequest): boolean;
};

/** The policy for files that people have uploaded: a web page among them must not run scripts, or count as part of the app. */
const UPLOADED_FILE_POLICY = "sandbox; default-src 'none'; img-src 'self' data:; media-src 'self'; style-src 'unsafe-inline'";

/** The picture that the app shows in place of a missing photo. */
const NO_IMAGE = 'NO_COMPANYNAME/no-image-symbol-shadow-missing-available-icon-vector-46405288.jpg';

const contentType = (type: string) => (/^[\w.+-]+\/[\w.+-]+$/.test(type) ? type : 'application/octet-stream');

const escaped = (text: string) => text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);

const xml = (reply: FastifyReply, status: number, root: string, parts: Record<string, string>) =>
  reply
    .status(status)
    .type('application/xml')
    .send(
      `<?xml version="1.0" encoding="UTF-8"?>\n<${root}>${Object.entries(parts)
        .map(([name, value]) => `<${name}>${escaped(value)}</${name}>`)
        .join('')}</${root}>`,
    );

async function* partsOf(request: FastifyRequest) {
  try {
    yield* request.parts();
  } catch (error) {
    refuse(400, `The form can’t be read: ${error instanceof Error ? error.message : error}`);
  }
}

export async function storageRoutes(server: FastifyInstance, { database, folder, addressOf, isSignedIn }: Options) {
  const files = openFiles(database, folder);
  if (!files.find(storage.bucket, NO_IMAGE)) {
    await files.save(storage.bucket, NO_IMAGE, 'image/jpeg', createReadStream(join(import.meta.dirname, 'no-image.jpg')));
  }
  await server.register(fastifyMultipart, {
    limits: { fileSize: LARGEST_FILE, files: 50, fields: 50, fieldSize: 64 * 1024 },
    throwFileSizeLimit: false,
  });
  await server.register(fastifyStatic, { root: folder, serve: false });
  await server.register(fastifyStatic, {
    root: join(import.meta.dirname, '../sample/files'),
    prefix: '/sample/',
    decorateReply: false,
  });

  /** Stands in for the storage bucket. Takes the same signed forms as Amazon S3, with the file as the last part. */
  server.post<{ Params: { bucket: string } }>('/storage/:bucket', async (request, reply) => {
    const { bucket } = request.params;
    const form: Record<string, string> = {};
    for await (const part of partsOf(request)) {
      if (part.type === 'field') {
        form[part.fieldname] = String(part.value);
        continue;
      }
      const reason = bucket === storage.bucket ? refusal(form, storage) : 'NoSuchBucket';
      if (reason) {
        // Read the rest of the file: a browser reads the answer only after it has sent everything.
        part.file.resume();
        return xml(reply, 403, 'Error', { Code: reason, Message: 'The upload is refused' });
      }
      const key = (form.key ?? '').replaceAll('${filename}', part.filename);
      const { link, etag } = await files.save(
        bucket,
        key,
        contentType(form['Content-Type'] ?? part.mimetype),
        part.file,
      );
      const location = link.replace(ADDRESS_PLACEHOLDER, addressOf(request));
      const wanted = Number(form.success_action_status);
      reply.header('Location', location).header('ETag', `"${etag}"`);
      if (wanted !== 201) return reply.status(wanted === 200 ? 200 : 204).send();
      return xml(reply, 201, 'PostResponse', { Location: location, Bucket: bucket, Key: key, ETag: `"${etag}"` });
    }
    return xml(reply, 400, 'Error', { Code: 'InvalidArgument', Message: 'The form holds no file' });
  });

  /** The upload service: stores any number of files from one request. */
  server.put('/api/upload/', async (request, reply) => {
    if (!isSignedIn(request)) return refuse(401, 'Sign in first');
    const locations: string[] = [];
    let bucketName: unknown;
    for await (const part of partsOf(request)) {
      if (part.type === 'field') {
        if (part.fieldname === 'bucketName') bucketName = part.value;
        continue;
      }
      if (bucketName !== uploadBucketName) {
        part.file.resume();
        throw new Refusal(400, 'bucketName: no such place');
      }
      // Phones send the file's name percent-encoded, browsers as it is.
      const name = decoded(part.filename).replaceAll('/', '_') || 'file';
      const { link } = await files.save(
        storage.bucket,
        `files/${newId()}/${name}`,
        contentType(part.mimetype),
        part.file,
      );
      locations.push(link.replace(ADDRESS_PLACEHOLDER, addressOf(request)));
    }
    return reply.send({ message: 'Success', locations });
  });

  server.get<{ Params: { bucket: string; '*': string } }>('/storage/:bucket/*', (request, reply) => {
    const found = files.find(request.params.bucket, request.params['*']);
    if (!found) return refuse(404, 'No such file');
    reply.type(found.type).header('X-Content-Type-Options', 'nosniff');
    // Browsers can't show a PDF in a sandbox. It needs none, as their viewers run no web pages.
    if (found.type !== 'application/pdf') reply.header('Content-Security-Policy', UPLOADED_FILE_POLICY);
    return reply.sendFile(found.file, { contentType: false, maxAge: '365d', immutable: true });
  });
}
