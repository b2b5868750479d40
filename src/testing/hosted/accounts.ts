/** Accounts as a hosted project keeps them: its own server for tests, as a process of its own. */
import { spawn } from 'node:child_process';
import { initializeApp } from 'firebase/app';
import { connectAuthEmulator, getAuth } from 'firebase/auth';
import { Auth } from '../../platform/auth';
import { HostedAuth } from '../../platform/hosted/auth';

const PROJECT = 'demo-larkmoor';

/** Prints where it answers, and ends with who has started it. */
const SERVER = `
  const { createApp } = await import('firebase-tools/lib/emulator/auth/server.js');
  const server = (await createApp('${PROJECT}')).listen(0, '127.0.0.1', () => console.log(server.address().port));
  process.stdin.on('end', () => process.exit()).resume();
`;

export class HostedAccounts {
  private readonly server = spawn(process.execPath, ['--input-type=module', '--eval', SERVER], {
    cwd: 'hosted',
    stdio: ['pipe', 'pipe', 'inherit'],
  });
  private address = '';

  /** Completes once it answers. */
  async open(): Promise<void> {
    const port = await new Promise(resolve => this.server.stdout.once('data', resolve));
    this.address = `http://127.0.0.1:${String(port).trim()}`;
  }

  /** Somebody with a phone of their own. */
  newPlayer(address = this.address): Auth {
    const phone = initializeApp({ apiKey: 'any', projectId: PROJECT }, crypto.randomUUID());
    const auth = new HostedAuth(phone);
    connectAuthEmulator(getAuth(phone), address, { disableWarnings: true });
    return auth;
  }

  close(): void {
    this.server.kill();
  }
}
