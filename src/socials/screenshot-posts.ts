/** For the makers: a feed of one post, for pictures of the game. */
import { inject, Injectable } from '@angular/core';
import { EventsService } from '../platform/events';
import { REACTIONS, SocialPost } from './posts';
import { SocialsService } from './socials';

/**
 * The three comments belong by position to the three speakers named in mockKestrinePost, so their
 * order matters and their number is fixed by the type.
 */
interface Copy {
  date: string;
  text: string;
  comments: readonly [string, string, string];
}

/**
 * The keys are language codes in capitals, just as wordsIn looks them up. EN has to stay, because
 * every language without an entry falls back to it. The satisfies clause checks each entry against
 * Copy, so a missing text or a fourth comment does not compile.
 */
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
  ES: {
    date: 'Viernes · Larkmoor Hills',
    text: 'El lago está tan quieto esta noche que el pueblo ya no sabe cuál de los dos es. He contado las lámparas. En el agua hay una más.',
    comments: ['Cuéntalas otra vez.', 'Por favor, no las cuentes otra vez.', 'Ha saludado.'],
  },
  FR: {
    date: 'Vendredi · Larkmoor Hills',
    text: 'Le lac est si calme ce soir que la ville ne sait plus laquelle des deux elle est. J’ai compté les lampes. Dans l’eau, il y en a une de plus.',
    comments: ['Recompte.', 'S’il te plaît, ne recompte pas.', 'Elle a fait signe.'],
  },
  IT: {
    date: 'Venerdì · Larkmoor Hills',
    text: 'Stasera il lago è così fermo che la città non sa più quale delle due sia. Ho contato le lampade. Nell’acqua ce n’è una in più.',
    comments: ['Ricontale.', 'Ti prego, non ricontarle.', 'Ha fatto ciao.'],
  },
  JA: {
    date: '金曜日 · Larkmoor Hills',
    text: '今夜の湖はあまりに静かで、町は自分がどちらの町なのか忘れてしまった。灯りを数えてみた。水の中に、ひとつ多い。',
    comments: ['もう一度数えて。', 'お願いだから、もう数えないで。', '手を振ったよ。'],
  },
  KO: {
    date: '금요일 · Larkmoor Hills',
    text: '오늘 밤은 호수가 너무 고요해서 마을이 둘 중 어느 쪽이 자기인지 잊어버렸다. 등불을 세어 봤다. 물속에 하나가 더 있다.',
    comments: ['다시 세어 봐.', '제발 다시 세지 마.', '손을 흔들었어.'],
  },
  NL: {
    date: 'Vrijdag · Larkmoor Hills',
    text: 'Het meer is vanavond zo stil dat de stad niet meer weet welke van de twee ze is. Ik heb de lampen geteld. In het water is er eentje meer.',
    comments: ['Tel nog eens.', 'Tel alsjeblieft niet nog eens.', 'Hij zwaaide.'],
  },
  PL: {
    date: 'Piątek · Larkmoor Hills',
    text: 'Jezioro jest dziś tak spokojne, że miasto już nie wie, którym z dwóch jest. Policzyłam lampy. W wodzie jest o jedną więcej.',
    comments: ['Policz jeszcze raz.', 'Proszę, nie licz jeszcze raz.', 'Pomachała.'],
  },
  PT: {
    date: 'Sexta-feira · Larkmoor Hills',
    text: 'O lago está tão parado esta noite que a cidade já não sabe qual das duas ela é. Contei as lâmpadas. Na água tem uma a mais.',
    comments: ['Conta de novo.', 'Por favor, não conta de novo.', 'Ela acenou.'],
  },
  TR: {
    date: 'Cuma · Larkmoor Hills',
    text: 'Göl bu gece o kadar durgun ki kasaba ikisinden hangisi olduğunu unuttu. Lambaları saydım. Suda bir tane fazla var.',
    comments: ['Bir daha say.', 'Lütfen bir daha sayma.', 'El salladı.'],
  },
} satisfies Record<string, Copy>;

