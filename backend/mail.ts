/** Mails to players. There is no mail server: each becomes a file, in which its link can be found. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { freshId } from '../src/platform/documents/values.ts';

interface Mail {
  to: string;
  purpose: 'email' | 'password';
  /** Proves that the link was read from this mail. */
  code: string;
}

export type SendMail = (mail: Mail) => void;

const TEXTS = {
  email: { subject: 'Confirm your e-mail address', text: 'Follow this link to confirm your e-mail address:' },
  password: { subject: 'Reset your password', text: 'Follow this link to choose a new password:' },
} satisfies Record<Mail['purpose'], object>;

export function mailToFolder(folder: string, address: string): SendMail {
  return ({ to, purpose, code }) => {
    const { subject, text } = TEXTS[purpose];
    const time = new Date().toISOString();
    mkdirSync(folder, { recursive: true });
    writeFileSync(
      join(folder, `${time.replaceAll(':', '-')} ${purpose} ${freshId()}.txt`),
      `To: ${to}\nDate: ${time}\nSubject: Larkmoor Hills: ${subject}\n\n${text}\n${address}/confirm/${purpose}?code=${code}\n`,
      { mode: 0o600 },
    );
  };
}
