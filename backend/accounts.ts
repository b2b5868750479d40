/** Who the players are, and how they prove it. */
import { createHash, randomBytes } from 'node:crypto';
import type { AuthUser } from '../src/platform/auth.ts';
import type { Session } from '../src/platform/embedded/protocol.ts';
import { freshId } from '../src/platform/documents/values.ts';
import type { DailyRoom } from './daily-room.ts';
import type { Database } from './data-file.ts';
import {
  BYTES_OF_MAIL,
  LONGEST_EMAIL,
  MAILS_ASKED_FROM_ADDRESS,
  MAILS_TO_ADDRESS,
  NEW_ACCOUNTS_FROM_ADDRESS,
  PASSWORD_ATTEMPTS,
} from './limits.ts';
import { tellError } from './log.ts';
import type { SendMail } from './mail.ts';
import { Pace } from './pace.ts';
import type { Passwords } from './passwords.ts';
import { Refusal } from './refusal.ts';
import type { Asker } from './turns.ts';

/**
 * Compared with the string's `length`. The text for `auth/weak-password` repeats the number, so
 * both must change together.
 */
const SHORTEST_PASSWORD = 6;
/** How long after a sign-in an account may be deleted or get another password. */
const RECENT_MS = 5 * 60_000;
/**
 * Three days are 259,200,000 ms, an hour is 3,600,000. The keys are also the purposes stored with
 * each link, and `link` finds a code only under its own purpose.
 */
const LINKS_WORK_MS = { email: 3 * 24 * 3_600_000, password: 3_600_000 };

/**
 * A row as the database returns it, so flags are 0 or 1. E-mail address and password are set
 * together and cleared together; `prove` counts on that when it takes the address for granted.
 */
interface Account {
  uid: string;
  email: string | null;
  verified: number;
  /**
   * What `passwords.keep` has made of the password, not the password itself.
   */
  password: string | null;
  name: string | null;
  /** Whether there ever was a password. */
  claimed: number;
}

/** The connection that asks. */
export interface Caller extends Asker {
  /**
   * Null without a session; `account` then refuses the call as it does for a token that is
   * unknown.
   */
  readonly token: string | null;
}

interface Surroundings {
  database: Database;
  passwords: Passwords;
  sendMail: SendMail;
  /** Does work that is written as one, when the turn of whoever asks for it comes. */
  run<T>(asker: Asker, work: () => T): Promise<T>;
  dailyRoom: DailyRoom;
  /** Hears of accounts that others should see anew. */
  changed(uid: string): void;
  /** Deletes some of what a player leaves behind. Answers whether that was all. */
  forget(uid: string): boolean;
}

/**
 * `refusal` takes no codes but these keys, so a new reason needs its line here first.
 */
const REASONS = {
  'auth/email-already-in-use': 'Another account has this e-mail address.',
  'auth/invalid-email': 'This is no e-mail address.',
  'auth/missing-email': 'The account has no e-mail address.',
  'auth/no-such-provider': 'The account has no such sign-in method.',
  'auth/provider-already-linked': 'The account has an e-mail address and a password already.',
  'auth/requires-recent-login': 'Please sign in again first.',
  'auth/too-many-requests': 'There were too many attempts. Please wait for a while.',
  'auth/user-not-found': 'There is no account with this e-mail address.',
  'auth/user-token-expired': 'Nobody is signed in.',
  'auth/weak-password': 'The password needs at least 6 characters.',
  'auth/wrong-password': 'The password is wrong.',
};

type Call = (caller: Caller, first: string, second: string) => Promise<Session | AuthUser | void>;

/**
 * Passwords are worked on before `around.run`, so that nobody's turn waits for them. Other work
 * may be written meanwhile, so whatever was checked before is checked again inside the turn. Keep
 * both checks: the first spares useless work, the second is the one that counts.
 */
