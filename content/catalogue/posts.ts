/**
 * What the town talks about. A post appears at its time and, if it has a `progress`, once the player has read so far in
 * Kestrine. Those in `RELEASED` wait for a story that says `.post id`.
 */
import { categoryKey, type PostDocument, type PostWeather, type SocialsCategory } from '../../src/socials/posts.ts';
import type { Catalogue } from './index.ts';
import { inLanguage, LANGUAGES, text, textInAll, textsInAll, type AnyLanguage, type Text } from './text.ts';

/**
 * Larkmoor, the released posts and the authors take their words from here, because they are
 * written for whichever language writePosts is given. Murmurwell's posts use text instead and go
 * out in LANGUAGES alone. This has to stand above AUTHORS, GOOSE and the lists, which call it
 * while the module loads.
 */
const inAll = textsInAll('posts');

/** Those who comment are called as in their chats. */
const TOBIN = textInAll('Tobin');
const ILKA = textInAll('Ilka');
/**
 * A Text and not a plain string, so write puts it through inLanguage like the words beside it. A
 * plain string as a name, such as "Mr Tuck", is written unchanged in every language.
 */
const CORVIN = textInAll('Corvin Thale');

/**
 * What a reader sees of whoever posts. Several posts share one author, so a change here reaches
 * all of them at the next writing.
 */
interface Author {
  readonly name: Text;
  /**
   * A picture's name without its ending, as write adds .jpg. It need not match the author's key:
   * waterworks shows corvin, and neighbour shows user.
   */
  readonly portrait: string;
}

/**
 * The check with satisfies tests each entry against Author but keeps the exact keys. Post.by is
 * built from those keys, so a misspelt author fails to compile. Declared as a plain Record of
 * strings, the table would let any string through, and write would then read the name of
 * undefined.
 */
const AUTHORS = {
  town: { name: inAll('Larkmoor Hills'), portrait: 'mwr_town' },
  bellwether: { name: inAll('Bellwether'), portrait: 'bellwether' },
  radio: { name: inAll('LKHR 94.4'), portrait: 'mwr_lkhr' },
  gazette: { name: inAll('Larkmoor Gazette'), portrait: 'mwr_gazette' },
  bakery: { name: inAll('Crumb & Daughter', 'Krume & Tochter'), portrait: 'mwr_crumb' },
  signal: { name: inAll('Second Signal'), portrait: 'mwr_signal' },
  records: { name: inAll('Rezid & Erizo'), portrait: 'mwr_records' },
  hotel: { name: inAll('The Pellingham Hotel', 'Hotel Pellingham'), portrait: 'mwr_pellingham' },
  museum: { name: inAll('Historical Society', 'Geschichtsverein'), portrait: 'av_vintage-postcard_pete' },
  waterworks: { name: inAll('Larkmoor Waterworks', 'Wasserwerk Larkmoor'), portrait: 'corvin' },
  neighbour: { name: inAll('Ferry Lane 9', 'Fährgasse 9'), portrait: 'user' },
  tobin: { name: inAll('Tobin'), portrait: 'tobin' },

  office: { name: inAll('Office of Wishes', 'Wunschamt'), portrait: 'ottilie' },
  well: { name: inAll('The Well', 'Der Brunnen'), portrait: 'thewell' },
  bram: { name: inAll('Bram'), portrait: 'bram' },
  market: { name: inAll('Murmurwell'), portrait: 'mwr_murmurwell' },
} satisfies Record<string, Author>;

/**
 * Ties posts together that tell one tale. There is no list of members anywhere: a post belongs to
 * a thread by carrying it, and write copies both fields into that post's document.
 */
interface Thread {
  /**
   * Written as thr. It is the same in all languages, while the name beside it is translated, so
   * posts are matched by this and not by the name.
   */
  readonly id: string;
  readonly name: Text;
}

/**
 * The source form of a post, with all languages in it. write turns it into a PostDocument for one
 * language. The optional fields are independent of each other except question and options, and one
 * that is missing leaves no key behind in the document.
 */
