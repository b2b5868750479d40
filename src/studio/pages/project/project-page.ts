/** The desk of one story: from here its author reaches all that belongs to it, plays it, and publishes it. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { CardRow } from '../../../kit/card-row';
import { IconComponent } from '../../../kit/icon';
import { PageComponent } from '../../../kit/page';
import { LocalizationService } from '../../../localization/localization';
import { Documents } from '../../../platform/documents';
import { DataService } from '../../../shell/data';
import { InstanceService } from '../../../shell/instance';
import { NavigationService } from '../../../shell/navigation';
import { SignalService } from '../../../shell/signal';
import { awardsOf } from '../../awards';
import { ContactFace } from '../../contact-face';
import { MakersRight } from '../../makers-right';
import { ExportSrvService } from '../../model/export';
import { ProjectService } from '../../model/project';
import { Storing } from '../../model/storing';
import { projectPlace } from '../../places';
import { openProject } from '../open-project';
import { Book } from './book';
import { EntriesPanel } from './entries-panel';
import { PublishingPanel } from './publishing-panel';
import { StoryAwards } from './story-awards';
import { TitleCard } from './title-card';

/** In pictures beside the number. */
const SHOWN_FACES = 4;
const SHOWN_SHEETS = 5;
/** The builds with series and writing challenges. */
const ENTRY_BUILDS = ['cinderapp', 'drfglapp', 'tinselapp'];
const METADATA_BUILDS = [...ENTRY_BUILDS, 'mossapp'];

@Component({
  selector: 'app-project',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ContactFace,
    PageComponent,
    TitleCard,
    CardRow,
    IconComponent,
    IonSpinner,
    Book,
    StoryAwards,
    PublishingPanel,
    EntriesPanel,
  ],
  templateUrl: 'project-page.html',
  styleUrl: 'project-page.scss',
})
export class ProjectPage implements ViewWillEnter {
  private readonly documents = inject(Documents);
  private readonly storing = inject(Storing);
  private readonly projects = inject(ProjectService);
  private readonly exportSrv = inject(ExportSrvService);
  protected readonly navigation = inject(NavigationService);
  private readonly data = inject(DataService);
  protected readonly signal = inject(SignalService);
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly isMaker = inject(MakersRight).isMaker;
  private readonly build = inject(InstanceService).instance;
  protected readonly hasEntries = ENTRY_BUILDS.includes(this.build);
  protected readonly hasMetadata = METADATA_BUILDS.includes(this.build);

  // The longest list is asked for last, so that the others need not wait for it.
  protected readonly project = openProject([
    ...(['authors', 'catalogue', 'contacts', 'collections', 'challenges', 'scenes'] as const),
  ]);
  /** Enough is there for the screen to stand still when the rest arrives. */
  protected readonly isReady = computed(() => this.project.mirror()?.has('doc', 'role', 'authors', 'catalogue'));

  protected readonly place = computed(() => projectPlace(this.project.id()));
  protected readonly faces = computed(() => this.project.mirror()?.contacts.slice(0, SHOWN_FACES) ?? []);
  protected readonly sheets = computed(() => this.project.mirror()?.scenes.slice(0, SHOWN_SHEETS) ?? []);

  protected readonly awards = computed(() => {
    const entry = this.project.mirror()?.catalogue;
    return entry ? awardsOf(entry, Date.now()) : [];
  });

  ionViewWillEnter(): void {
    this.data.showHomescreen = false;
  }

  /** A field is written alone: a co-author may have changed the others. What waits still belongs to its own project. */
  protected readonly update = computed(() => {
    const place = this.place();
    return (change: { n: string } | { d: string }, read: string) =>
      this.storing.storeTexts(place, change, { n: read, d: read });
  });

  protected playtestStoryboard = () => this.exportSrv.playtestStoryboard(this.project.id());
  protected cloneProject = () => this.projects.clone(this.project.id());
  protected leaveProject = () => this.projects.leave(this.project.id());
}
