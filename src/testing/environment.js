const { cpSync, mkdtempSync, rmSync } = require('node:fs');
const { tmpdir } = require('node:os');
const { join } = require('node:path');
const { TestEnvironment } = require('jest-expo/src/preset/nativeEnvironment.js');

const NETWORK = ['fetch', 'Headers', 'Request', 'Response', 'FormData', 'Blob', 'File', 'AbortController'];

const remove = (folder) => rmSync(folder, { recursive: true, force: true });

/** Starts the services. Their code loads with the first test file that needs them, and stays loaded for this worker. */
function startServices(folder) {
  const { startServer } = require('../../backend/server.ts');
  return startServer({ port: 0, folder, quiet: true });
}

let firm;
let day;

/** Creates the sample firm once a day for this worker. Returns a folder with a copy of it, for one test file. */
async function copyOfFirm() {
  const today = new Date().toDateString();
  if (day !== today) {
    const folder = mkdtempSync(join(tmpdir(), 'firm-'));
    process.once('exit', () => remove(folder));
    await (await startServices(folder)).close();
    firm = folder;
    day = today;
  }
  const copy = mkdtempSync(join(tmpdir(), 'services-'));
  cpSync(firm, copy, { recursive: true });
  return copy;
}

/**
 * Runs screen tests (*.test.tsx) against the real services. Each test file gets its own server on a free port, with a
 * fresh sample firm.
 */
module.exports = class extends TestEnvironment {
  constructor(config, context) {
    super(config, context);
    this.needsServices = context.testPath.endsWith('.test.tsx') || 'services' in (context.docblockPragmas ?? {});
    // The preset replaces `fetch` by a stub. `src/testing/setup.ts` restores these functions.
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