export class Accounts {
  /**
   * Set in the constructor, after the initializer of `calls` has run. That works because `calls`
   * touches it and `statements` only inside functions that are called later.
   */
  private readonly around: Surroundings;
  /**
   * Counted for a connection's address together with the account's e-mail address; a correct
   * password clears the count.
   */
  private readonly attempts = new Pace(PASSWORD_ATTEMPTS);
  private readonly newAccounts = new Pace(NEW_ACCOUNTS_FROM_ADDRESS);
  private readonly mailsAsked = new Pace(MAILS_ASKED_FROM_ADDRESS);
  /**
   * Counted by the receiving address alone, so requests from different connections add up.
   */
  private readonly mails = new Pace(MAILS_TO_ADDRESS);
  private readonly statements;

  /** What the app can ask for. */
  private readonly calls: Record<string, Call> = {
    // Without a password, `add` stores 0 in `claimed`, and `recentlyProved` asks such a player for
    // nothing.
    signInAnonymously: caller => this.begin(caller, null, null),

    signUp: async (caller, email, password) => {
      const address = this.freeAddress(email);
      // The password is prepared first, so one that is too short is refused before `newAccounts`
      // is asked.
      return this.begin(caller, address, await this.keep(caller, password));
    },

    signIn: async (caller, email, password) => {
      const account = this.withEmail(email);
      // Takes place outside the turn, which is why the password it was checked against is compared
      // once more below.
      await this.prove(caller, account, password);
      return this.around.run(caller, () => {
        // Meanwhile the account may have gone, or got another password.
        if (this.withEmail(email).password !== account.password) throw refusal('auth/wrong-password');
        return this.open(account.uid);
      });
    },

    linkPassword: async (caller, email, password) => {
      this.refuseSecondPassword(caller);
      const { uid } = this.recentlyProved(caller);
      const address = this.freeAddress(email);
      const kept = await this.keep(caller, password);
      return this.change(caller, () => {
        // Another phone of the player may have been quicker.
        this.refuseSecondPassword(caller);
        // The address is in lower case already, so asking again changes nothing in it; it only
        // throws if another account has taken it since.
        this.statements.link.run(this.freeAddress(address), kept, uid);
        // The account is `claimed` from now on, so `recentlyProved` starts to look at the
        // session's age. Without this, a player who signed in days ago would have to prove the
        // password just chosen.
        this.statements.prove.run(Date.now(), toHash(caller.token!));
      });
    },

    unlink: async (caller, provider) => {
      const { uid, password } = this.account(caller);
      if (provider !== 'password' || !password) throw refusal('auth/no-such-provider');
      this.recentlyProved(caller);
      // Frees the e-mail address for other accounts. `claimed` stays 1, so the account still needs
      // a recent sign-in for what `recentlyProved` guards.
      return this.change(caller, () => this.statements.unlink.run(uid));
    },

    reauthenticate: async (caller, password) => {
      await this.prove(caller, this.account(caller), password);
      // Renews this session only; other sessions of the account keep the time at which they were
      // proved.
      return this.change(caller, () => this.statements.prove.run(Date.now(), toHash(caller.token!)));
    },

    updatePassword: async (caller, password) => {
      const { uid, password: old } = this.recentlyProved(caller);
      if (!old) throw refusal('auth/no-such-provider');
      const kept = await this.keep(caller, password);
      return this.change(caller, () => {
        this.statements.setPassword.run(kept, uid);
        // Signs out the player's other devices. The caller's session must stay, as `change` reads
        // the account through it afterwards.
        this.statements.endSessions.run(uid, toHash(caller.token!));
      });
    },

    updateProfile: async (caller, name) => {
      const { uid } = this.account(caller);
      return this.change(caller, () => {
        this.around.dailyRoom.check(caller.from);
        // An empty name is stored as null.
        this.statements.setName.run(name || null, uid);
      });
    },

    reload: async caller => toUser(this.account(caller)),

    sendEmailVerification: async caller => {
      const { uid, email } = this.account(caller);
      if (!email) throw refusal('auth/missing-email');
      await this.mailLink('email', uid, email, caller);
    },

    sendPasswordReset: async (caller, email) => {
      const account = this.withEmail(email);
      // The address goes to the mail as the account has it, not as it was typed. It cannot be
      // null, since the account was found by it.
      await this.mailLink('password', account.uid, account.email!, caller);
    },

    signOut: async (caller, token) => {
      // Looked up before the session is deleted, because `changed` needs the uid afterwards. A
      // token that has ended already is no error.
      const user = this.user(token);
      if (!user) return;
      await this.around.run(caller, () => this.statements.endSession.run(toHash(token)));
      this.around.changed(user.uid);
    },

    deleteAccount: async caller => {
      const { uid } = this.recentlyProved(caller);
      // Built with the uid at hand, so that `forgetRest` can go on asking for turns when the
      // account is gone.
      const asker = { from: caller.from, uid };
      const isAll = await this.around.run(asker, () => {
        this.statements.endSessions.run(uid, '');
        this.statements.delete.run(uid);
        // Written in the same turn as the deletion. If the process stops before everything is
        // forgotten, `takeUp` finds the uid here and goes on.
        this.statements.addLeaving.run(uid);
        return this.forget(uid);
      });
      this.around.changed(uid);
      // Not awaited: the caller gets an answer while the rest is deleted in later turns.
      if (!isAll) void this.forgetRest(asker, uid);
    },
  };