interface Post {
  /**
   * The last part of the document's path, so it must be unique within its list: of two equal ids
   * the later post would silently replace the earlier. Different lists have different paths and
   * may repeat an id.
   */
  readonly id: string;
  /** UTC: "2025-10-03T18:20". Its weekday stands in the date line. */
  readonly at: string;
  /**
   * Stands behind the weekday in the date line. The welcome post, from a Tuesday, gets "Tuesday ·
   * Edge of town" in English.
   */
  readonly place: Text;
  /**
   * A key of AUTHORS, not a contact id. Name and portrait are looked up through it in write.
   */
  readonly by: keyof typeof AUTHORS;
  /**
   * Goes out twice: as it is in cat, and joined with the post's time by categoryKey in cata.
   * Changing the category or the time of a post therefore changes cata as well.
   */
  readonly category: SocialsCategory;
  readonly text: Text;
  /**
   * Leave it out for a post that needs no reading. Zero has the same effect, since write tests for
   * a truthy value and then adds no prog. The goose's departure has 1900, so its document says
   * prog: 1900.
   */
  readonly progress?: number;
  /**
   * Names without their ending, shown in this order; write adds .jpg to each. The three lakes of
   * the punctual post become mwr_lake_one.jpg, mwr_lake_two.jpg and mwr_lake_three.jpg. An empty
   * list would still write an empty imgs, so leave the field out if there is no picture.
   */
  readonly pictures?: readonly string[];
  /**
   * Unlike pictures, this gets no ending: mwr_goose goes into vid exactly as it stands.
   */
  readonly film?: string;
  /**
   * Passed to aud without an ending, just as film is passed to vid.
   */
  readonly sound?: string;
  /**
   * Goes to audw as it is. write does not tie it to sound, so the two have to be kept in step by
   * hand when a recording is changed.
   */
  readonly wave?: string;
  /**
   * Copied whole into wx, and the same for all languages, so no words for readers belong in it.
   * Its from is a date of its own and does not follow the post's time: if outlook is moved to
   * another day, both have to be changed.
   */
  readonly weather?: PostWeather;
  /**
   * A poll needs this and options together. With one of the two missing, write leaves the poll out
   * and reports nothing.
   */
  readonly question?: Text;
  /**
   * The answers keep this order in every language, so an answer's place in the list means the same
   * for all players. Inserting one in the middle shifts those behind it.
   */
  readonly options?: readonly Text[];
  /** Who answered, and what was said. */
  readonly comments?: readonly (readonly [name: string | Text, text: Text])[];
  /**
   * Mostly the end of a sentence whose subject is not in the text: "has stamped it", "are arguing
   * about the year". Keep new ones in that shape, and fit the verb to the number of those in
   * responders.
   */
  readonly response?: Text;
  /**
   * Picture names like an author's portrait, not keys of AUTHORS: the bakery is mwr_crumb here,
   * and av_70s_podcast is no author at all. write adds .jpg and keeps the order.
   */
  readonly responders?: readonly string[];
  /**
   * The words of the invitation, while leads says where it goes. The types do not demand one with
   * the other, so a new call needs its leads added by hand.
   */
  readonly call?: Text;
  /** Where it leads: a part of the game and what is meant there, or an address. */
  readonly leads?: Pick<PostDocument, 'deep' | 'did' | 'lnk'>;
  /**
   * Use one shared constant for all posts of a thread, as GOOSE does, so that id and name cannot
   * drift apart between them.
   */
  readonly thread?: Thread;
}

/**
 * Four posts carry it: goose_first, goose_roll, goose_film and goose_bus. They stand newest first
 * among the early posts, but each has its own time, and the thread itself holds no order.
 */
const GOOSE: Thread = { id: 'goose', name: inAll('The goose at stop 412', 'Die Gans an der 412') };
/**
 * Place and thread are separate things. The return_ticket post happens here too, yet carries no
 * thread and so is written without thr and thrn.
 */
const STOP = inAll('Stop 412', 'Haltestelle 412');

/**
 * Newcomers find the first fourteen. Nothing of theirs gives a turn of the story away, though some of it is less
 * harmless than it looks.
 */
