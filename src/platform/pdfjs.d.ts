/** Loading it makes it known to the library's main part. */
declare module 'pdfjs-dist/legacy/build/pdf.worker.mjs';
