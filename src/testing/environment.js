const { spawn } = require('node:child_process');
const { mkdtempSync, rmSync } = require('node:fs');
const { tmpdir } = require('node:os');
const { join } = require('node:path');
const { TestEnvironment } = require('jest-expo/src/preset/nativeEnvironment.js');

const NETWORK = ['fetch', 'Headers', 'Request', 'Response', 'FormData', 'Blob', 'File', 'AbortController'];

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
    this.folder = mkdtempSync(join(tmpdir(), 'services-'));
    this.services = spawn(process.execPath, ['backend/main.ts', '--port', '0', '--folder', this.folder, '--quiet'], {
      stdio: ['ignore', 'pipe', 'inherit'],
      env: { ...process.env, TEST_SERVICES: '1' },
    });
    const port = await new Promise((resolve, reject) => {
      this.services.stdout.on('data', (text) => {
        const found = String(text).match(/listening on (\d+)/);
        if (found) resolve(found[1]);
      });
      this.services.once('exit', (code) => reject(new Error(`The services ended with ${code}`)));
    });
    this.global.process.env.TEST_SERVER = `http://127.0.0.1:${port}`;
    this.global.process.env.TEST_FOLDER = this.folder;
  }

  async teardown() {
    this.services?.removeAllListeners('exit').kill();
    if (this.folder) rmSync(this.folder, { recursive: true, force: true });
    await super.teardown();
  }
};