const LARKMOOR: readonly Post[] = [
  {
    id: 'welcome',
    at: '2024-09-24T17:00',
    place: inAll('Edge of town', 'Ortsrand'),
    by: 'town',
    category: 'meta',
    text: inAll(
      'We are 1,204 again. The 4 was in the cellar. Welcome, whoever you are above the bakery.',
      'Wir sind wieder 1.204. Die 4 lag noch im Keller. Willkommen, wer auch immer da über der Bäckerei wohnt.',
    ),
    pictures: ['mwr_town_sign'],
    response: inAll('and 31 others have waved. You were not looking.', 'und 31 andere haben gewinkt. Du hast nicht geguckt.'),
    responders: ['ilka', 'tobin', 'mwr_crumb'],
    comments: [[TOBIN, inAll('checked it. 1204 is right', 'hab nachgezählt. 1204 stimmt')]],
    call: inAll('Make yourself at home', 'Mach es dir gemütlich'),
    leads: { deep: 'themes' },
  },
  {
    id: 'robot',
    at: '2024-09-24T10:02',
    place: inAll('Ferry Lane', 'Fährgasse'),
    by: 'signal',
    category: 'business',
    text: inAll(
      'The robot in the window needs a name. It does not work. That is no reason to be rude.',
      'Der Roboter im Schaufenster braucht einen Namen. Er funktioniert nicht. Das ist kein Grund, unhöflich zu werden.',
    ),
    pictures: ['mwr_robot'],
    question: inAll('What is he called?', 'Wie heißt er?'),
    options: [inAll('Gerald'), inAll('Receipt', 'Kassenbon'), inAll('Not For Sale', 'Unverkäuflich'), inAll('Ask him', 'Frag ihn')],
    comments: [[ILKA, inAll('“Robot” has been withdrawn. He asked.', '„Roboter“ wurde zurückgezogen. Auf seinen Wunsch.')]],
  },
  {
    id: 'writers_desk',
    at: '2024-09-23T19:40',
    place: inAll('Second floor, window side', 'Zweiter Stock, Fensterseite'),
    by: 'gazette',
    category: 'residents',
    text: inAll(
      'Our serial has lost its author. He left in the middle of a sentence. The desk is free, the lamp works, and the sentence is waiting.',
      'Unserem Fortsetzungsroman ist der Autor abhandengekommen, mitten im Satz. Der Schreibtisch ist frei, die Lampe geht, und der Satz wartet.',
    ),
    call: inAll('Sit down and write', 'Hinsetzen und schreiben'),
    leads: { lnk: '/quest_overview' },
  },
  {
    id: 'goose_film',
    at: '2024-09-23T07:55',
    place: STOP,
    by: 'neighbour',
    category: 'residents',
    text: inAll('Day seven. I think she can hear me.', 'Tag sieben. Ich glaube, sie kann mich hören.'),
    film: 'mwr_goose',
    thread: GOOSE,
    comments: [
      [inAll('Sergeant Brandt'), inAll('The goose is breaking no rule. I know them all.', 'Die Gans verstößt gegen keine Vorschrift. Ich kenne alle.')],
    ],
  },
  {
    id: 'announcement',
    at: '2024-09-22T19:00',
    place: inAll('Every loudspeaker', 'Alle Lautsprecher'),
    by: 'bellwether',
    category: 'news',
    text: inAll(
      'For everybody who had a window closed last night: here is my evening announcement again! No thanks needed. None came.',
      'Für alle, die gestern Abend ein Fenster zuhatten: hier noch einmal meine Durchsage! Nichts zu danken. Es hat auch niemand gedankt.',
    ),
    pictures: ['kst_telescope'],
    sound: 'kst_bellwether',
    wave: '4vnwkc7rian4ez32asvxlwmqgqsbxbq6jn83ountk2274332',
  },
  {
    id: 'punctual',
    at: '2024-09-21T12:00',
    place: inAll('The dam', 'Am Damm'),
    by: 'waterworks',
    category: 'news',
    text: inAll(
      '38.6 metres on Thursday. 38.6 on Friday. 38.6 today. We are proud of our lake: there is no other that is so punctual.',
      '38,6 Meter am Donnerstag. 38,6 am Freitag. 38,6 heute. Wir sind stolz auf unseren See: So pünktlich ist kein anderer.',
    ),
    pictures: ['mwr_lake_one', 'mwr_lake_two', 'mwr_lake_three'],
    comments: [
      [TOBIN, inAll('i counted the sixes. there are three', 'hab die sechsen gezählt. sind drei')],
      [CORVIN, inAll('We love it when people count along!', 'Wir freuen uns über jeden, der mitzählt!')],
    ],
  },
  {
    id: 'outlook',
    at: '2024-09-20T06:00',
    place: inAll('Weather mast', 'Wettermast'),
    by: 'town',
    category: 'news',
    text: inAll(
      'Fog, with bright spells of thinner fog. You can see as far as the fog.',
      'Nebel, gebietsweise heiterer Nebel. Sicht: bis zum Nebel.',
    ),
    weather: {
      from: '2024-09-20',
      days: [
        { c: 'fog', p: 10, lo: 45, hi: 57 },
        { c: 'drizzle', p: 55, lo: 47, hi: 54 },
        { c: 'partly', p: 20, lo: 42, hi: 61 },
        { c: 'fog', p: 10, lo: 44, hi: 58 },
        { c: 'rain', p: 80, lo: 49, hi: 53 },
      ],
    },
    comments: [[ILKA, inAll('Umbrellas seven. With a bottom half, nine.', 'Schirme sieben. Mit Griff neun.')]],
  },
  {
    id: 'goose_roll',
    at: '2024-09-19T05:10',
    place: STOP,
    by: 'bakery',
    category: 'business',
    text: inAll(
      'We took the goose a roll. She looked at the roll, then at the timetable, then at us. We have since been thinking about our lives.',
      'Wir haben der Gans ein Brötchen gebracht. Sie hat das Brötchen angesehen, dann den Fahrplan, dann uns. Seitdem denken wir über unser Leben nach.',
    ),
    pictures: ['mwr_goose_two'],
    thread: GOOSE,
    comments: [[TOBIN, inAll('she only takes exact change', 'die nimmt nur passend')]],
  },
  {
    id: 'lost',
    at: '2024-09-18T16:00',
    place: inAll('Studio, ground floor', 'Studio, Erdgeschoss'),
    by: 'radio',
    category: 'business',
    text: inAll(
      'Handed in today: an umbrella, half a sandwich, and a second umbrella that says it was first. Owners please listen in. Sandwich please call.',
      'Heute abgegeben: ein Schirm, ein halbes Käsebrot und ein zweiter Schirm, der sagt, er war zuerst da. Besitzer bitte einschalten. Käsebrot bitte melden.',
    ),
    pictures: ['radio_show_mostlyfound'],
    call: inAll('Listen in', 'Einschalten'),
    leads: { deep: 'radio' },
  },
  {
    id: 'goose_first',
    at: '2024-09-17T08:00',
    place: STOP,
    by: 'gazette',
    category: 'news',
    text: inAll(
      'A goose is waiting for the 412. There has been no 412 since spring. We told her so. She waited until we had gone.',
      'Eine Gans wartet auf die 412. Die 412 fährt seit dem Frühjahr nicht mehr. Wir haben es ihr gesagt. Sie hat gewartet, bis wir weg waren.',
    ),
    pictures: ['mwr_goose_one'],
    thread: GOOSE,
  },
  {
    id: 'eleven',
    at: '2024-09-16T21:00',
    place: inAll('Front desk', 'Rezeption'),
    by: 'hotel',
    category: 'business',
    text: inAll(
      'We have eleven rooms. Please stop asking. We are looking for somebody for the nights who does not ask.',
      'Wir haben elf Zimmer. Bitte fragen Sie nicht weiter. Für die Nächte suchen wir jemanden, der auch nicht fragt.',
    ),
    pictures: ['hu1_corridor'],
    comments: [[inAll('Finch, kitchen', 'Finch, Küche'), inAll('twelve breakfasts again – just saying', 'wieder zwölf frühstücke – ich mein ja nur')]],
    call: inAll('Apply for the night', 'Für die Nacht bewerben'),
    leads: { deep: 'spinoff', did: 'hu1' },
  },
  {
    id: 'quarter_to_five',
    at: '2024-09-15T04:45',
    place: inAll('Ferry Lane', 'Fährgasse'),
    by: 'bakery',
    category: 'business',
    text: inAll(
      'We open at five. At a quarter to five somebody knocks. We know who it is. We count the rolls, Sergeant.',
      'Wir öffnen um fünf. Um Viertel vor fünf klopft es. Wir wissen, wer das ist. Wir zählen die Brötchen, Sergeant.',
    ),
    pictures: ['mwr_bakery'],
    comments: [
      [inAll('Sergeant Brandt'), inAll('I was testing the door. The door is in order. The roll was in order.', 'Ich habe die Tür geprüft. Die Tür ist in Ordnung. Das Brötchen war in Ordnung.')],
    ],
  },
  {
    id: 'apology',
    at: '2024-09-14T11:30',
    place: inAll('Behind the counter', 'Hinterm Tresen'),
    by: 'records',
    category: 'business',
    text: inAll(
      'Bought back today: a record that we sold in 1994. It came with an apology. The apology has a scratch, but it plays.',
      'Heute zurückgekauft: eine Platte, die wir 1994 verkauft haben. Eine Entschuldigung lag bei. Die hat einen Kratzer, aber sie läuft.',
    ),
    pictures: ['kst_low_water'],
    response: inAll('are arguing about the year', 'streiten noch über das Jahr'),
    responders: ['mwr_records', 'av_70s_podcast'],
    call: inAll('Go through the racks', 'In den Kisten wühlen'),
    leads: { lnk: '/applets/musicstore' },
  },
  {
    id: 'hen_house_door',
    at: '2024-09-13T10:00',
    place: inAll('Upper Chapel Steps', 'Obere Kapellenstufen'),
    by: 'museum',
    category: 'residents',
    text: inAll(
      'New with us: the door of a hen-house. It comes from a village that is no longer there. If you knock, please wait a moment.',
      'Neu bei uns: die Tür eines Hühnerstalls. Sie kommt aus einem Dorf, das es nicht mehr gibt. Wer klopft, möge kurz warten.',
    ),
    pictures: ['kst_low_larkmoor'],
    call: inAll('Wipe your feet and come in', 'Füße abtreten und hereinkommen'),
    leads: { lnk: '/applets/library' },
  },
  {
    id: 'doorbell',
    at: '2024-09-12T09:00',
    place: inAll('Town Hall', 'Rathaus'),
    by: 'town',
    category: 'meta',
    text: inAll(
      'On request, Moorwren now rings you when something happens. The last time was in 1987.',
      'Auf Wunsch klingelt Moorwren jetzt, wenn etwas passiert. Zuletzt war das 1987.',
    ),
    call: inAll('Ring me', 'Bei mir klingeln'),
    leads: { deep: 'notifications' },
  },

  // What the player has seen is talked about a little later.
  {
    id: 'moon',
    at: '2024-09-26T08:00',
    progress: 400,
    place: inAll('Editorial office', 'Redaktion'),
    by: 'gazette',
    category: 'news',
    text: inAll(
      'Several readers saw a light across the lake. According to the waterworks it was the moon. The moon has sent us a correction.',
      'Mehrere Leser haben ein Licht überm See gesehen. Laut Wasserwerk war es der Mond. Der Mond bittet um eine Richtigstellung.',
    ),
    pictures: ['kst_lamp_lit'],
    comments: [[TOBIN, inAll('the moon can’t count', 'der mond kann nicht zählen')]],
  },
  {
    id: 'counting',
    at: '2024-09-27T03:10',
    progress: 600,
    place: inAll('Everywhere', 'Überall'),
    by: 'bellwether',
    category: 'news',
    text: inAll(
      'Good news! Several residents were sent the numbers three, two and one last night. Counting backwards does not help you fall asleep, then. Please stay with your flock, and write down what came next.',
      'Gute Nachrichten! Mehrere Einwohner bekamen heute Nacht die Zahlen drei, zwei und eins zugeschickt. Rückwärts zählen hilft also nicht beim Einschlafen. Bitte bleiben Sie bei Ihrer Herde und schreiben Sie auf, was danach kam.',
    ),
    comments: [[TOBIN, inAll('zero. zero came next. i checked', 'null. danach kam null. hab nachgesehen')]],
    call: inAll('Write what came next', 'Schreib, was danach kam'),
    leads: { lnk: '/quest_challenge?challengeId=countdown&feed=lkh' },
  },
  {
    id: 'thousand',
    at: '2024-10-05T09:00',
    progress: 1500,
    place: inAll('Landing stage', 'Am Anleger'),
    by: 'town',
    category: 'meta',
    text: inAll(
      'A thousand lanterns tonight. Please write your wish small, and your name smaller. Some of them come back.',
      'Heute Abend tausend Laternen. Bitte schreibt euren Wunsch klein und euren Namen noch kleiner. Manche kommen zurück.',
    ),
    pictures: ['kst_lanterns'],
  },
  {
    id: 'goose_bus',
    at: '2024-10-10T18:00',
    progress: 1900,
    place: STOP,
    by: 'gazette',
    category: 'news',
    text: inAll(
      'The 412 runs to the sea again. Sold so far: three returns, one bicycle, one goose. She had the exact change.',
      'Die 412 fährt wieder ans Meer. Schon verkauft: dreimal hin und zurück, einmal Fahrrad, einmal Gans. Sie hatte es passend.',
    ),
    pictures: ['mwr_goose_three'],
    thread: GOOSE,
    response: inAll('are waving. She does not look back.', 'winken. Sie dreht sich nicht um.'),
    responders: ['mwr_crumb', 'tobin', 'brandt'],
  },

  // For those who come back after months.
  {
    id: 'thirteen',
    at: '2027-03-28T09:00',
    place: inAll('Church tower', 'Kirchturm'),
    by: 'town',
    category: 'meta',
    text: inAll(
      'The clocks have gone forward. Ours struck thirteen, as a protest. We are in talks.',
      'Die Uhren sind vorgestellt. Unsere hat dreizehn geschlagen, aus Protest. Wir verhandeln.',
    ),
    question: inAll('What time is it?', 'Wie spät ist es?'),
    options: [inAll('Earlier', 'Früher'), inAll('Later', 'Später'), inAll('Tea time', 'Teezeit')],
  },
  {
    id: 'return_ticket',
    at: '2027-07-04T16:20',
    progress: 1900,
    place: STOP,
    by: 'neighbour',
    category: 'residents',
    text: inAll(
      'A goose got off the 412 today. Sunburnt. She nodded to me.',
      'Heute ist eine Gans aus der 412 gestiegen. Sonnenbrand. Sie hat mir zugenickt.',
    ),
    pictures: ['mwr_goose_one'],
  },
  {
    id: 'one_more',
    at: '2027-10-05T07:00',
    progress: 1900,
    place: inAll('Landing stage', 'Am Anleger'),
    by: 'gazette',
    category: 'news',
    text: inAll(
      'Last year a thousand lanterns went out on the lake. This morning we fished them in. A thousand and one.',
      'Letztes Jahr sind tausend Laternen auf den See hinausgefahren. Heute früh haben wir sie eingesammelt. Tausendundeine.',
    ),
    pictures: ['kst_lanterns'],
  },
];

