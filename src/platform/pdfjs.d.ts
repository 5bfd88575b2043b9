/** Importing this module is enough: the library's main part then finds the worker. */
declare module 'pdfjs-dist/legacy/build/pdf.worker.mjs';