  constructor(around: Surroundings) {
    this.around = around;
    const { database } = around;
    // In `add`, `?3` stands for one value used twice, so `password` and `claimed` cannot disagree.
    // `verify` asks for the address as well, so an old link does not confirm a newer address.
    // `useLink` also clears away links that have run out.
    this.statements = {
      bySession: database.prepare('SELECT accounts.*, proved FROM sessions JOIN accounts USING (uid) WHERE token = ?'),
      byEmail: database.prepare('SELECT * FROM accounts WHERE email = ?'),
      add: database.prepare('INSERT INTO accounts (uid, email, password, claimed) VALUES (?, ?, ?3, ?3 IS NOT NULL)'),
      link: database.prepare('UPDATE accounts SET email = ?, password = ?, verified = 0, claimed = 1 WHERE uid = ?'),
      unlink: database.prepare('UPDATE accounts SET email = NULL, password = NULL, verified = 0 WHERE uid = ?'),
      setPassword: database.prepare('UPDATE accounts SET password = ? WHERE uid = ?'),
      setName: database.prepare('UPDATE accounts SET name = ? WHERE uid = ?'),
      verify: database.prepare('UPDATE accounts SET verified = 1 WHERE uid = ? AND email = ?'),
      delete: database.prepare('DELETE FROM accounts WHERE uid = ?'),
      addLeaving: database.prepare('INSERT OR IGNORE INTO leaving (uid) VALUES (?)'),
      endLeaving: database.prepare('DELETE FROM leaving WHERE uid = ?'),
      leaving: database.prepare('SELECT uid FROM leaving'),
      addSession: database.prepare('INSERT INTO sessions (token, uid, proved) VALUES (?, ?, ?)'),
      prove: database.prepare('UPDATE sessions SET proved = ? WHERE token = ?'),
      endSession: database.prepare('DELETE FROM sessions WHERE token = ?'),
      endSessions: database.prepare('DELETE FROM sessions WHERE uid = ? AND token <> ?'),
      addLink: database.prepare('INSERT INTO links (code, purpose, uid, email, until) VALUES (?, ?, ?, ?, ?)'),
      openLink: database.prepare('SELECT uid, email FROM links WHERE code = ? AND purpose = ? AND until > ?'),
      useLink: database.prepare('DELETE FROM links WHERE code = ? OR until < ?'),
    };
  }

  /** Goes on with what the last run has left. */
  takeUp(): void {
    // Starts one run for each player without waiting for any; their turns may mix.
    for (const { uid } of this.statements.leaving.all() as { uid: string }[]) {
      void this.forgetRest({ from: '', uid }, uid);
    }
  }

  async call(name: string, values: readonly string[], caller: Caller): Promise<Session | AuthUser | void> {
    // Only own keys count, so a name like `constructor`, which every object inherits, is refused
    // as well.
    if (!Object.hasOwn(this.calls, name)) throw new Refusal('invalid-argument', `Accounts cannot ${name}`);
    const [first = '', second = ''] = values;
    return this.calls[name](caller, first, second);
  }

