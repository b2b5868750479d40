/** Pages that have an address and no content. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageComponent } from '../kit/page';

/**
 * The title is a plain attribute, so the page receives the fixed word and looks nothing up.
 */
@Component({
  selector: 'app-wallpapers',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent],
  template: `<blm-page title="Blank" />`,
})
export class WallpapersPage {}

@Component({
  selector: 'app-schemes',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent],
  template: `<blm-page title="Blank" />`,
})
export class SchemesPage {}

/**
 * The brackets matter: `[back]="false"` passes the boolean, whereas a plain attribute would pass
 * the text "false", which is truthy.
 */
@Component({
  selector: 'app-gender',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent],
  template: `<blm-page title="gender" [back]="false" />`,
})
export class GenderPage {}