/**
 * Each language writes the same time in its own manner, and the text is shown as it stands,
 * without formatting. EN is the fallback here too, and each entry needs all three fields, since
 * mockKestrineUnknownPost reads them all.
 */
const UNKNOWN_COPY = {
  EN: { name: 'Unknown', time: '3:07 am', text: 'You left your window open. Don’t worry. I only looked at the lake.' },
  DE: {
    name: 'Unbekannt',
    time: '3:07 Uhr',
    text: 'Dein Fenster stand offen. Keine Sorge. Ich habe nur den See angesehen.',
  },
  ES: {
    name: 'Desconocido',
    time: '3:07',
    text: 'Te dejaste la ventana abierta. Tranquilidad. Solo he mirado el lago.',
  },
  FR: {
    name: 'Inconnu',
    time: '3 h 07',
    text: 'Ta fenêtre est restée ouverte. Pas d’inquiétude. Je n’ai regardé que le lac.',
  },
  IT: {
    name: 'Sconosciuto',
    time: '3:07',
    text: 'Hai lasciato la finestra aperta. Niente paura. Ho guardato solo il lago.',
  },
  JA: { name: '不明', time: '3:07', text: '窓が開いたままだったよ。心配しないで。湖を見ていただけ。' },
  KO: { name: '알 수 없음', time: '오전 3:07', text: '창문이 열려 있더라. 걱정 마. 호수만 봤어.' },
  NL: {
    name: 'Onbekend',
    time: '03:07',
    text: 'Je raam stond open. Geen zorgen. Ik heb alleen naar het meer gekeken.',
  },
  PL: { name: 'Nieznany', time: '3:07', text: 'Twoje okno zostało otwarte. Spokojnie. Patrzyłem tylko na jezioro.' },
  PT: { name: 'Desconhecido', time: '3h07', text: 'Sua janela ficou aberta. Calma. Eu só olhei para o lago.' },
  TR: { name: 'Bilinmeyen', time: '03.07', text: 'Pencereni açık bırakmışsın. Merak etme. Sadece göle baktım.' },
};

/**
 * Both limits are included in the numbers that show draws.
 */
const LEAST = 1_000;
const MOST = 99_999;

/**
 * Both mock methods choose the words, build a post and hand it to show, which puts it in place of
 * the whole feed in SocialsService. Nothing here keeps the former posts or brings them back.
 */
@Injectable({ providedIn: 'root' })
export class ScreenshotPosts {
  private readonly socials = inject(SocialsService);
  private readonly events = inject(EventsService);

  /**
   * The language has to come in capitals: 'DE' finds the German words, 'de' gets the English ones.
   * Comments are paired with speakers by place, so in English Tobin says 'Count again.' and Hesper
   * Quill says 'It waved.' The id is the same at each call.
   */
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

  /**
   * The date line is put together from the copy, in English '3:07 am · Larkmoor Hills', and has
   * nothing to do with at, which is the present moment. This post has no comments.
   */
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
      // The factor is 99,999 - 1,000 + 1 = 99,000, so a draw of 0 gives 1,000, 0.5 gives 50,500,
      // and one just below 1 gives 99,999. Total and shown number get the same value, which leaves
      // the card nothing to count up to. Each reaction draws its own.
      post[total] = post[shown] = LEAST + Math.floor(Math.random() * (MOST - LEAST + 1));
      // All four appear as given by the player.
      post[mark] = true;
    }
    // A new array replaces the feed, and the fields below are set with it, so that the feed counts
    // as loaded and offers nothing before this post.
    this.socials.posts = [post];
    this.socials.hasMoreBefore = false;
    this.socials.feedState = 'ready';
    // Published last, so that whoever listens finds the new post and state already in place.
    this.events.publish('socialsDataChanged');
  }
}

/**
 * An exact lookup without any change of case. The fallback is not checked: a copy without EN would
 * give undefined for an unknown language, although the type promises a T.
 */
function wordsIn<T>(copy: Readonly<Record<string, T>>, language: string): T {
  return copy[language] ?? copy['EN'];
}
