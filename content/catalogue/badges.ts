/**
 * What players can earn in each story world. A badge has the name of the variable that accomplishes it, or the progress in
 * Kestrine. Groups open one after the other, and who has finished one would be given what is added to it: new badges
 * stand in groups of their own.
 */
import type { Catalogue } from './index.ts';
import { inLanguage, LANGUAGES, text, textsInAll, type AnyLanguage, type Text } from './text.ts';

/**
 * Makes the texts of the Kestrine set, in place of the plain text() that Murmurwell uses. Both
 * give a Text, so the types below cannot tell them apart. The difference matters in writeBadges,
 * which writes Kestrine for whatever language it is asked for, but Murmurwell only for those in
 * LANGUAGES. A Kestrine badge should therefore be worded with this helper, not with text().
 */
const inAll = textsInAll('badges');

/**
 * A badge as it is written by hand, with its wordings still side by side. Nothing here goes out in
 * this form: writeBadge picks one language and renames the fields to the short keys of the
 * catalogue. A field added here stays out of the catalogue until writeBadge hands it on.
 */
interface Badge {
  /**
   * Goes out unchanged in all languages. No two badges of the sets below share one, and nothing
   * checks that, so look through both sets before adding another.
   */
  readonly id: string;
  /**
   * Becomes `t` in the catalogue.
   */
  readonly title: Text;
  /**
   * Becomes `d`: the flavour text, which need not say what has to be done.
   */
  readonly about: Text;
  /**
   * Becomes `ins`: the plain instruction for earning the badge.
   */
  readonly how: Text;
  /** In tickets. */
  readonly reward: number;
  /**
   * Only for badges that hang on how far the player has read. Left out, the key `prog` is left out
   * too, which is not the same as 0. In the Kestrine set the numbers rise from group to group:
   * 200, then 400 and 1000, then 1300, 1800 and 1900. Murmurwell has none and goes by the ids
   * alone.
   */
  readonly progress?: number;
}

/**
 * One titled block of a set. It holds its badges as a flat list; the division into rows is made
 * only when the set is written, so nobody has to keep rows in order by hand.
 */
interface Group {
  /**
   * Like a badge's id, it is written as it stands and is the same in all languages.
   */
  readonly id: string;
  readonly title: Text;
  /**
   * The order counts: the first three make the first row, the next three the second. A badge put
   * in at the front moves the later ones along, and perhaps into another row.
   */
  readonly badges: readonly Badge[];
}

/**
 * All badges of one story world. It does not know its own id: that is the key under which `sets`
 * lists it, which is how one set can stand under two ids.
 */
interface BadgeSet {
  readonly title: Text;
  readonly about: Text;
  /**
   * Written in this order, which is also the order in which they open.
   */
  readonly groups: readonly Group[];
}

/**
 * Its five groups hold 4, 4, 4, 2 and 1 badges, which makes 2, 2, 2, 1 and 1 rows. Both `lkh` and
 * `lkhapp` point to this very object, and writeBadges compares by identity (`set === kestrine`) to
 * let it through for languages outside LANGUAGES. A copy made for one of the two ids, even with
 * the same content, would fail that comparison and be written only for the languages in LANGUAGES.
 */
