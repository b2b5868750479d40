/** The two pages behind the links of mails: one confirms the address, the other takes a new password. */
import type { Backend } from './backend.ts';
import { LONGEST_TEXT } from './limits.ts';
import { Refusal } from './refusal.ts';
import { readBody, refuse, type Visit } from './visit.ts';

const TOO_OLD = 'This link no longer works. Ask for a new mail in the app.';

/**
 * The second part of the path chooses the page, and the code comes from the query. A mailed link
 * to `/confirm/password?code=abc` is met twice: GET shows the form, then POST to the same address
 * brings the new password.
 */
export async function answerMailLink(visit: Visit, backend: Backend): Promise<void> {
  const { request, path, from } = visit;
  const { accounts } = backend;
  const code = await backend.doInTurn(from, () => visit.query.get('code') ?? '');
  if (path?.[1] === 'email') {
    const confirmed = await accounts.confirmEmail(code, from);
    return show(visit, 'Your e-mail address', confirmed ? 'It is confirmed. You can go back to the app.' : TOO_OLD);
  }
  if (path?.[1] !== 'password') return refuse(visit, 404);
  // The code is not looked at yet, so an old link also shows the form and is turned down only once
  // that is sent.
  if (request.method !== 'POST') return show(visit, 'Choose a new password', FORM);

  const form = (await readBody(visit)) ?? '';
  // Counted while still encoded: an "é" arrives as `%C3%A9` and takes six of the 10,000.
  if (form.length > LONGEST_TEXT) return refuse(visit, 413);
  const password = await backend.doInTurn(from, () => new URLSearchParams(form).get('password') ?? '');
  try {
    const changed = await accounts.resetPassword(code, password, from);
    return show(visit, 'Your password', changed ? 'It is changed. You can sign in with it in the app.' : TOO_OLD);
  } catch (error) {
    // Only a `Refusal` brings the form back; any other error goes on to the caller.
    if (!(error instanceof Refusal)) throw error;
    return show(visit, 'Choose a longer password', FORM);
  }
}

/**
 * Without an `action` the form posts to the page's own address, which keeps the code in the query.
 */
const FORM = `<form method="post">
  <label>New password, at least 6 characters
    <input name="password" type="password" autocomplete="new-password" minlength="6" required autofocus>
  </label>
  <button>Change password</button>
</form>`;

/**
 * Title and content go into the HTML unescaped, so callers pass only fixed texts.
 */
function show({ response }: Visit, title: string, content: string): void {
  response.writeHead(200, {
    'Content-Type': 'text/html; charset=utf-8',
    'Content-Security-Policy':
      "default-src 'none'; style-src 'unsafe-inline'; form-action 'self'; frame-ancestors 'none'",
    'Cache-Control': 'no-store',
    // The code in the address is a secret.
    'Referrer-Policy': 'no-referrer',
  });
  response.end(`<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>Larkmoor Hills</title>
<style>
  :root { color-scheme: light dark; font: 1rem/1.5 system-ui, sans-serif; }
  body { max-width: 24rem; margin: 20vh auto 0; padding: 0 1.5rem; }
  input, button { display: block; box-sizing: border-box; width: 100%; min-height: 44px; margin: 0.5rem 0 1rem; font: inherit; }
</style>
<h1>${title}</h1>
${content}
</html>`);
}
