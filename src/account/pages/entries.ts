/** What can be said about an address and a password before anybody is asked. Answers the text of the first objection. */
import type { TextKey } from '../../localization/english';

const SHORTEST = 6;
const LONGEST = 20;

export interface Entries {
  email: string;
  password: string;
  repeated: string;
}

/** The account page. Whoever signs in may have an older, longer password. */
export function objectionTo(
  { email, password, repeated }: Entries,
  { emailOnly = false, forSignUp = false },
): TextKey | null {
  if (!email) return 'account_emailEmpty';
  if (!email.includes('@') || !email.includes('.')) return 'account_emailInvalid';
  if (emailOnly) return null;
  if (!password) return 'account_passwordEmpty';
  if (!forSignUp) return null;
  if (password.length < SHORTEST) return 'account_passwordTooShort';
  if (password.length > LONGEST) return 'account_passwordTooLong';
  if (password.includes(' ')) return 'account_passwordInvalid';
  return password === repeated ? null : 'account_passwordsDontMatch';
}

/** The page of its own for signing in, which knows no repetition and asks for consent. */
export function objectionToSignIn(
  { email, password, privacy }: { email: string; password: string; privacy: boolean },
  forSignUp: boolean,
): TextKey | null {
  if (!email) return 'account_emailEmpty';
  if (!password) return 'account_passwordEmpty';
  if (forSignUp && password.length < SHORTEST) return 'account_passwordTooShort';
  if (forSignUp && password.length > LONGEST) return 'account_passwordTooLong';
  if (!email.includes('@') || !email.includes('.') || email.includes(' ')) return 'account_emailInvalid';
  if (forSignUp && password.includes(' ')) return 'account_passwordInvalid';
  return forSignUp && !privacy ? 'account_privacyEmpty' : null;
}