/** These wait for nothing, as progress is counted in Kestrine alone. */
const MURMURWELL: readonly Post[] = [
  {
    id: 'napkins',
    at: '2024-06-10T08:00',
    place: text('Counter 1', 'Schalter 1'),
    by: 'office',
    category: 'meta',
    text: text(
      'Memo 14. Re: wishes on napkins. Napkins are accepted. Soup is not. (It was a lovely wish, all the same.)',
      'Aktennotiz 14. Betreff: Wünsche auf Servietten. Servietten werden angenommen. Suppe nicht. (Der Wunsch war trotzdem sehr schön.)',
    ),
    pictures: ['shb_office'],
  },
  {
    id: 'pennies',
    at: '2024-06-09T21:00',
    place: text('Down below', 'Unten'),
    by: 'well',
    category: 'residents',
    text: text(
      'Please throw no more large coins (coins). I am very grateful (ow).',
      'Bitte keine großen Münzen mehr (mehr). Ich freue mich über jede (aua).',
    ),
    pictures: ['shb_wish'],
    comments: [[text('Office of Wishes', 'Wunschamt'), text('A helmet has been applied for.', 'Ein Helm ist beantragt.')]],
  },
  {
    id: 'hat',
    at: '2024-06-08T10:30',
    place: text('Market', 'Markt'),
    by: 'market',
    category: 'residents',
    text: text(
      'Mrs Amsel has crossed the market four times. We are to say nothing, and would like to know what we are saying nothing about.',
      'Frau Amsel ist viermal über den Markt gegangen. Wir sollen nichts sagen und wüssten gern, wozu.',
    ),
    question: text('What is on the hat?', 'Was ist auf dem Hut?'),
    options: [text('A harbour', 'Ein Hafen'), text('Another hat', 'Noch ein Hut'), text('It moved', 'Es hat sich bewegt')],
  },
  {
    id: 'frog',
    at: '2024-06-07T15:00',
    place: text('On the wall', 'Auf der Mauer'),
    by: 'bram',
    category: 'residents',
    text: text(
      'hello comma I found a frog comma he had a form with him full stop it was filled in better than mine',
      'hallo komma ich habe einen frosch gefunden komma er hatte ein formular dabei punkt es war besser ausgefüllt als meins',
    ),
    response: text('has stamped it', 'hat es gestempelt'),
    responders: ['ottilie'],
  },
  {
    id: 'thursday',
    at: '2024-06-06T17:00',
    place: text('Post office', 'Postamt'),
    by: 'market',
    category: 'news',
    text: text(
      'Today’s post is wet again. Mr Tuck says nothing. Mrs Loam says: what a lovely Thursday.',
      'Die Post ist heute wieder nass. Herr Tuck sagt nichts. Frau Loam sagt: was für ein schöner Donnerstag.',
    ),
    comments: [['Mr Tuck', text('I said nothing twice.', 'Ich habe zweimal nichts gesagt.')]],
  },
  {
    id: 'one_lantern',
    at: '2024-06-03T07:00',
    place: text('Festival ground', 'Festwiese'),
    by: 'market',
    category: 'news',
    text: text(
      'The lantern festival is over. One lantern sees it differently.',
      'Das Laternenfest ist zu Ende. Eine Laterne sieht das anders.',
    ),
    pictures: ['shb_festival_closed'],
  },
];