const kestrine: BadgeSet = {
  title: inAll('The Larkmoor Album', 'Das Larkmoor-Album'),
  about: inAll(
    'Nobody knows who prints these badges. They lie in the letterbox on the morning after, and they are never wrong.',
    'Niemand weiß, wer diese Abzeichen druckt. Sie liegen am Morgen danach im Briefkasten, und sie irren sich nie.',
  ),
  groups: [
    {
      id: 'lkh_arrived',
      title: inAll('New in Town', 'Neu in der Stadt'),
      badges: [
        {
          id: 'ach_music',
          title: inAll('The Lake Hums', 'Der See summt'),
          about: inAll('You let it. Most people turn the radio up.', 'Du lässt ihn. Die meisten stellen das Radio lauter.'),
          how: inAll('Start the app with the music switched on.', 'Starte die App mit eingeschalteter Musik.'),
          reward: 1,
        },
        {
          id: 'ach_settings',
          title: inAll('Every Switch in the House', 'Jeder Schalter im Haus'),
          about: inAll(
            'You know now which one is for the cellar. And which one is for nothing.',
            'Du weißt jetzt, welcher für den Keller ist. Und welcher für gar nichts.',
          ),
          how: inAll('Have a look at the settings.', 'Sieh dich in den Einstellungen um.'),
          reward: 1,
        },
        {
          id: 'ach_goodnight',
          title: inAll('Wrong Number', 'Falsch verbunden'),
          about: inAll(
            'For eleven months somebody wrote goodnight, and nobody answered. Then you came to town.',
            'Elf Monate lang hat jemand gute Nacht geschrieben, und niemand hat geantwortet. Dann kamst du.',
          ),
          how: inAll(
            'Answer the first message in Kestrine, and go on to the second chat.',
            'Antworte in Kestrine auf die erste Nachricht und geh weiter zum zweiten Chat.',
          ),
          reward: 2,
          progress: 200,
        },
        {
          id: 'ach_photos',
          title: inAll('The Shoebox', 'Der Schuhkarton'),
          about: inAll(
            'Every picture that anybody sends you ends up here. For a rainy day, so for Thursday.',
            'Jedes Bild, das dir jemand schickt, landet hier. Für einen Regentag, also für Donnerstag.',
          ),
          how: inAll('Open the photos.', 'Öffne die Fotos.'),
          reward: 1,
        },
      ],
    },
    {
      id: 'lkh_settled',
      title: inAll('Settling In', 'Eingelebt'),
      badges: [
        {
          id: 'ach_theme',
          title: inAll('New Curtains', 'Neue Vorhänge'),
          about: inAll('The same view, but now it is yours.', 'Dieselbe Aussicht, aber jetzt ist es deine.'),
          how: inAll(
            'Give your phone a theme, or a chat a new wallpaper.',
            'Gib deinem Handy ein Design oder einem Chat einen neuen Hintergrund.',
          ),
          reward: 2,
        },
        {
          id: 'ach_count',
          title: inAll('Count with Me', 'Zähl mit'),
          about: inAll('Lamps don’t stutter. You counted along.', 'Lampen stottern nicht. Du hast mitgezählt.'),
          how: inAll(
            'Watch the lamp across the lake in Kestrine, and read on.',
            'Beobachte in Kestrine die Lampe über dem See und lies weiter.',
          ),
          reward: 3,
          progress: 400,
        },
        {
          id: 'ach_skip',
          title: inAll('A Quarter of an Hour, Please', 'Eine Viertelstunde, bitte'),
          about: inAll(
            'Tickets buy time here. Nobody says whose.',
            'Mit Tickets kauft man hier Zeit. Wessen, sagt niemand.',
          ),
          how: inAll('Skip a wait in a chat.', 'Überspringe in einem Chat eine Wartezeit.'),
          reward: 3,
        },
        {
          id: 'ach_number',
          title: inAll('One New Message', 'Eine neue Nachricht'),
          about: inAll('You know the number by heart.', 'Die Nummer kennst du auswendig.'),
          how: inAll('Read the first chapter of Kestrine, and begin the second.', 'Lies das erste Kapitel von Kestrine und fang das zweite an.'),
          reward: 5,
          progress: 1000,
        },
      ],
    },
    {
      id: 'lkh_stays',
      title: inAll('Here to Stay', 'Gekommen, um zu bleiben'),
      badges: [
        {
          id: 'ach_volume',
          title: inAll('Volume 61', 'Band 61'),
          about: inAll('Three columns. You got as far as the third.', 'Drei Spalten. Du bist bis zur dritten gekommen.'),
          how: inAll('Hear out the keeper of the lamp in Kestrine, and read on.', 'Hör in Kestrine der Lampenwärterin bis zum Ende zu und lies weiter.'),
          reward: 3,
          progress: 1300,
        },
        {
          id: 'ach_account',
          title: inAll('A Name on the Letterbox', 'Ein Name am Briefkasten'),
          about: inAll(
            'Should your phone ever fall into the lake, the town will still know who you are.',
            'Falls dein Handy einmal in den See fällt, weiß die Stadt immer noch, wer du bist.',
          ),
          how: inAll('Sign in with an account.', 'Melde dich mit einem Konto an.'),
          reward: 5,
        },
        {
          id: 'ach_lantern',
          title: inAll('Lantern Night', 'Laternennacht'),
          about: inAll(
            'One night a year the whole town looks at the water. This time it was you who kept an eye on it.',
            'Eine Nacht im Jahr sieht die ganze Stadt aufs Wasser. Diesmal hast du aufgepasst.',
          ),
          how: inAll('See Kestrine through to the morning after the feast.', 'Lies Kestrine bis zum Morgen nach dem Fest.'),
          reward: 5,
          progress: 1800,
        },
        {
          id: 'ach_population',
          title: inAll('Good News', 'Gute Nachrichten'),
          about: inAll(
            'You counted along. You can’t help it any more.',
            'Du hast mitgezählt. Du kannst nicht mehr anders.',
          ),
          how: inAll('Open the last chat in Kestrine.', 'Öffne in Kestrine den letzten Chat.'),
          reward: 10,
          progress: 1900,
        },
      ],
    },
    {
      id: 'lkh_around',
      title: inAll('Out and About', 'Unterwegs'),
      badges: [
        {
          id: 'ach_radio',
          title: inAll('94.4', '94,4'),
          about: inAll(
            'Somebody reads the water level at night, and somebody listens. That makes two.',
            'Nachts liest jemand den Pegel vor, und jemand hört zu. Das macht zwei.',
          ),
          how: inAll('Listen in to the town’s radio.', 'Hör ins Radio der Stadt hinein.'),
          reward: 2,
        },
        {
          id: 'ach_socials',
          title: inAll('So I’ve Heard', 'Hab ich gehört'),
          about: inAll(
            'In this town news travels by itself. It only likes to be waved at.',
            'Neuigkeiten gehen hier von allein herum. Sie mögen es nur, wenn man winkt.',
          ),
          how: inAll('See what the town is talking about.', 'Sieh nach, worüber die Stadt spricht.'),
          reward: 2,
        },
      ],
    },
    {
      id: 'lkh_writes',
      title: inAll('In Your Own Words', 'In eigenen Worten'),
      badges: [
        {
          id: 'ach_contests',
          title: inAll('The Eighth Line', 'Die achte Zeile'),
          about: inAll(
            'Seven are there already. The pen was warm when we found it.',
            'Sieben stehen schon da. Als wir den Stift fanden, war er noch warm.',
          ),
          how: inAll('See which contests are on.', 'Sieh nach, welche Wettbewerbe laufen.'),
          reward: 2,
        },
      ],
    },
  ],
};

