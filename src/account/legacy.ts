/**
 * Brings over, once, what a player has reached in the earlier app. All of it is read first. Then values and mark are
 * stored in one step, and the old record is told: whatever breaks off can be tried again, and nothing counts twice.
 */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { gain, VariableWrite } from '../shell/variables/variable-writes';
import { VariasService } from '../shell/variables/varias';
import { Ask } from '../kit/ask';
import { LocalizationService } from '../localization/localization';
import { AuthError, inWindow } from '../platform/auth';
import { isOffline } from '../platform/documents';
import { EarlierConnection, EarlierProject } from '../platform/earlier-project';
import { NavigationService } from '../shell/navigation';
import { episodesFor } from './transfer/earlier-episodes';

/**
 * Key of the variable that says on this side that the transfer is done. It is written together
 * with the values, and is also handed over as the once key of that write.
 */
const MARKER = 'drfglToLKH';
/**
 * Codes for a sign-in window that was closed or replaced. The player knows about that, so sayWhy
 * stays silent.
 */
const NOTHING_SAID = ['auth/popup-closed-by-user', 'auth/cancelled-popup-request'];

/**
 * All fields are optional, and belongingsOf checks the values again at run time, because the type
 * alone says nothing about what the earlier app stored.
 */
interface LegacyAccountRecord {
  /** It was brought over already. */
  version2?: boolean;
  name?: string;
  gender?: string;
  tickets?: number;
  /** One skip becomes one nutrition. */
  skips?: number;
}

interface LegacyEpisodeRecord {
  complete?: boolean;
  /** Says that it was started. */
  free?: boolean;
}

/**
 * Two marks guard against a second transfer: the variable under MARKER here, and version2 in the
 * old record. The first is checked before any sign-in, the second once the record has been read.
 */
@Injectable({ providedIn: 'root' })
export class LegacyService {
  private readonly project = inject(EarlierProject);
  private readonly varias = inject(VariasService);
  private readonly navigation = inject(NavigationService);
  private readonly ask = inject(Ask);
  private readonly errors = inject(ErrorHandler);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;
  /**
   * Opened at first need and kept, so another try uses the same connection. If opening fails it
   * stays null and the next try opens it again.
   */
  private connection: EarlierConnection | null = null;

  async promptRequestLegacyData(): Promise<void> {
    await this.localization.complete();
    if (await this.varias.getVariable(MARKER)) return this.sayAlreadyMoved();
    const way = await this.ask.choose(
      { subHeader: this.texts.legacy_howLoggedIn },
      { google: 'Google', twitter: 'Twitter', facebook: 'Facebook', cancel: this.texts.cancel },
    );
    if (way === 'google') return this.logIntoLegacyFirebaseApp();
    if (way) return this.requestLegacyData_socialMedia();
  }

  /**
   * Moves nothing by itself; it explains the matter and leads to support if the player chooses so.
   */
  async requestLegacyData_socialMedia(): Promise<void> {
    const { legacy_moveData_2: subHeader, legacy_noFake: message, menu_support: support, ok } = this.texts;
    if ((await this.ask.choose({ subHeader, message }, { support, ok })) === 'support') this.navigation.pushSupport();
  }

  /** Signs the player in to the earlier app's project, and goes on with what lies there. */
  async logIntoLegacyFirebaseApp(): Promise<void> {
    try {
      this.connection ??= await this.project.open();
      const { auth } = this.connection;
      // A session still present in the earlier project is used as it is; the window opens only
      // when there is none.
      const { uid } = (await auth.ready()) ?? (await auth.signIn(inWindow('google.com')));
      // Awaited inside the try, so that failures while reading or storing are also explained by
      // sayWhy.
      await this.retrieveLegacyData(uid);
    } catch (error) {
      await this.sayWhy(error);
    }
  }

  /**
   * Rejects when reading or storing fails, and leaves telling the player to its caller.
   */
  async retrieveLegacyData(uid: string): Promise<void> {
    const { documents } = (this.connection ??= await this.project.open());
    const account = await documents.get<LegacyAccountRecord>(['users', uid]);
    // Without an old record it ends silently: nothing is stored and no mark is set, so another
    // account can still be tried.
    if (!account) return;
    if (account.version2) return this.sayAlreadyMoved();
    // Both lists are complete before anything is written. If either fails, the whole transfer
    // stops with nothing stored.
    const [episodes, variables] = await Promise.all([
      documents.list<LegacyEpisodeRecord>(['users', uid, 'episodes']),
      documents.list<{ value?: unknown }>(['users', uid, 'superVariables']),
    ]);
    // One write for everything, mark included. An old episode may stand for several new ones or
    // for none, so each id is first turned into a list and every episode in it gets the same
    // marks.
    await this.varias.writeTogether([
      ...episodes.flatMap(({ id, data }) =>
        episodesFor(id).flatMap(episode => marksOf(episode, data.free, data.complete)),
      ),
      ...variables.map(({ id, data }) => ({ key: id, val: data.value })),
      ...belongingsOf(account),
      { key: MARKER, val: true, once: MARKER },
    ]);
    // Neither awaited nor reported: the values are stored by now, and the mark here already stops
    // the next request should this one fail.
    void documents.merge(['users', uid], { version2: true }).catch(() => {});
    await this.ask.tell({ subHeader: this.texts.legacy_moveData, message: this.texts.legacy_moveSuccess });
  }

  async setEpisodeVariables(episodeId: string, started: unknown, completed: unknown): Promise<void> {
    await this.varias.writeTogether(marksOf(episodeId, started, completed));
  }

  private sayAlreadyMoved(): Promise<void> {
    return this.ask.tell({ subHeader: this.texts.legacy_moveData, message: this.texts.legacy_alreadyMoved });
  }

  private async sayWhy(error: unknown): Promise<void> {
    // Errors of other kinds get an empty code, which matches none of the cases below except the
    // general message.
    const code = error instanceof AuthError ? error.code : '';
    if (NOTHING_SAID.includes(code)) return;
    const isNotSetUp = code === 'auth/operation-not-allowed';
    // Only the unexpected goes to the error handler. A way that is not set up and a missing
    // connection are told to the player alone.
    if (!isNotSetUp && !isOffline(error) && code !== 'auth/network-request-failed') this.errors.handleError(error);
    const message = isNotSetUp ? this.texts.account_wayNotSetUp : this.texts.user_transferFailed;
    await this.ask.tell({ subHeader: this.texts.legacy_moveData_2, message });
  }
}

/**
 * Only a real true counts, so 1 or 'true' gives no mark. For 'e1' with started true and completed
 * undefined, the result is the single write e1_std.
 */
function marksOf(episodeId: string, started: unknown, completed: unknown): VariableWrite[] {
  return [
    ...(started === true ? [{ key: `${episodeId}_std`, val: true }] : []),
    ...(completed === true ? [{ key: `${episodeId}_cmp`, val: true }] : []),
  ];
}

/**
 * Tickets and skips are written as gains, not as plain values. A record with name 'Ada', tickets 5
 * and skips 2 gives usr_name 'Ada', a gain of 5 tickets and one of 2 nutrition; a gender is
 * written under two keys.
 */
function belongingsOf({ name, gender, tickets, skips }: LegacyAccountRecord): VariableWrite[] {
  return [
    ...(name && typeof name === 'string' ? [{ key: 'usr_name', val: name }] : []),
    ...(gender ? ['usr_gender', 'usergender'].map(key => ({ key, val: gender })) : []),
    ...(typeof tickets === 'number' ? [gain('tickets', tickets)] : []),
    ...(typeof skips === 'number' ? [gain('nutrition', skips)] : []),
  ];
}