  /** The player of a session; nobody when it has ended. */
  user(token: string): AuthUser | null {
    // Sessions are stored under the hash of their token, so the token must be hashed before the
    // lookup. The join finds nothing once the account is deleted.
    const account = this.statements.bySession.get(toHash(token));
    return account ? toUser(account as unknown as Account) : null;
  }

  /** Follows the link of a mail; false when it is too old or was used. */
  async confirmEmail(code: string, from: string): Promise<boolean> {
    const link = this.link(code, 'email');
    if (!link) return false;
    await this.around.run({ from, uid: link.uid }, () => {
      this.statements.useLink.run(toHash(code), Date.now());
      // Changes no row if the account has got another address since the mail was sent.
      this.statements.verify.run(link.uid, link.email);
    });
    this.around.changed(link.uid);
    return true;
  }

  async resetPassword(code: string, password: string, from: string): Promise<boolean> {
    if (!this.link(code, 'password')) return false;
    // A password that is too short throws here, before the link is used up, so the player can try
    // again with the same mail.
    const kept = await this.keep({ from }, password);
    // Asked again, as the link may have been used or run out while the password was prepared.
    const link = this.link(code, 'password');
    // The address may belong to another account by now, or to none.
    if (!link || this.statements.byEmail.get(link.email)?.['uid'] !== link.uid) return false;
    await this.around.run({ from, uid: link.uid }, () => {
      this.statements.useLink.run(toHash(code), Date.now());
      // Whoever opens the link has received the mail, so the address counts as confirmed, too.
      this.statements.verify.run(link.uid, link.email);
      this.statements.setPassword.run(kept, link.uid);
      this.statements.endSessions.run(link.uid, '');
    });
    this.around.changed(link.uid);
    return true;
  }

  private begin(caller: Caller, email: string | null, password: string | null): Promise<Session> {
    if (!this.newAccounts.allows(caller.from)) throw refusal('auth/too-many-requests');
    return this.around.run(caller, () => {
      const uid = freshId();
      // `signUp` has asked for the address already, but two sign-ups may have passed that check
      // together; the one whose turn comes second is refused here.
      this.statements.add.run(uid, email && this.freeAddress(email), password);
      return this.open(uid);
    });
  }

  /**
   * Has to run within a turn, after the account is stored or found again; then `user` finds the
   * new session and cannot return null.
   */
  private open(uid: string): Session {
    // 32 random bytes make 43 letters. The database keeps only their hash, so the token can be
    // handed out here and nowhere later.
    const token = randomBytes(32).toString('base64url');
    this.statements.addSession.run(toHash(token), uid, Date.now());
    return { token, user: this.user(token)! };
  }

  private async change(caller: Caller, work: () => void): Promise<AuthUser> {
    await this.around.run(caller, work);
    // Read anew, so that the answer shows what `work` has written. It follows that `work` must not
    // end the caller's own session: this would throw, although the change is stored.
    const account = this.account(caller);
    this.around.changed(account.uid);
    return toUser(account);
  }

  private forget(uid: string): boolean {
    const isAll = this.around.forget(uid);
    // Only when nothing is left, or `takeUp` would no longer know of the player.
    if (isAll) this.statements.endLeaving.run(uid);
    return isAll;
  }

  /** Bit by bit: others want something meanwhile. */
  private async forgetRest(asker: Asker, uid: string): Promise<void> {
    try {
      // Each round is a turn of its own and deletes one more portion; the loop needs no body.
      while (!(await this.around.run(asker, () => this.forget(uid))));
    } catch (error) {
      // The next start tries again.
      tellError(error);
    }
  }

  private account({ token }: Caller): Account & { proved: number } {
    const account = token && this.statements.bySession.get(toHash(token));
    if (!account) throw refusal('auth/user-token-expired');
    return account as unknown as Account & { proved: number };
  }

  /** An account that never had a password has nothing to prove; one that has lost its own is asked all the same. */
  private recentlyProved(caller: Caller): Account {
    const account = this.account(caller);
    // A sign-in four minutes ago is recent enough, one six minutes ago is not; exactly five
    // minutes still pass.
    if (account.claimed && Date.now() - account.proved > RECENT_MS) throw refusal('auth/requires-recent-login');
    return account;
  }