/**
 * The key becomes part of the path: welcome in English is socials/posts/EN/welcome, napkins is
 * socials/shb/EN/napkins. The value for posts must be the LARKMOOR array itself. writePosts
 * recognises it by identity, so a sorted or filtered copy put here would no longer match, and
 * Larkmoor would drop out of every language that is not in LANGUAGES.
 */
const POSTS: Readonly<Record<string, readonly Post[]>> = { posts: LARKMOOR, shb: MURMURWELL };

/** Their time is that of their release. */
const RELEASED: readonly Omit<Post, 'at' | 'place' | 'progress'>[] = [
  {
    id: 'curtain',
    by: 'neighbour',
    category: 'residents',
    text: inAll(
      'At nine minutes to eleven last night the curtain moved above the bakery. Not that anybody here looks.',
      'Gestern um neun vor elf hat sich über der Bäckerei der Vorhang bewegt. Nicht, dass hier jemand guckt.',
    ),
    comments: [
      [inAll('Ferry Lane 7', 'Fährgasse 7'), inAll('Ten minutes to.', 'Zehn vor.')],
      [TOBIN, inAll('nine', 'neun')],
    ],
  },
  {
    id: 'bedside_lamp',
    by: 'bakery',
    category: 'business',
    text: inAll(
      'Last night somebody upstairs held a bedside lamp to the window for half an hour. The dough has risen towards it.',
      'Heute Nacht hat oben jemand eine halbe Stunde lang eine Nachttischlampe ans Fenster gehalten. Der Teig ist schief aufgegangen, zum Licht hin.',
    ),
    pictures: ['mwr_bakery'],
  },
  {
    id: 'footprints',
    by: 'bakery',
    category: 'business',
    text: inAll(
      'Wet footprints from the pier to our door, size five, and back again. We open at five, too.',
      'Nasse Fußspuren vom Steg bis zu unserer Tür, Größe 38, und wieder zurück. Wir haben ab fünf geöffnet.',
    ),
    comments: [[inAll('Sergeant Brandt'), inAll('I have measured them. They are wet.', 'Ich habe sie vermessen. Sie sind nass.')]],
  },
  {
    id: 'honey',
    by: 'bakery',
    category: 'business',
    text: inAll(
      'To whoever eats our upstairs neighbour’s honey at night: there are rolls for it now. On the left. Butter is inside.',
      'An alle, die nachts den Honig von oben essen: Es gibt jetzt Brötchen dazu. Links. Butter ist drinnen.',
    ),
    pictures: ['mwr_bakery'],
    comments: [[CORVIN, inAll('Homemade!', 'Selbst gemacht!')]],
  },
  {
    id: 'low_morning',
    by: 'gazette',
    category: 'news',
    text: inAll(
      'The lake is lower this morning. It will not say where it was last night.',
      'Der See steht heute früh tiefer. Wo er heute Nacht war, will er nicht sagen.',
    ),
    pictures: ['mwr_lake_two'],
  },
  {
    id: 'on_the_hill',
    by: 'gazette',
    category: 'news',
    text: inAll(
      'There is no paper today. Everybody who writes it was on the hill, and so was everybody who reads it.',
      'Heute keine Zeitung. Alle, die sie schreiben, waren auf dem Berg, und alle, die sie lesen, auch.',
    ),
    pictures: ['kst_beam'],
  },
  {
    id: 'good_morning',
    by: 'bakery',
    category: 'residents',
    text: inAll(
      'Good morning. That is all. We have not said it with so much reason for a year.',
      'Guten Morgen. Mehr nicht. So viel Grund dazu hatten wir seit einem Jahr nicht.',
    ),
    pictures: ['mwr_bakery'],
    response: inAll('say it back', 'sagen es zurück'),
    responders: ['ilka', 'tobin', 'brandt'],
  },
];

