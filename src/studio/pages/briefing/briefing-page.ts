/** A worksheet for one scene: what came before, what happens in it, what comes after, and who feels what about whom. */
import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import type { ViewDidEnter } from '@ionic/angular';
import { IconComponent } from '../../../kit/icon';
import { PageComponent } from '../../../kit/page';
import { liveRecord } from '../../../platform/live-record';
import { Beat, beatsOf, withLineBreaks } from './beats';

/** What a scene's record holds of its briefing. */
export interface BriefedScene {
  c_r?: string;
  c_o?: string;
  c_p?: string;
  c_d?: string;
  c_b?: readonly Beat[];
}

type Mode = 'recap' | 'outline' | 'prospect' | 'dynamic';

const MODES = {
  recap: { label: 'Recap', icon: 'clock-rotate-left', text: 'c_r' },
  outline: { label: 'Outline', icon: 'list-check', text: 'c_o' },
  prospect: { label: 'Prospect', icon: 'binoculars', text: 'c_p' },
  dynamic: { label: 'Dynamics', icon: 'people-arrows', text: 'c_d' },
} as const satisfies Record<Mode, { label: string; icon: string; text: keyof BriefedScene }>;

@Component({
  selector: 'app-briefing',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, IconComponent],
  templateUrl: 'briefing-page.html',
  styleUrl: 'briefing-page.scss',
})
export class BriefingPage implements ViewDidEnter {
  /** Is changed in place. At an address of its own, the worksheet has none. */
  readonly scene = input<BriefedScene>();
  /** What else belongs to the scene. The worksheet does not show it. */
  readonly context = input<unknown>();
  readonly plot = input<unknown>();
  readonly instructions = input<unknown>();
  readonly path = input<unknown>();
  readonly contacts = input<unknown>();

  protected readonly modes = Object.entries(MODES).map(([id, look]) => ({ id: id as Mode, ...look }));
  protected readonly mode = signal<Mode>('outline');
  protected readonly shown = computed(() => MODES[this.mode()]);
  private readonly ownScene: BriefedScene = {};
  protected readonly sheet = computed(() => {
    const scene = this.scene();
    return liveRecord(typeof scene === 'object' ? scene : this.ownScene);
  });

  ionViewDidEnter(): void {
    const sheet = this.sheet();
    sheet.c_o = (sheet.c_o ?? '').trim();
    sheet.c_d = (sheet.c_d ?? '').trim();
  }

  protected type({ target }: Event): void {
    this.sheet()[this.shown().text] = (target as HTMLTextAreaElement).value;
  }

  protected processOutline(): void {
    const sheet = this.sheet();
    sheet.c_o = withLineBreaks(sheet.c_o ?? '');
    sheet.c_b = beatsOf(sheet.c_o, sheet.c_b ?? []);
  }

  protected tick(ticked: Beat): void {
    const sheet = this.sheet();
    sheet.c_b = sheet.c_b?.map(beat => (beat === ticked ? { ...beat, a: !beat.a } : beat));
  }
}
