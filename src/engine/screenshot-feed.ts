/** The fixed feed that the makers take pictures of, in every language. */
import { Injectable } from '@angular/core';
import { FeedBeat, UNMARKED } from './beats';
import { FeedState } from './feed-state';

type Speaker = 'unknown' | 'maxwell' | 'alex' | 'ruvevo' | 'radio';

/** In the order in which they are shown. */
const LINES: Readonly<Record<string, Record<Speaker, string>>> = {
  EN: {
    unknown: "Don't turn round. Your light is on.",
    maxwell: 'Come to the lake. I know who lit the lamp.',
    alex: "Don't go with him. Meet me at the pier.",
    ruvevo: 'The boathouse was locked. From the inside.',
    radio: 'Tonight: three callers who all heard the same bell.',
  },
  DE: {
    unknown: 'Dreh dich nicht um. Dein Licht ist an.',
    maxwell: 'Komm an den See. Ich weiß, wer die Lampe angezündet hat.',
    alex: 'Geh nicht mit ihm. Wir treffen uns am Steg.',
    ruvevo: 'Das Bootshaus war abgeschlossen. Von innen.',
    radio: 'Heute Nacht: drei Anrufer, die alle dieselbe Glocke gehört haben.',
  },
  PT: {
    unknown: 'Não te vires. A tua luz está acesa.',
    maxwell: 'Vem ao lago. Eu sei quem acendeu a lâmpada.',
    alex: 'Não vás com ele. Encontra-me no cais.',
    ruvevo: 'A casa dos barcos estava trancada. Por dentro.',
    radio: 'Esta noite: três ouvintes que ouviram o mesmo sino.',
  },
  ES: {
    unknown: 'No te gires. Tienes la luz encendida.',
    maxwell: 'Ven al lago. Sé quién encendió la lámpara.',
    alex: 'No vayas con él. Nos vemos en el muelle.',
    ruvevo: 'El cobertizo de las barcas estaba cerrado. Por dentro.',
    radio: 'Esta noche: tres oyentes que oyeron la misma campana.',
  },
  FR: {
    unknown: 'Ne te retourne pas. Ta lumière est allumée.',
    maxwell: 'Viens au lac. Je sais qui a allumé la lampe.',
    alex: 'Ne va pas avec lui. Retrouve-moi au ponton.',
    ruvevo: "Le hangar à bateaux était fermé à clé. De l'intérieur.",
    radio: 'Cette nuit : trois auditeurs qui ont entendu la même cloche.',
  },
  IT: {
    unknown: 'Non voltarti. La tua luce è accesa.',
    maxwell: 'Vieni al lago. So chi ha acceso la lampada.',
    alex: 'Non andare con lui. Ci vediamo al molo.',
    ruvevo: "La rimessa delle barche era chiusa a chiave. Dall'interno.",
    radio: 'Stanotte: tre ascoltatori che hanno sentito la stessa campana.',
  },
  JA: {
    unknown: '振り向かないで。部屋の明かりがついてるよ。',
    maxwell: '湖に来て。誰がランプを灯したか知ってる。',
    alex: '彼と行かないで。桟橋で待ってる。',
    ruvevo: 'ボート小屋は鍵がかかってた。内側から。',
    radio: '今夜は、同じ鐘の音を聞いた3人のリスナーとお送りします。',
  },
  KO: {
    unknown: '뒤돌아보지 마. 네 방 불이 켜져 있어.',
    maxwell: '호수로 와. 누가 등불을 켰는지 알아.',
    alex: '그 사람이랑 가지 마. 부두에서 만나.',
    ruvevo: '보트 창고가 잠겨 있었어. 안에서.',
    radio: '오늘 밤: 똑같은 종소리를 들은 청취자 세 분을 만나 봅니다.',
  },
  NL: {
    unknown: 'Draai je niet om. Je licht is aan.',
    maxwell: 'Kom naar het meer. Ik weet wie de lamp heeft aangestoken.',
    alex: 'Ga niet met hem mee. Ik wacht op de steiger.',
    ruvevo: 'Het boothuis zat op slot. Van binnenuit.',
    radio: 'Vannacht: drie bellers die allemaal dezelfde klok hoorden.',
  },
  PL: {
    unknown: 'Nie odwracaj się. Masz zapalone światło.',
    maxwell: 'Przyjdź nad jezioro. Wiem, kto zapalił lampę.',
    alex: 'Nie idź z nim. Spotkajmy się na pomoście.',
    ruvevo: 'Hangar na łodzie był zamknięty. Od środka.',
    radio: 'Dziś w nocy: troje słuchaczy, którzy słyszeli ten sam dzwon.',
  },
  TR: {
    unknown: 'Arkana dönme. Işığın açık.',
    maxwell: 'Göle gel. Lambayı kimin yaktığını biliyorum.',
    alex: 'Onunla gitme. İskelede buluşalım.',
    ruvevo: 'Kayıkhane kilitliydi. İçeriden.',
    radio: 'Bu gece: aynı çanı duyan üç dinleyici.',
  },
};
const LANGUAGES = Object.keys(LINES);

@Injectable({ providedIn: 'root' })
export class ScreenshotFeed {
  /** The language that was shown last. */
  private last = -1;

  show(state: FeedState, language?: string): void {
    const wanted = LANGUAGES.indexOf(language ?? '');
    this.last = wanted < 0 ? (this.last + 1) % LANGUAGES.length : wanted;
    const feed = beatsOf(LINES[LANGUAGES[this.last]]);
    const avatars = Object.fromEntries(feed.map(({ cid, pic }) => [cid, pic ?? '']));
    Object.assign(state, { feed, avatars, loaded: true, failure: null, hasMoreBefore: false, showAllChats: false });
  }
}

function beatsOf(lines: Record<Speaker, string>): FeedBeat[] {
  const contact = (i: string, n: string, txt: string, more: Partial<FeedBeat>): FeedBeat => ({
    ...UNMARKED,
    i,
    cid: i,
    n,
    txt,
    time: '',
    prog: 0,
    active: true,
    show: true,
    ...more,
  });
  const choice = (i: string, n: string, txt: string, altGroupHead: boolean) =>
    contact(i, n, txt, {
      alt: true,
      altId: 'screenshot_lake_choice',
      altState: 'free',
      altResolved: false,
      altGroupHead,
    });

  const pair = [
    choice('screenshot_choice_maxwell', 'Maxwell', lines.maxwell, true),
    choice('screenshot_choice_alex', 'Alex', lines.alex, false),
  ];
  for (const beat of pair) beat.altMembers = pair;
  return [
    contact('screenshot_kestrine_3', '???', lines.unknown, { pic: 'av_teal_unknown1.jpg', unreadCount: 3 }),
    ...pair,
    contact('screenshot_kestrine_1', 'Ruvevo', lines.ruvevo, { pic: 'av_vintage-postcard_ruvevo.jpg' }),
    contact('screenshot_kestrine_2', 'Radio Larkmoor', lines.radio, { pic: 'av_70s_podcast.jpg' }),
  ];
}