  private refuseSecondPassword(caller: Caller): void {
    // Looks at `password`, not at `claimed`, so a player who has unlinked the old one can link
    // another.
    if (this.account(caller).password) throw refusal('auth/provider-already-linked');
  }

  private withEmail(email: string): Account {
    const account = this.statements.byEmail.get(toAddress(email));
    if (!account) throw refusal('auth/user-not-found');
    return account as unknown as Account;
  }

  private freeAddress(email: string): string {
    const address = toAddress(email);
    // Outside a turn the answer may be outdated at once; callers ask again where they write. They
    // should store the address returned here, as lookups use lower case.
    if (this.statements.byEmail.get(address)) throw refusal('auth/email-already-in-use');
    return address;
  }

  private async keep({ from }: Pick<Caller, 'from'>, password: string): Promise<string> {
    if (password.length < SHORTEST_PASSWORD) throw refusal('auth/weak-password');
    return this.around.passwords.keep(password, from);
  }

  private async prove(caller: Caller, { email, password: kept }: Account, password: string): Promise<void> {
    if (!kept) throw refusal('auth/wrong-password');
    // Asked before the password is compared, so that refused attempts cost no hashing.
    if (!this.attempts.allows(attemptsOf(caller, email!))) throw refusal('auth/too-many-requests');
    if (!(await this.around.passwords.fits(password, kept, caller.from))) throw refusal('auth/wrong-password');
    this.attempts.forget(attemptsOf(caller, email!));
  }

  private async mailLink(
    purpose: keyof typeof LINKS_WORK_MS,
    uid: string,
    email: string,
    caller: Caller,
  ): Promise<void> {
    // The pace of the receiving address is asked only if the first one allows it: a connection
    // that is refused already does not use up the mails of others.
    const isAllowed = this.mailsAsked.allows(attemptsOf(caller, email)) && this.mails.allows(email);
    if (!isAllowed) throw refusal('auth/too-many-requests');
    const code = randomBytes(32).toString('base64url');
    const until = Date.now() + LINKS_WORK_MS[purpose];
    // The mail's size is booked in the same turn as its link. If that fails, the `await` throws
    // and no mail goes out.
    await this.around.run(caller, () => {
      this.around.dailyRoom.check(caller.from);
      this.around.dailyRoom.add(caller.from, BYTES_OF_MAIL);
      this.statements.addLink.run(toHash(code), purpose, uid, email, until);
    });
    // The code itself goes into the mail only; the database has its hash.
    this.around.sendMail({ to: email, purpose, code });
  }

  private link(code: string, purpose: keyof typeof LINKS_WORK_MS): { uid: string; email: string } | undefined {
    return this.statements.openLink.get(toHash(code), purpose, Date.now()) as
      { uid: string; email: string } | undefined;
  }
}

function refusal(code: keyof typeof REASONS): Refusal {
  return new Refusal(code, REASONS[code]);
}

/**
 * An account counts as anonymous for as long as it has no password, also after `unlink`. The
 * provider list follows the same field, so the two agree.
 */
function toUser({ uid, email, verified, password, name }: Account): AuthUser {
  return {
    uid,
    isAnonymous: !password,
    email,
    emailVerified: verified === 1,
    displayName: name,
    providerData: password ? [{ providerId: 'password', email }] : [],
  };
}

function toAddress(email: string): string {
  // Asks for one `@` with something on both sides and no white space. The length comes first, so
  // the pattern never runs over a very long text.
  if (email.length > LONGEST_EMAIL || !/^[^\s@]+@[^\s@]+$/.test(email)) throw refusal('auth/invalid-email');
  return email.toLowerCase();
}

/** Tokens and codes are long and random, so a plain hash keeps them safe. */
function toHash(secret: string): string {
  // The same secret gives the same hash, which lets the statements find a row by it; a salted hash
  // could not be looked up.
  return createHash('sha256').update(secret).digest('base64');
}

function attemptsOf({ from }: Caller, email: string): string {
  // Addresses from `toAddress` contain no white space and are in lower case, so the space
  // separates the two parts clearly, and another spelling does not start a new count.
  return `${from} ${email}`;
}
