/** For the makers: a feed of one post, for pictures of the game. */
import { inject, Injectable } from '@angular/core';
import { EventsService } from '../shell/events';
import { REACTIONS, SocialPost } from './posts';
import { SocialsService } from './socials';

interface Copy {
  date: string;
  text: string;
  comments: readonly [string, string, string];
}

const KESTRINE_COPY = {
  EN: {
    date: 'Friday · Larkmoor Hills',
    text: 'The lake is so still tonight that the town has forgotten which of the two it is. I have counted the lamps. There is one more in the water.',
    comments: ['Count again.', 'Please do not count again.', 'It waved.'],
  },
  DE: {
    date: 'Freitag · Larkmoor Hills',
    text: 'Der See ist heute so still, dass die Stadt nicht mehr weiß, welche von beiden sie ist. Ich habe die Lampen gezählt. Im Wasser ist eine mehr.',
    comments: ['Zähl noch mal.', 'Bitte zähl nicht noch mal.', 'Sie hat gewinkt.'],
  },
} satisfies Record<string, Copy>;

const UNKNOWN_COPY = {
  EN: { name: 'Unknown', time: '3:07 am', text: 'You left your window open. Don’t worry. I only looked at the lake.' },
  DE: {
    name: 'Unbekannt',
    time: '3:07 Uhr',
    text: 'Dein Fenster stand offen. Keine Sorge. Ich habe nur den See angesehen.',
  },
};

const LEAST = 1_000;
const MOST = 99_999;

@Injectable({ providedIn: 'root' })
export class ScreenshotPosts {
  private readonly socials = inject(SocialsService);
  private readonly events = inject(EventsService);

  mockKestrinePost(language: string): void {
    const { date, text, comments } = wordsIn(KESTRINE_COPY, language);
    this.show({
      id: 'screenshot_kestrine_socials',
      at: Date.now(),
      n: 'Ilka',
      pic: 'ilka.jpg',
      date,
      t: text,
      imgs: ['kst_lanterns.jpg'],
      coms: comments.map((t, place) => ({ n: ['Tobin', 'Mara', 'Hesper Quill'][place], t })),
    });
  }

  mockKestrineUnknownPost(language: string): void {
    const { name, time, text } = wordsIn(UNKNOWN_COPY, language);
    this.show({
      id: 'screenshot_kestrine_unknown',
      at: Date.now(),
      n: name,
      pic: 'av_teal_unknown1.jpg',
      date: `${time} · Larkmoor Hills`,
      t: text,
      imgs: ['kst_your_window.jpg'],
    });
  }

  private show(post: SocialPost): void {
    for (const { total, shown, mark } of Object.values(REACTIONS)) {
      post[total] = post[shown] = LEAST + Math.floor(Math.random() * (MOST - LEAST + 1));
      post[mark] = true;
    }
    this.socials.posts = [post];
    this.socials.hasMoreBefore = false;
    this.socials.feedState = 'ready';
    this.events.publish('socialsDataChanged');
  }
}

function wordsIn<T>(copy: { EN: T; DE: T }, language: string): T {
  return language === 'DE' ? copy.DE : copy.EN;
}