/**
 * Worded with text(), so it is written only where LANGUAGES contains the language asked for; for
 * others writeBadges drops the whole set instead of writing it in part. Three groups of three
 * badges give exactly one full row each. No badge has a progress, so no `prog` appears in what is
 * written for this set.
 */
const murmurwell: BadgeSet = {
  title: text('Official Distinctions', 'Amtliche Auszeichnungen'),
  about: text(
    'To be worn on the left, on Wednesdays on the right. (They were my idea. O. Plum)',
    'Links zu tragen, mittwochs rechts. (Die waren meine Idee. O. Plum)',
  ),
  groups: [
    {
      id: 'shb_summer_help',
      title: text('Summer Help', 'Ferienkraft'),
      badges: [
        {
          id: 'ech_shb_form_cmp',
          title: text('Thock', 'Tock'),
          about: text('The wrist for it: present.', 'Handgelenk dafür: vorhanden.'),
          how: text('Get through the first day at the Office of Wishes.', 'Übersteh den ersten Tag im Wunschamt.'),
          reward: 2,
        },
        {
          id: 'ech_shb_depth_cmp',
          title: text('41,207 Birds', '41.207 Vögel'),
          about: text(
            'For advice to a superior authority (eleven metres below).',
            'Für die Beratung einer vorgesetzten Stelle (elf Meter tiefer).',
          ),
          how: text('Answer the Well.', 'Antworte dem Brunnen.'),
          reward: 3,
        },
        {
          id: 'ech_shb_bram_cmp',
          title: text('Not on the Form', 'Steht nicht auf dem Formular'),
          about: text('A box was missing. You took the wish all the same full stop', 'Es fehlte ein Kästchen. Du hast den Wunsch trotzdem angenommen punkt'),
          how: text('Take on Bram’s wish.', 'Nimm Brams Wunsch an.'),
          reward: 3,
        },
      ],
    },
    {
      id: 'shb_on_errands',
      title: text('On Foot', 'Zu Fuß'),
      badges: [
        {
          id: 'shb_kind',
          title: text('The Hat with the Harbour', 'Der Hut mit dem Hafen'),
          about: text(
            'There was no stamp for it. One has been ordered.',
            'Dafür gab es keinen Stempel. Er ist bestellt.',
          ),
          how: text('Look closely at the ink on the first day.', 'Achte am ersten Tag auf die Tinte.'),
          reward: 3,
        },
        {
          id: 'shb_on_foot',
          title: text('The Same Size', 'Gleich groß'),
          about: text('Processing time: immediately.', 'Bearbeitungszeit: sofort.'),
          how: text('Give Bram something that works without the Well.', 'Gib Bram etwas mit, das auch ohne Brunnen hilft.'),
          reward: 3,
        },
        {
          id: 'shb_told_ottilie',
          title: text('Something for Her', 'Etwas für sie'),
          about: text('It was a Wednesday.', 'Es war ein Mittwoch.'),
          how: text('When Ottilie asks, look into the basket properly.', 'Wenn Ottilie fragt, sieh richtig in den Korb.'),
          reward: 5,
        },
      ],
    },
    {
      id: 'shb_after_hours',
      title: text('After Hours', 'Nach Dienstschluss'),
      badges: [
        {
          id: 'ech_shb_ladder_cmp',
          title: text('Ankle-Deep', 'Bis zu den Knöcheln'),
          about: text('For a business trip. There and back. And there.', 'Für eine Dienstreise. Hin und zurück. Und hin.'),
          how: text('Pay the Well a visit.', 'Besuch den Brunnen.'),
          reward: 3,
        },
        {
          id: 'ech_shb_birthday_cmp',
          title: text('With Cake', 'Mit Kuchen'),
          about: text('many happy returns comma daily', 'alles gute komma täglich'),
          how: text('Hear what became of Bram’s wish.', 'Hör dir an, was aus Brams Wunsch geworden ist.'),
          reward: 3,
        },
        {
          id: 'ech_shb_wednesday_cmp',
          title: text('A Third Chair', 'Ein dritter Stuhl'),
          about: text('Delivered within three working days.', 'Geliefert binnen drei Werktagen.'),
          how: text('Read Murmurwell to its end.', 'Lies Murmurwell bis zum Ende.'),
          reward: 5,
        },
      ],
    },
  ],
};

