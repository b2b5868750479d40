/** Does what lower rooms ask of those above them. The code for it comes when it is needed. */
import { inject, Injectable } from '@angular/core';
import { EventsService } from '../platform/events';
import { onDemand } from '../platform/later';
import { NavigationService } from '../shell/navigation';

@Injectable({ providedIn: 'root' })
export class Doors {
  private readonly navigation = inject(NavigationService);
  /**
   * Nothing is fetched yet: the code is imported when a handler first asks for it.
   */
  private readonly scrapbook = onDemand(() => import('../profile/scrapbook/scrapbook').then(m => m.ScrapbookService));
  private readonly contests = onDemand(() => import('../contests/contests').then(m => m.ContestsService));

  constructor() {
    // The handlers exist from the creation of this service on, so it has to be created before
    // somebody publishes the events.
    const events = inject(EventsService);
    events.subscribe('keepStory', async ({ picture, title }) => {
      const scrapbook = await this.scrapbook();
      await scrapbook.keep(scrapbook.story(picture, title));
    });
    events.subscribe('keepSong', async ({ title, artist, album, cover, albumId, track }) => {
      const scrapbook = await this.scrapbook();
      await scrapbook.keep(scrapbook.song(title, artist, album, cover, albumId, track));
    });
    events.subscribe('openContest', async ({ world, contest }) => {
      const contests = await this.contests();
      // The list of that world has to be loaded first, because the next step looks for the contest
      // in it. An id that is not there leads nowhere.
      await contests.getContests(world);
      if (contests.contests.some(({ id }) => id === contest)) this.navigation.pushCUGC_contest(contest);
    });
  }
}