/**
 * Taken from the list itself, so a post added to RELEASED is known here at once, under the same id
 * that ends its path. It is worked out while the module loads and so has to stand below RELEASED.
 */
export const releasedPosts: readonly string[] = RELEASED.map(({ id }) => id);

/**
 * Makes one document per post for the given language. A language in LANGUAGES gets 35: 22 from
 * Larkmoor, 6 from Murmurwell and 7 released. For any other, the Murmurwell list is swapped for an
 * empty one, which leaves 29. RELEASED has neither time nor place, but write needs both, so they
 * are added here, the same for each of the seven. The second spread would win over the first on
 * equal paths, so no key of POSTS may be called triggered.
 */
export const writePosts: Catalogue<AnyLanguage> = language => ({
  ...Object.fromEntries(
    Object.entries(POSTS).flatMap(([world, posts]) =>
      (posts === LARKMOOR || LANGUAGES.some(known => known === language) ? posts : []).map(post => [`socials/${world}/${language}/${post.id}`, write(post, language)]),
    ),
  ),
  ...Object.fromEntries(
    RELEASED.map(post => [
      `socials/triggered/${language}/${post.id}`,
      write({ ...post, at: '1961-10-05T00:00', place: text('') }, language),
    ]),
  ),
});

/**
 * Turns one post into its document in one language. Each optional part is spread in behind a test:
 * if the field is undefined, the spread adds nothing, and the key is absent instead of undefined.
 * leads is spread without a test, as spreading undefined is harmless, and its type limits it to
 * deep, did and lnk, which no other line here sets. For the eleven post that gives deep: 'spinoff'
 * and did: 'hu1' next to the call in cta.
 */
