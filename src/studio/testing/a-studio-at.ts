/**
 * A studio with one of its project pages at its address:
 *
 *     const studio = await aStudioAt({ coAuthorId: 'june' });
 *     const screen = await openScreen(RightsPage);
 */
import { ActivatedRoute, convertToParamMap, Params } from '@angular/router';
import { BehaviorSubject, map } from 'rxjs';
import type { TestOptions } from '../../testing/backend';
import { aStudio, type StudioDesk } from './a-studio';

export async function aStudioAt(address: Record<string, string> = {}, options?: TestOptions): Promise<StudioDesk> {
  const queryParams = new BehaviorSubject<Params>({});
  const snapshot = {
    data: {},
    get queryParams() {
      return queryParams.value;
    },
    get queryParamMap() {
      return convertToParamMap(queryParams.value);
    },
  };
  const queryParamMap = queryParams.pipe(map(convertToParamMap));
  const route = { provide: ActivatedRoute, useValue: { queryParams, queryParamMap, snapshot } };
  const studio = await aStudio([route], options);
  queryParams.next({ projectId: studio.projectId, ...address });
  return studio;
}
