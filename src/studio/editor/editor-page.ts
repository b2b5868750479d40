/**
 * The editor in which several authors write one scene together. Everybody calls it by the names below; the work is done by
 * area in the files beside, over the state in `desk.ts`.
 */
import { ChangeDetectionStrategy, Component, effect, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { toSignal } from '@angular/core/rxjs-interop';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { HifiService } from '../../audio/hifi';
import { PageComponent } from '../../kit/page';
import { LocalizationService } from '../../localization/localization';
import { DataService } from '../../shell/data';
import { EventsService } from '../../shell/events';
import { ExportSrvService } from '../model/export';
import type { StudioItem } from '../records';
import { Composing } from './composing';
import { EditorDesk } from './desk';
import { indicatorsOf } from './indicators';
import { Links } from './links';
import { LiveScene } from './live-scene';
import { Presence } from './presence';
import type { PathItem } from './shown-path';

@Component({
  selector: 'app-editor',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent],
  providers: [LiveScene, EditorDesk, Presence, Composing, Links],
  templateUrl: 'editor-page.html',
  styleUrl: 'editor-page.scss',
})
export class EditorPage implements ViewWillEnter, ViewWillLeave {
  protected readonly desk = inject(EditorDesk);
  protected readonly composing = inject(Composing);
  protected readonly presence = inject(Presence);
  protected readonly links = inject(Links);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly exports = inject(ExportSrvService);
  private readonly events = inject(EventsService);
  private readonly hifi = inject(HifiService);
  private readonly data = inject(DataService);
  private readonly address = toSignal(inject(ActivatedRoute).queryParamMap);
  private readonly music = signal('');

  constructor() {
    const { desk } = this;
    effect(() => {
      const address = this.address();
      const projectId = address?.get('projectId') ?? '';
      const preset = address?.get('presetId') ?? '';
      desk.presetId.set(preset === 'null' ? '' : preset);
      desk.live.open(projectId, address?.get('sceneId') ?? '');
      const { project } = desk;
      project.syncProject(projectId);
      project.syncContacts(projectId);
      project.syncScenes(projectId);
      project.syncContexts(projectId);
      project.syncAuthors(projectId);
    });
    effect(() => {
      const { live } = desk;
      const scene = live.scene();
      const start = live.items().find(({ frs }) => frs);
      if (live.hasArrived() && scene && !scene.c && start?.c) void live.updateScene({ c: start.c });
      this.music.set(scene?.mu?.i ?? '');
    });
    effect(() => {
      if (this.music()) void this.hifi.ambient_switch(this.music());
    });
  }

  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
  }

  ionViewWillLeave(): void {
    const { desk } = this;
    if (!desk.live.hasArrived()) return;
    this.events.publish('editor-scene-indicators', {
      sceneId: desk.sceneId(),
      projectId: desk.projectId(),
      indicators: indicatorsOf(desk.pathway()),
    });
  }

  // The way through the scene
  segmentChanged = (item: StudioItem, optionId: string) => this.desk.show(item.i, optionId);

  switchOption(): void {
    const fork = this.desk.path().findLast(({ spl }) => spl);
    const other = fork?.o?.find(({ i }) => i !== fork.chs);
    if (fork && other) this.desk.show(fork.i, other.i);
  }

  // Composing
  sendMessage = () => this.composing.sendMessage();
  addDecision = () => this.composing.addStep('decision', 'Option 1');
  deleteStep = (item: PathItem) => this.composing.deleteStep(item);

  playtest = () => this.exports.playtestScene(this.desk.projectId(), this.desk.sceneId());
}