function write(post: Post, language: AnyLanguage): PostDocument {
  // The Z makes it UTC. Without it, a time in this form is read in the zone of the machine, and
  // the same post would get another number elsewhere. The welcome post at 2024-09-24T17:00 becomes
  // 1727197200000. A time that cannot be parsed becomes NaN, and the formatter below then throws a
  // RangeError, which stops the writing.
  const at = Date.parse(`${post.at}Z`);
  // No check for a missing author is needed, because by can only be a key of AUTHORS. The
  // annotation brings the differing entries back to the one shape that the lines below use.
  const author: Author = AUTHORS[post.by];
  // The zone has to be UTC here too, to match how the time was read. The announcement of
  // 2024-09-22T19:00 is a Sunday; formatted on a machine nine hours ahead without this option, it
  // would be called a Monday. The language serves as the locale, so the names of the days need no
  // translations of their own.
  const weekday = new Intl.DateTimeFormat(language, { weekday: 'long', timeZone: 'UTC' }).format(at);
  // The weekday opens the date line, but some languages write it small: French gives "lundi",
  // which becomes "Lundi". The language is passed along because capitals can depend on it, as with
  // the dotted i in Turkish.
  const day = weekday.charAt(0).toLocaleUpperCase(language) + weekday.slice(1);
  // Texts leave here in one language, while names of pictures, film and sound are the same in all.
  // The number in at and the weekday in date come from the same moment, so they cannot disagree.
  return {
    act: true,
    at,
    ...(post.progress && { prog: post.progress }),
    n: inLanguage(author.name, language),
    pic: `${author.portrait}.jpg`,
    date: `${day} · ${inLanguage(post.place, language)}`,
    t: inLanguage(post.text, language),
    ...(post.pictures && { imgs: post.pictures.map(picture => `${picture}.jpg`) }),
    ...(post.film && { vid: post.film }),
    ...(post.sound && { aud: post.sound }),
    ...(post.wave && { audw: post.wave }),
    ...(post.weather && { wx: post.weather }),
    ...(post.question &&
      post.options && { poll: { q: inLanguage(post.question, language), o: post.options.map(option => inLanguage(option, language)) } }),
    ...(post.comments && { coms: post.comments.map(([name, words]) => ({ n: typeof name === 'string' ? name : inLanguage(name, language), t: inLanguage(words, language) })) }),
    ...(post.response && { resp: inLanguage(post.response, language) }),
    ...(post.responders && { respics: post.responders.map(one => `${one}.jpg`) }),
    ...(post.call && { cta: inLanguage(post.call, language) }),
    ...post.leads,
    ...(post.thread && { thr: post.thread.id, thrn: inLanguage(post.thread.name, language) }),
    cat: post.category,
    cata: categoryKey(post.category, at),
  };
}
