const { cpSync, mkdtempSync, rmSync } = require('node:fs');
const { tmpdir } = require('node:os');
const { join } = require('node:path');
const { TestEnvironment } = require('jest-expo/src/preset/nativeEnvironment.js');

const NETWORK = ['fetch', 'Headers', 'Request', 'Response', 'FormData', 'Blob', 'File', 'AbortController'];

const remove = (folder) => rmSync(folder, { recursive: true, force: true });

// Loaded by the first file that needs them, and kept for the others of this worker.
function startServices(folder) {
  const { startServer } = require('../../backend/server.ts');
  return startServer({ port: 0, folder, quiet: true });
}

let firm;

/** Makes the sample firm once for this worker, and a copy of it for each file. */
async function copyOfFirm() {
  if (!firm) {
    const folder = mkdtempSync(join(tmpdir(), 'firm-'));
    process.once('exit', () => remove(folder));
    await (await startServices(folder)).close();
    firm = folder;
  }
  const copy = mkdtempSync(join(tmpdir(), 'services-'));
  cpSync(firm, copy, { recursive: true });
  return copy;
}

/**
 * Screen tests (*.test.tsx) run against the real services: each file gets a server of its own on a
 * free port, with a fresh sample firm.
 */
module.exports = class extends TestEnvironment {
  constructor(config, context) {
    super(config, context);
    this.needsServices = context.testPath.endsWith('.test.tsx') || 'services' in (context.docblockPragmas ?? {});
    // The preset puts a stub in the place of fetch; src/testing/setup.ts brings these back.
    this.global.nodeNetwork = Object.fromEntries(NETWORK.map((name) => [name, globalThis[name]]));
  }

  async setup() {
    await super.setup();
    if (!this.needsServices) return;
    this.folder = await copyOfFirm();
    this.services = await startServices(this.folder);
    this.global.process.env.TEST_SERVER = `http://127.0.0.1:${this.services.port}`;
    this.global.process.env.TEST_FOLDER = this.folder;
    this.global.servicesDatabase = this.services.context.database;
  }

  async teardown() {
    await this.services?.close();
    if (this.folder) remove(this.folder);
    await super.teardown();
  }
};
