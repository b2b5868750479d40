/**
 * A studio with one of its project pages at its address:
 *
 *     const studio = await aStudioAt({ coAuthorId: 'june' });
 *     const screen = await openScreen(RightsPage);
 */
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { aStudio, type StudioDesk } from './a-studio';

export async function aStudioAt(address: Record<string, string> = {}): Promise<StudioDesk> {
  const queryParamMap = new BehaviorSubject(convertToParamMap({}));
  const snapshot = {
    data: {},
    get queryParamMap() {
      return queryParamMap.value;
    },
  };
  const route = { provide: ActivatedRoute, useValue: { queryParamMap, snapshot } };
  const studio = await aStudio([route]);
  queryParamMap.next(convertToParamMap({ ...address, projectId: studio.projectId }));
  return studio;
}
