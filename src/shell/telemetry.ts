/** The one door through which the game reports how it is used. */
import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Functions } from '../platform/functions';
import { AnalyticsPlatform, NativeAnalytics, WebAnalytics } from '../platform/phone/analytics';
import { AnalyticsConsentService } from './analytics-consent';
import { ConsentService } from './consent';
import { DeviceService } from './device';

const MESSAGE_SETTLES_MS = 1_000;

/** What "message_received" needs of a delivered line. */
interface ReceivedMessage {
  i: string;
  /** Pause in minutes. */
  p?: number;
}

@Injectable({ providedIn: 'root' })
export class TelemetryService {
  private readonly consent = inject(ConsentService);
  private readonly analyticsConsent = inject(AnalyticsConsentService);
  private readonly device = inject(DeviceService);
  private readonly functions = inject(Functions);
  private readonly nativeAnalytics = inject(NativeAnalytics);
  private readonly webAnalytics = inject(WebAnalytics);

  /** Set while a developer tries a level: its results are not counted. */
  testPlay = false;

  private readonly received = new Map<string, ReturnType<typeof setTimeout>>();
  private readonly skipped = new Set<string>();

  constructor() {
    this.analyticsConsent.enabled$.subscribe(enabled => {
      if (!Capacitor.isNativePlatform()) return;
      this.nativeAnalytics
        .setEnabled(enabled)
        .catch(error => console.warn('Could not apply native analytics consent:', error));
    });
  }

  logEvent(name: string, parameters: Record<string, unknown> = {}): void {
    if (name === 'message_received') {
      this.settle(parameters['message'] as ReceivedMessage);
      return;
    }
    if (name === 'pause_skipped') this.skipped.add(String(parameters['messageId']));
    void this.send(name, parameters);
  }

  setUserProperty(name: string, value: string): void {
    this.analytics()
      .setUserProperty(name, value)
      .catch(() => {});
  }

  /** Counts something; with `once`, only the first time on this device. */
  verify(key: string, once = false): void {
    if (this.testPlay && key.startsWith('minigame_')) return;
    try {
      if (once && !markOnce(`vrf_${key}`)) return;
    } catch {
      return;
    }
    this.ping('verify', { id: key });
  }

  cugc_start(id: string): void {
    this.ping('cugc_start', { id });
  }

  cugc_complete(id: string): void {
    this.ping('cugc_complete', { id });
  }

  cugc_skip(id: string): void {
    this.ping('cugc_skip', { id });
  }

  cugc_upvote(id: string, uid: string): void {
    this.vote('cugc_upvote', { id, uid });
  }

  cugc_downvote(id: string, uid: string): void {
    this.vote('cugc_downvote', { id, uid });
  }

  cugcFeedSkip(id: string): void {
    this.ping('cugc_skip', { cat: 'feed', id });
  }

  cugcOnce(kind: string, id: string): void {
    try {
      if (!markOnce(`cugc_${kind}_${id}`)) return;
    } catch {
      // Counted twice is better than never.
    }
    this.ping(`cugc_${kind}`, { cat: 'feed', id });
  }

  /** A message that is reported several times within a second counts once. */
  private settle(message: ReceivedMessage): void {
    clearTimeout(this.received.get(message.i));
    this.received.set(
      message.i,
      setTimeout(() => {
        this.received.delete(message.i);
        const pause = message.p ?? 0;
        const skipped = pause > 0 && this.skipped.has(message.i);
        if (pause > 0 && !skipped) void this.send('pause_awaited', { messageId: message.i, pause });
        void this.send('message_received', { messageId: message.i, pause: message.p, skipped });
      }, MESSAGE_SETTLES_MS),
    );
  }

  private async send(name: string, parameters: object): Promise<void> {
    if (!(await this.consent.hasConsent('measurement'))) return;
    await this.device.getPlatform();
    this.analytics()
      .logEvent(name.replace(/[^A-Za-z0-9_]/g, '_'), parameters)
      .catch(() => {});
  }

  private analytics(): AnalyticsPlatform {
    return this.device.native ? this.nativeAnalytics : this.webAnalytics;
  }

  private ping(name: string, query: Record<string, string>): void {
    this.functions.get(name, query).catch(() => {});
  }

  /** A vote counts for who is signed in, so it proves who asks. */
  private vote(name: string, query: Record<string, string>): void {
    this.functions.call(name, query).catch(() => {});
  }
}

/** Whether this is the first time. The mark is set before anything is sent. */
function markOnce(key: string): boolean {
  if (localStorage.getItem(key)) return false;
  localStorage.setItem(key, '1');
  return true;
}
