/** For makers: hands a project of the studio to its playtests. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { CardRow } from '../../kit/card-row';
import { PageComponent } from '../../kit/page';
import { SETTINGS } from '../../platform/settings';
import { ExportSrvService } from '../../studio/model/export';
import { openProject } from '../../studio/pages/open-project';

@Component({
  selector: 'app-export',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, CardRow],
  template: `
    <blm-page title="Export">
      <blm-card-row icon="play" text="playtest Scene" (click)="exportSrv.playtestScene(project.id(), scene)" />
      <blm-card-row icon="play" text="playtest Storyboard" (click)="exportSrv.playtestStoryboard(project.id())" />
    </blm-page>
  `,
  styles: `
    blm-card-row {
      margin: 0.75rem 16px;
    }
  `,
})
export class ExportPage {
  protected readonly exportSrv = inject(ExportSrvService);
  /**
   * Taken from the settings whatever the address says. The project can be chosen by the address,
   * but the scene to playtest cannot.
   */
  protected readonly scene = SETTINGS.developerScene;
  /**
   * A snapshot, read once when the page is created, so later changes of the address are not
   * followed. It stands above the project because the callback there reads it.
   */
  private readonly asked = inject(ActivatedRoute).snapshot.queryParamMap;
  /**
   * The developer's project from the settings is offered only if the address has no projectId.
   * Scenes and contacts are the parts asked for when opening it.
   */
  protected readonly project = openProject(['scenes', 'contacts'], () =>
    this.asked.get('projectId') ? '' : SETTINGS.developerProject,
  );
}