/** The Kestrine ones also stand on the page of its earlier form. */
const sets: Readonly<Record<string, BadgeSet>> = { lkh: kestrine, lkhapp: kestrine, shb: murmurwell };

/**
 * Used twice in inRows, for the number of rows and for where each is cut. Both have to come from
 * the same number, or badges would be lost or empty rows appear.
 */
const BADGES_IN_A_ROW = 3;

/** Each set is there in the languages in which its story is. */
export const writeBadges: Catalogue<AnyLanguage> = language =>
  Object.fromEntries(
    Object.entries(sets)
      .filter(([, set]) => set === kestrine || LANGUAGES.some(known => known === language))
      .map(([id, set]) => [`achievements2/${id}/langs/${language}`, writeSet(set, language)]),
  );

/**
 * Turns a set into the object that lies under `achievements2/<id>/langs/<language>`. writeBadges
 * calls it once for each id, so for Kestrine it runs twice and gives two equal objects, one for
 * `lkh` and one for `lkhapp`. The groups keep their order, and each gets `rows` instead of a flat
 * list: `lkh_arrived` with its four badges becomes one row of three and one with `ach_photos`
 * alone.
 */
function writeSet({ title, about, groups }: BadgeSet, language: AnyLanguage): object {
  return {
    info: { t: inLanguage(title, language), d: inLanguage(about, language) },
    achievements: groups.map(group => ({
      id: group.id,
      t: inLanguage(group.title, language),
      rows: inRows(group.badges).map(badges => ({ achs: badges.map(badge => writeBadge(badge, language)) })),
    })),
  };
}

/**
 * Gives a badge in one language. Id, reward and progress are the same whatever the language; only
 * the three wordings go through inLanguage.
 */
function writeBadge({ id, title, about, how, reward, progress }: Badge, language: AnyLanguage): object {
  // Compared with undefined and not merely tested for truth, so that a progress of 0 would still
  // be written. Spreading the empty object below adds no key at all, where `prog: undefined` would
  // leave one behind.
  const prog = progress === undefined ? {} : { prog: progress };
  // `ach_number`, for example, comes out with `r: 5` and `prog: 1000`, while `ach_music` has `r:
  // 1` and no `prog`.
  return { id, t: inLanguage(title, language), d: inLanguage(about, language), ins: inLanguage(how, language), r: reward, ...prog };
}

/**
 * Cuts a group's badges into rows without changing their order or the list itself. Only the last
 * row may be shorter than the others.
 */
function inRows(badges: readonly Badge[]): readonly (readonly Badge[])[] {
  // Rounding up makes room for a last row that is not full. Four badges give ceil(4 / 3) = 2 rows:
  // slice(0, 3) takes three, and slice(3, 6) takes the one that is left, as slice stops at the end
  // of the list. Exactly three give one row, and a group without badges gives none, not an empty
  // one.
  return Array.from({ length: Math.ceil(badges.length / BADGES_IN_A_ROW) }, (_, row) =>
    badges.slice(row * BADGES_IN_A_ROW, (row + 1) * BADGES_IN_A_ROW),
  );
}
