/**
 * The cards of the festival game. Each is a tiny story with two answers that both tempt; what they do to the town stands
 * in a row: tourists, locals, businesses, officials.
 *
 * `node content/catalogue/halloweek-balance.ts` plays them and tells how long players last: careless ones about ten days, careful
 * ones about thirty.
 */
import type { HalloweekPack } from '../../src/minigames/halloweek/cards.ts';
import { FACTIONS, type HalloweekCard } from '../../src/minigames/halloweek/rules.ts';
import type { Catalogue } from './index.ts';
import { people } from './people.ts';
import { text, type Language, type Text } from './text.ts';

/**
 * One signed step per faction, matched by position alone: cardsOf gives moves[0] to FACTIONS[0],
 * moves[1] to FACTIONS[1], and so on. The labels in the tuple are there for the reader. Reordering
 * them, or reordering FACTIONS, still compiles and quietly hands the numbers to the wrong people.
 * A zero is a proper entry and is written out as a change of 0. The type takes any number, but the
 * cards below stay between -4 and 4, so a step of 6 would outweigh everything else in the packs.
 */
type Moves = readonly [tourists: number, locals: number, businesses: number, officials: number];
/**
 * Read by position in cardsOf. Label, speaker and result share one type, so swapping two of them
 * compiles and shows only on the card, for instance as a button that carries the whole punchline.
 * The label is what the player chooses by; speaker and result are put together under result, apart
 * from the label. In goose, the left answer gives “Geese ride free” as the label, 2, 1, -2, -1 as
 * the moves, brandt as the one who speaks, and the remark about the screaming ghosts as what he
 * says.
 */
type Answer = readonly [label: Text, moves: Moves, speaker: Text, result: Text];

/**
 * A card as it is written here, with its languages side by side. The game's own HalloweekCard
 * holds one language and a list of options; cardsOf makes the one from the other. The two sides
 * are named fields instead of a list, so a card with one answer or three does not compile. That
 * matters to the balance script, whose careful player compares exactly two options.
 */
interface Card {
  /**
   * Goes into the written card unchanged and is the same in every language. Nothing checks it for
   * duplicates. At present no id occurs twice, not even across packs, and it is worth keeping so:
   * the id says nothing about the pack it came from, so two equal ones could not be told apart
   * once cards of several packs are mixed.
   */
  readonly id: string;
  /**
   * The situation, before anything is chosen. It shares its name with the imported text helper, so
   * cardsOf takes it out as situation; otherwise the field would hide the helper inside that
   * callback. The key card of the tutorial names both directions in its sentence, so its wording
   * and its two sides have to be changed together, in both languages.
   */
  readonly text: Text;
  /**
   * Becomes options[0]. The position is the only thing that marks it as the left answer once the
   * card has been converted, since the written option carries no side of its own.
   */
  readonly left: Answer;
  /**
   * Becomes options[1]. In the balance script the careful player also lands here when both answers
   * worry him equally, because he goes left only if left is strictly better. Swapping the sides of
   * a card can therefore shift his results a little, even though the numbers on it stay the same.
   */
  readonly right: Answer;
}

/**
 * The constants from here on are speakers that cards share, so a new name for one of them reaches
 * its cards at once. Speakers written inside a card do not have that: the ticket booth is spelled
 * out four times, in goose, ghost_train and twice in mirrors, and must be changed in each place.
 * The constant covers only the speaker's line, too. The situation of last_day mentions the Town
 * Hall in its own words, in both languages, and would keep the old name.
 */
const TOWN_HALL = text('Town Hall', 'Rathaus');
/**
 * Speaks in rolls, clock and candy, which all belong to the base pack. The situation of rolls
 * calls it just “the bakery”, so the name can change without touching that sentence. The signature
 * ties those three together: the same shop picks the higher price, sells the earplugs and runs out
 * of sugar.
 */
const BAKERY = text('Crumb & Daughter', 'Krume & Tochter');
/**
 * One string is enough here, since the name is not translated; the German cards show the English
 * one. It speaks in each of the three packs, so a change to it alters each pack's card document,
 * the tutorial's included.
 */
const GAZETTE = text('Larkmoor Gazette');
/**
 * The German name is feminine while the English one leaves it open. A German line given to this
 * speaker has to agree with that wherever she speaks of herself, though the English next to it
 * gives no hint. She is not one fixed character: the same signature stands under the beach in
 * coaches, the loudspeakers in boo and the ball in dance.
 */
const VISITOR = text('A visitor', 'Eine Besucherin');
/**
 * A door instead of a person: whoever lives there signs with the address. The situation of
 * last_page writes the same address out in both languages, and parade names the street, so moving
 * the neighbour means changing those sentences as well as this constant. In exit both answers are
 * signed with it, which works because the garden in question is the neighbour's whichever way the
 * player decides.
 */
const NEIGHBOUR = text('Ferry Lane 9', 'Fährgasse 9');
/**
 * Used once, for the right answer of coins, where somebody has to know what an old coin is worth.
 * The name is the same in both languages, so it is given only once.
 */
const RECORDS = text('Rezid & Erizo');
/**
 * Taken from the shared cast, so these names are not kept a second time here. A name that people
 * lacks would be undefined at this point and fail only later, when cardsOf reads
 * speaker[language]. Several of them have a voice that new lines should keep in both languages:
 * tobin and finch write without capitals, finch with dashes between his scraps; bram spells out
 * his punctuation; thewell echoes its last words in brackets; bellwether makes sheep puns and ends
 * on exclamation marks.
 */
const { brandt, ilka, tobin, bellwether, corvin, aldous, finch, ottilie, thewell, bram } = people;

/** A player's first evening: how to answer, who the four are, and that nobody must be too happy either. */
const TUTORIAL: readonly Card[] = [
  {
    id: 'key',
    text: text(
      'The Halloweek Festival is yours! It lasts one week; nobody has found the end of it yet. Push this card right to take the key, or left to look innocent.',
      'Das Halloweek Festival gehört dir! Es dauert eine Woche, nur hat noch keiner ihr Ende gefunden. Schieb die Karte nach rechts und nimm den Schlüssel, oder nach links und schau unschuldig.',
    ),
    left: [
      text('Look innocent', 'Unschuldig schauen'),
      [0, 1, 0, -1],
      TOWN_HALL,
      text(
        'We know that look. Everybody who took the key had it. You have the key.',
        'Den Blick kennen wir. So haben alle geschaut, die den Schlüssel genommen haben. Du hast den Schlüssel.',
      ),
    ],
    right: [
      text('Take the key', 'Schlüssel nehmen'),
      [0, -1, 0, 1],
      TOWN_HALL,
      text(
        'It fits no door. It is for holding when somebody asks who is responsible.',
        'Er passt in keine Tür. Man hält ihn in der Hand, wenn jemand fragt, wer hier zuständig ist.',
      ),
    ],
  },
  {
    id: 'four',
    text: text(
      'Four people are at your door: a visitor with a suitcase, a neighbour with a complaint, a baker with a bill, a clerk with a stamp. The dials above show their mood. You own one chair.',
      'Vier Leute stehen vor deiner Tür: eine mit Koffer, einer mit Beschwerde, eine mit Rechnung, einer mit Stempel. Ihre Laune zeigen die vier Ringe oben. Du hast einen Stuhl.',
    ),
    left: [
      text('For the neighbour', 'Für den Nachbarn'),
      [-1, 3, 0, -1],
      NEIGHBOUR,
      text(
        'Oh. I had come to complain that one never gets a chair here.',
        'Oh. Ich wollte mich beschweren, dass man hier nie einen Stuhl kriegt.',
      ),
    ],
    right: [
      text('For the clerk', 'Für den Beamten'),
      [0, -1, -1, 3],
      TOWN_HALL,
      text(
        'This chair was in no list. It is now in three. Our clerk has rarely sat so happily.',
        'Dieser Stuhl stand auf keiner Liste. Jetzt steht er auf drei. So glücklich saß unser Beamter selten.',
      ),
    ],
  },
  {
    id: 'too_many',
    text: text(
      'The visitors like it here. One of them so much that he has moved into your neighbour’s shed. Mind the dials: whoever has had enough leaves, and whoever is too happy takes over.',
      'Den Besuchern gefällt es hier. Einem so gut, dass er beim Nachbarn in den Schuppen gezogen ist. Behalt die Ringe im Auge: Wer genug hat, geht. Und wer zu glücklich ist, übernimmt den Laden.',
    ),
    left: [
      text('Out of the shed', 'Raus aus dem Schuppen'),
      [-2, 2, 0, 0],
      VISITOR,
      text('Five stars for the rake. We shall come back to it.', 'Fünf Sterne für die Harke. Ihretwegen kommen wir wieder.'),
    ],
    right: [
      text('Take him a blanket', 'Decke hinbringen'),
      [2, -2, 1, 0],
      NEIGHBOUR,
      text(
        'He has put up a sign now. “Quiet room, view of rake.” It’s booked until Easter.',
        'Jetzt hängt da ein Schild. „Ruhiges Zimmer mit Harkenblick.“ Ausgebucht bis Ostern.',
      ),
    ],
  },
  {
    id: 'first_lantern',
    text: text(
      'It gets dark. Somebody has to light the first lantern. Everyone has brought matches, and everyone is looking at you.',
      'Es wird dunkel. Jemand muss die erste Laterne anzünden. Alle haben Streichhölzer dabei, und alle sehen dich an.',
    ),
    left: [
      text('Light it yourself', 'Selbst anzünden'),
      [1, -1, 0, 1],
      GAZETTE,
      text(
        'It burns. Nobody cheered, so as not to blow it out.',
        'Sie brennt. Gejubelt hat keiner, sonst wäre sie ausgegangen.',
      ),
    ],
    right: [
      text('Let the children', 'Die Kinder lassen'),
      [0, 2, 0, -2],
      tobin,
      text('took 14 matches and one eyebrow. was worth it', '14 streichhölzer und eine augenbraue. hat sich gelohnt'),
    ],
  },
];

/**
 * The everyday cards, 28 of them. Each answer pleases at least one faction and hurts at least one,
 * so no choice is free; a new card should keep to that. Over both answers of the whole pack the
 * moves add up to 5, 7, 9 and 7, a drift of at most 9 / 56, about 0.16 per random answer. One side
 * alone is lopsided: going left throughout gives -4, 12, -19, 14, and going right gives 9, -5, 28,
 * -7. Check these sums after changing a number, then play the balance script.
 */
const BASE: readonly Card[] = [
  {
    id: 'coaches',
    text: text(
      'Three coaches have arrived for the Larkmoor Beach Party. There is no such thing. Eighty people in swimming trunks are smiling at you.',
      'Drei Reisebusse sind da, wegen der Larkmoorer Strandparty. Die gibt es nicht. Achtzig Leute in Badehose strahlen dich an.',
    ),
    left: [
      text('Send them home', 'Heimschicken'),
      [-3, 2, -1, 1],
      text('The driver', 'Der Busfahrer'),
      text(
        'They want to go home slowly. Past the stalls. With the windows down.',
        'Sie möchten langsam heimfahren. An den Buden entlang. Mit offenem Fenster.',
      ),
    ],
    right: [
      text('Fetch some sand', 'Sand holen'),
      [2, -1, 1, 0],
      VISITOR,
      text(
        'Two barrows of sand, eighty people, fog. The best beach of my life. I had the left corner.',
        'Zwei Schubkarren Sand, achtzig Leute, Nebel. Der schönste Strand meines Lebens. Ich lag links hinten.',
      ),
    ],
  },
  {
    id: 'goose',
    text: text(
      'A goose is queueing for the ghost train. She was there before everybody else, and she knows it.',
      'In der Schlange vor der Geisterbahn steht eine Gans. Sie war vor allen anderen da, und das weiß sie.',
    ),
    left: [
      text('Geese ride free', 'Gänse fahren gratis'),
      [2, 1, -2, -1],
      brandt,
      text(
        'There is no rule against it. She did not scream. The ghosts did.',
        'Es gibt keine Vorschrift dagegen. Sie hat nicht geschrien. Die Geister schon.',
      ),
    ],
    right: [
      text('She pays like all', 'Sie zahlt wie alle'),
      [-1, -3, 1, 1],
      text('The ticket booth', 'Das Kassenhäuschen'),
      text(
        'She had the exact change. Now we ask everybody why they haven’t.',
        'Sie hatte es passend. Jetzt fragen wir jeden, warum er es nicht passend hat.',
      ),
    ],
  },
  {
    id: 'rolls',
    text: text(
      'The bakery would like two prices for its pumpkin rolls: one for people who live here, and one for people who photograph the roll first.',
      'Die Bäckerei möchte zwei Preise für ihre Kürbisbrötchen: einen für Leute von hier und einen für Leute, die ihr Brötchen erst fotografieren.',
    ),
    left: [
      text('One price for all', 'Ein Preis für alle'),
      [1, -1, 0, 1],
      BAKERY,
      text('Fair is fair. We have chosen the higher one.', 'Gerecht ist gerecht. Wir haben den höheren genommen.'),
    ],
    right: [
      text('Two prices', 'Zwei Preise'),
      [-1, 2, 1, -1],
      GAZETTE,
      text(
        'Since noon everyone speaks with a strong local accent. Mostly people from the coaches.',
        'Seit Mittag sprechen alle breitesten Dialekt. Vor allem die aus den Reisebussen.',
      ),
    ],
  },
  {
    id: 'fog_machine',
    text: text(
      'The fog machine is broken. Nobody has noticed so far, because of the fog.',
      'Die Nebelmaschine ist kaputt. Bis jetzt hat es keiner gemerkt. Es ist zu neblig.',
    ),
    left: [
      text('Have it mended', 'Reparieren lassen'),
      [1, -2, 0, 1],
      ilka,
      text(
        'Mended. Nine fifty. It makes weather now. Weather can’t be returned.',
        'Läuft. Neun fünfzig. Sie macht jetzt Wetter. Wetter ist vom Umtausch ausgeschlossen.',
      ),
    ],
    right: [
      text('Say nothing', 'Nichts sagen'),
      [-1, 1, 1, 0],
      bellwether,
      text(
        'Today’s fog is free of charge and 100 % natural! Ewe’re welcome!',
        'Der heutige Nebel ist gratis und zu 100 % aus der Region! Herdzlich gern geschehen!',
      ),
    ],
  },
  {
    id: 'boo',
    text: text(
      'Bellwether offers to announce every fright over the loudspeakers, ten seconds ahead. So that nobody gets one.',
      'Bellwether möchte jeden Schreck zehn Sekunden vorher durchsagen. Damit sich keiner erschreckt.',
    ),
    left: [
      text('No, thank you', 'Nein danke'),
      [2, 1, -1, -2],
      bellwether,
      text('As ewe wish! Then I’ll announce them afterwards!', 'Wie die Herde wünscht! Dann sage ich sie hinterher durch!'),
    ],
    right: [
      text('Safety first', 'Sicher ist sicher'),
      [-1, 0, 1, 3],
      VISITOR,
      text(
        '“BOO in three, two …” We all took each other’s hands. It was dreadful. I know Walter now.',
        '„BUH in drei, zwei …“ Da haben sich alle an den Händen gefasst. Furchtbar. Ich kenne jetzt einen Walter.',
      ),
    ],
  },
  {
    id: 'masks',
    text: text(
      'Sergeant Brandt asks that every mask wear a name tag. He has written his own already: “Not Brandt”.',
      'Sergeant Brandt bittet um Namensschilder an allen Masken. Seins ist schon fertig: „Nicht Brandt“.',
    ),
    left: [
      text('No name tags', 'Keine Schilder'),
      [1, 1, 0, -2],
      brandt,
      text(
        'I accept that. I have since greeted twelve ghosts by name. Nine were right.',
        'Ich nehme das zur Kenntnis. Zwölf Gespenster habe ich seither mit Namen gegrüßt. Neun stimmten.',
      ),
    ],
    right: [
      text('Name tags for all', 'Schilder für alle'),
      [-1, -2, 1, 2],
      NEIGHBOUR,
      text(
        'Four hundred tags that say “Ghost”. And one that says “Not Brandt”. We all said good evening, Sergeant.',
        'Vierhundertmal „Gespenst“ und einmal „Nicht Brandt“. Wir haben alle gesagt: Guten Abend, Herr Sergeant.',
      ),
    ],
  },
  {
    id: 'clock',
    text: text(
      'The church clock now strikes thirteen every midnight. The visitors clap. The street below does not.',
      'Die Kirchturmuhr schlägt um Mitternacht jetzt dreizehn. Die Besucher klatschen. Die Straße darunter nicht.',
    ),
    left: [
      text('Stop the clock', 'Uhr anhalten'),
      [-2, 4, -1, 0],
      text('Church tower', 'Kirchturm'),
      text('Stopped. It is thirteen all day now.', 'Steht. Jetzt ist den ganzen Tag dreizehn.'),
    ],
    right: [
      text('Sell seats', 'Sitzplätze verkaufen'),
      [1, -2, 1, 0],
      BAKERY,
      text(
        'Sold out by midnight. From one o’clock we sell earplugs, to the other side of the street.',
        'Um Mitternacht ausverkauft. Ab eins verkaufen wir Ohrstöpsel, auf der anderen Straßenseite.',
      ),
    ],
  },
  {
    id: 'soup',
    text: text(
      'The soup from stall nine has won first prize. Stall nine sells lamp oil.',
      'Die Suppe von Stand neun hat den ersten Preis gewonnen. Stand neun verkauft Lampenöl.',
    ),
    left: [
      text('Tell the jury', 'Der Jury sagen'),
      [-1, 1, -1, 2],
      text('The jury', 'Die Jury'),
      text('We have each had a second bowl, to be quite sure.', 'Wir haben alle noch einen Teller genommen, um sicherzugehen.'),
    ],
    right: [
      text('Hand out spoons', 'Löffel verteilen'),
      [2, -1, 3, -2],
      text('Stall nine', 'Stand neun'),
      text(
        'Sold out. Nobody is ill. They all find their way home without a torch.',
        'Ausverkauft. Krank ist keiner. Aber alle finden ohne Taschenlampe heim.',
      ),
    ],
  },
  {
    id: 'robot',
    text: text(
      'The robot in the window of Second Signal has begun to wave. The children queue round the corner. Ilka says he is not plugged in.',
      'Der Roboter im Schaufenster von Second Signal winkt neuerdings. Die Kinder stehen bis um die Ecke. Ilka sagt, er ist nicht eingesteckt.',
    ),
    left: [
      text('Draw the curtain', 'Vorhang zu'),
      [-2, 1, -1, 1],
      ilka,
      text('Done. Now he knocks.', 'Ist zu. Jetzt klopft er.'),
    ],
    right: [
      text('Wave back', 'Zurückwinken'),
      [1, -1, 1, -1],
      ilka,
      text(
        'Everybody waves now. I have raised his wage. From nothing to a scarf.',
        'Jetzt winken alle. Ich habe sein Gehalt erhöht. Von nichts auf einen Schal.',
      ),
    ],
  },
  {
    id: 'lost_father',
    text: text(
      'A girl of six reports her father missing: forty years old, with a hat. She would like the search to last until her candy floss is finished.',
      'Eine Sechsjährige meldet ihren Vater als vermisst: vierzig, mit Hut. Die Suche soll bitte so lange dauern, wie die Zuckerwatte reicht.',
    ),
    left: [
      text('Call him at once', 'Sofort ausrufen'),
      [-1, 1, -1, 1],
      text('Lost Property', 'Fundbüro'),
      text(
        'He came running and was crying a little. She gave him the rest of her candy floss.',
        'Er kam angerannt und weinte ein bisschen. Sie hat ihm den Rest Zuckerwatte gegeben.',
      ),
    ],
    right: [
      text('More candy floss', 'Noch eine Zuckerwatte'),
      [1, -1, 2, -2],
      text('Lost Property', 'Fundbüro'),
      text(
        'He was found after two portions: right behind her in the queue, to report her missing.',
        'Nach zwei Portionen war er gefunden: Er stand hinter ihr in der Schlange und wollte sie als vermisst melden.',
      ),
    ],
  },
  {
    id: 'darkness',
    text: text(
      'The county writes: darkness after six o’clock needs a permit. Ours has been running without one for years.',
      'Der Landkreis schreibt: Dunkelheit nach 18 Uhr ist genehmigungspflichtig. Unsere läuft seit Jahren ohne.',
    ),
    left: [
      text('Switch it off', 'Abschalten'),
      [2, -1, -2, 1],
      NEIGHBOUR,
      text(
        'Every lamp in town is on. It’s as bright as noon. The owl has handed in a complaint.',
        'Alle Lampen sind an. Es ist taghell. Die Eule hat Beschwerde eingelegt.',
      ),
    ],
    right: [
      text('Apply for the dark', 'Dunkelheit beantragen'),
      [-1, 1, -1, 2],
      TOWN_HALL,
      text(
        'Granted until sunrise. Please return it as you found it.',
        'Genehmigt bis Sonnenaufgang. Bitte so zurückgeben, wie ihr sie vorgefunden habt.',
      ),
    ],
  },
  {
    id: 'scarecrow',
    text: text(
      'The crows want to judge the scarecrow contest. Nobody, they say, knows more about it.',
      'Die Krähen wollen beim Vogelscheuchen-Wettbewerb in die Jury. Davon versteht keiner mehr, sagen sie.',
    ),
    left: [
      text('People judge', 'Menschen richten'),
      [-1, 1, 0, 2],
      text('The jury', 'Die Jury'),
      text('The crows have accepted our winner. They are sitting on him.', 'Die Krähen haben unseren Sieger anerkannt. Sie sitzen auf ihm.'),
    ],
    right: [
      text('Crows judge', 'Krähen richten'),
      [3, 0, 1, -2],
      GAZETTE,
      text(
        'First prize went to Sergeant Brandt, who had only come to look. He says thank you.',
        'Der erste Preis ging an Sergeant Brandt, der nur kurz zusehen wollte. Er bedankt sich.',
      ),
    ],
  },
  {
    id: 'parade',
    text: text(
      'The parade took a wrong turn and is marching through a kitchen in Ferry Lane, for the third time. The lady of the house has begun to bake for it.',
      'Der Umzug ist falsch abgebogen und marschiert zum dritten Mal durch eine Küche in der Fährgasse. Die Hausherrin hat angefangen, für ihn zu backen.',
    ),
    left: [
      text('Turn it round', 'Umdrehen lassen'),
      [1, -1, -1, 1],
      NEIGHBOUR,
      text(
        'So quiet all at once. I have forty scones here. Do you know another parade?',
        'Auf einmal so still. Ich hab hier vierzig Rosinenbrötchen. Kennst du noch einen Umzug?',
      ),
    ],
    right: [
      text('Keep it so', 'So lassen'),
      [1, 3, -1, -1],
      GAZETTE,
      text(
        'Next year’s route: two kitchens, one bathroom, and an encore on the stairs.',
        'Die Strecke für nächstes Jahr: zwei Küchen, ein Bad und eine Zugabe im Treppenhaus.',
      ),
    ],
  },
  {
    id: 'lagoon',
    text: text(
      'Corvin Thale of the waterworks would love to pay for everything. All he asks is that the lake be called Thale Lagoon for a week. And that you call him Corvin.',
      'Corvin Thale vom Wasserwerk würde liebend gern alles bezahlen. Dafür heißt der See eine Woche lang Thale-Lagune. Und du sagst bitte Corvin zu ihm.',
    ),
    left: [
      text('The lake is the lake', 'See bleibt See'),
      [0, 2, -3, -1],
      corvin,
      text(
        'We love that about you! The basket is from us. So is the lake.',
        'Genau das lieben wir an euch! Der Korb ist von uns. Der See übrigens auch.',
      ),
    ],
    right: [
      text('Hello, Corvin', 'Hallo, Corvin'),
      [1, -2, 3, 1],
      tobin,
      text('the ducks don’t answer to it', 'die enten hören nicht drauf'),
    ],
  },
  {
    id: 'ghost_train',
    text: text(
      'The ghost in the ghost train is off sick. The agency has sent a substitute. He is very good. One can see the wallpaper through him.',
      'Das Gespenst der Geisterbahn ist krank. Die Agentur hat Ersatz geschickt. Er ist sehr gut. Man sieht durch ihn die Tapete.',
    ),
    left: [
      text('Papers, please', 'Papiere, bitte'),
      [-1, 0, -1, 3],
      TOWN_HALL,
      text('All in order. They already were in 1806.', 'Alles in Ordnung. Das war es schon 1806.'),
    ],
    right: [
      text('Good evening!', 'Guten Abend!'),
      [3, 1, 2, -2],
      text('The ticket booth', 'Das Kassenhäuschen'),
      text(
        'He wants no wage. Only that somebody says good evening to him. Now the whole queue does.',
        'Lohn will er keinen. Nur dass ihm jemand guten Abend sagt. Das macht jetzt die ganze Schlange.',
      ),
    ],
  },
  {
    id: 'band',
    text: text(
      'The brass band has practised for a year and can play one piece. It is a Christmas carol.',
      'Die Blaskapelle hat ein Jahr geprobt und kann ein Stück. Es ist ein Weihnachtslied.',
    ),
    left: [
      text('Rather not', 'Lieber nicht'),
      [-1, -1, 1, 1],
      text('Brass band', 'Blaskapelle'),
      text(
        'Then we play the rests. There are sixteen. The tuba came in early.',
        'Dann spielen wir die Pausen. Es sind sechzehn. Die Tuba kam zu früh.',
      ),
    ],
    right: [
      text('Very, very slowly', 'Ganz, ganz langsam'),
      [1, 1, -1, -1],
      text('LKHR 94.4'),
      text(
        'At a quarter of the speed it makes your hair stand on end. Number one here since Tuesday.',
        'Viermal langsamer stellen sich einem die Haare auf. Bei uns seit Dienstag auf Platz eins.',
      ),
    ],
  },
  {
    id: 'last_page',
    text: text(
      'Ferry Lane 9 asks the festival for five minutes of silence. There is one page left in the book.',
      'Fährgasse 9 bittet das Fest um fünf Minuten Ruhe. Im Buch fehlt noch eine Seite.',
    ),
    left: [
      text('Five minutes’ silence', 'Fünf Minuten Ruhe'),
      [-1, 4, -1, 0],
      NEIGHBOUR,
      text(
        'Thank you. She marries the lighthouse keeper. One would have missed it in the noise.',
        'Danke. Sie nimmt den Leuchtturmwärter. Bei dem Lärm hätte man es glatt überhört.',
      ),
    ],
    right: [
      text('Read it to us all', 'Allen vorlesen'),
      [2, -1, 1, 0],
      VISITOR,
      text(
        'Four hundred people wept into their sausages. Tomorrow we want page one.',
        'Vierhundert Leute haben in ihre Bratwurst geweint. Morgen wollen wir Seite eins.',
      ),
    ],
  },
  {
    id: 'hotel',
    text: text(
      'The Pellingham is full: eleven rooms, eleven keys. A family of five stands at the front desk with a tent, admiring the carpet.',
      'Das Pellingham ist voll: elf Zimmer, elf Schlüssel. An der Rezeption steht eine fünfköpfige Familie mit Zelt und bewundert den Teppich.',
    ),
    left: [
      text('No tents indoors', 'Kein Zelt im Haus'),
      [-2, 1, 0, 1],
      aldous,
      text(
        'Quite right. They are camping in the drive. They have rung for breakfast. They will get it.',
        'Richtig so. Sie zelten in der Auffahrt. Sie haben nach Frühstück geläutet. Sie bekommen es.',
      ),
    ],
    right: [
      text('Up in the ballroom', 'Ab in den Ballsaal'),
      [1, -1, 3, -1],
      finch,
      text(
        'tent’s up under the chandelier – they asked for a light by the bed – i mean, they’ve got forty',
        'zelt steht unterm kronleuchter – sie wollten ein nachtlicht – ich mein – sie haben vierzig',
      ),
    ],
  },
  {
    id: 'writer',
    text: text(
      'A famous travel writer wants to praise the town as the last undiscovered place in the country. Two million people read him.',
      'Ein berühmter Reiseschriftsteller will die Stadt als letzten unentdeckten Ort im Land loben. Ihn lesen zwei Millionen.',
    ),
    left: [
      text('Please don’t', 'Bitte nicht'),
      [-2, 3, -3, 0],
      text('The travel writer', 'Der Reiseschriftsteller'),
      text(
        'You have my word. I have written that it’s the village next door. They send you their regards.',
        'Mein Wort drauf. Ich habe geschrieben, es sei das Dorf nebenan. Das Dorf lässt grüßen.',
      ),
    ],
    right: [
      text('Draw him a map', 'Karte zeichnen'),
      [3, -2, 1, -2],
      NEIGHBOUR,
      text(
        'All of them ask me whether we are still undiscovered. I say: from behind, yes.',
        'Alle fragen mich, ob wir noch unentdeckt sind. Ich sage: von hinten schon.',
      ),
    ],
  },
  {
    id: 'apples',
    text: text(
      'Bobbing for apples has brought up a wedding ring. Seven people say that it is theirs. Three of them are not married.',
      'Beim Apfeltauchen ist ein Ehering aufgetaucht. Sieben Leute sagen, es ist ihrer. Drei davon sind nicht verheiratet.',
    ),
    left: [
      text('To the police', 'Zur Polizei'),
      [-1, -2, 0, 4],
      brandt,
      text(
        'The ring is in safe keeping. So was the apple. I had not had lunch.',
        'Der Ring ist sichergestellt. Der Apfel war es auch. Ich hatte nicht zu Mittag gegessen.',
      ),
    ],
    right: [
      text('Throw it back in', 'Wieder reinwerfen'),
      [1, 2, 1, -3],
      text('Apple stall', 'Apfelstand'),
      text(
        'Since then everybody bobs. Two engagements, forty colds. One couple has both.',
        'Seitdem tauchen alle. Zwei Verlobungen, vierzig Schnupfen. Ein Paar hat beides.',
      ),
    ],
  },
  {
    id: 'bridge',
    text: text(
      'Since this morning an old gentleman has been taking a toll on the footbridge. There is no toll. But he writes receipts, and they are beautiful.',
      'Seit heute früh kassiert ein alter Herr am Steg Brückenzoll. Es gibt keinen Brückenzoll. Aber er schreibt Quittungen, und die sind wunderschön.',
    ),
    left: [
      text('Free bridge', 'Freie Brücke'),
      [1, 1, 0, -1],
      text('The old gentleman', 'Der alte Herr'),
      text(
        'As you wish. I shall just stand here and write down who was happy.',
        'Wie Sie möchten. Dann stehe ich hier und schreibe auf, wer sich gefreut hat.',
      ),
    ],
    right: [
      text('Give him a cap', 'Mütze geben'),
      [-2, -1, 0, 4],
      TOWN_HALL,
      text(
        'With the cap it’s official. He has taken more than the dog tax. People cross twice, for the handwriting.',
        'Mit Mütze ist es amtlich. Er bringt mehr ein als die Hundesteuer. Manche gehen zweimal rüber, der Schrift wegen.',
      ),
    ],
  },
  {
    id: 'wheel',
    text: text(
      'The big wheel has stopped, with the whole town council at the very top. By the rules they are enough up there to decide things.',
      'Das Riesenrad steht, und ganz oben sitzt der komplette Stadtrat. Laut Satzung ist er dort beschlussfähig.',
    ),
    left: [
      text('Bring them down', 'Runterholen'),
      [1, -2, -2, 1],
      TOWN_HALL,
      text(
        'Many thanks! We had only just come to the point where we were going to lower the taxes.',
        'Vielen Dank! Wir waren gerade an dem Punkt, wo wir die Steuern senken wollten.',
      ),
    ],
    right: [
      text('Let them vote', 'Abstimmen lassen'),
      [-1, 1, 1, -3],
      ilka,
      text(
        'Four decisions in ten minutes. Down here they take a year. I have lost the key to the wheel.',
        'Vier Beschlüsse in zehn Minuten. Hier unten brauchen sie ein Jahr. Ich finde den Schlüssel vom Rad nicht mehr.',
      ),
    ],
  },
  {
    id: 'cat',
    text: text(
      'A black cat has crossed the festival from left to right. The insurance asks whether she could walk back.',
      'Eine schwarze Katze ist von links nach rechts übers Fest gelaufen. Die Versicherung fragt, ob sie auch zurücklaufen könnte.',
    ),
    left: [
      text('Leave the cat alone', 'Katze in Ruhe lassen'),
      [0, 1, 0, -3],
      text('The insurance', 'Die Versicherung'),
      text(
        'We understand. You are still insured against everything except Friday.',
        'Verstehen wir. Ihr seid weiter gegen alles versichert, außer gegen Freitag.',
      ),
    ],
    right: [
      text('Fetch a herring', 'Hering holen'),
      [-2, -1, 0, 1],
      text('Fish stall', 'Fischbude'),
      text(
        'She walked back. And there. And back. Thirteen herrings. She has a system.',
        'Sie ist zurückgelaufen. Und wieder hin. Und zurück. Dreizehn Heringe. Die Katze hat ein System.',
      ),
    ],
  },
  {
    id: 'candy',
    text: text(
      'The children who ring at the doors have founded a union. They demand whole bars instead of small ones. And Wednesdays.',
      'Die Kinder, die an den Türen klingeln, haben eine Gewerkschaft gegründet. Sie fordern ganze Tafeln statt kleiner. Und den Mittwoch.',
    ),
    left: [
      text('No deal', 'Abgelehnt'),
      [0, -1, -1, 2],
      tobin,
      text('ok. then we sing. all the verses', 'ok. dann singen wir. alle strophen'),
    ],
    right: [
      text('Whole bars', 'Ganze Tafeln'),
      [-2, 1, 2, -1],
      BAKERY,
      text(
        'No sugar left in the whole town. The dentist has sent flowers.',
        'In der ganzen Stadt gibt es keinen Zucker mehr. Der Zahnarzt hat Blumen geschickt.',
      ),
    ],
  },
  {
    id: 'exit',
    text: text(
      'Somebody hung the EXIT sign the wrong way round. 212 people have left the festival since noon, all of them into the same garden.',
      'Jemand hat das Schild AUSGANG verkehrt herum aufgehängt. Seit Mittag haben 212 Leute das Fest verlassen, alle in denselben Garten.',
    ),
    left: [
      text('Turn the sign', 'Schild umdrehen'),
      [-2, 1, 0, 1],
      NEIGHBOUR,
      text(
        'What a pity. They had just finished the hedge and wanted to start on the windows.',
        'Schade. Mit der Hecke waren sie gerade fertig und wollten an die Fenster gehen.',
      ),
    ],
    right: [
      text('Serve tea there', 'Dort Tee ausschenken'),
      [1, -2, 2, -2],
      NEIGHBOUR,
      text(
        'My garden now has an exit of its own. It leads to the festival. Nobody takes it.',
        'Mein Garten hat jetzt einen eigenen Ausgang. Er führt zum Fest. Es geht nur keiner.',
      ),
    ],
  },
  {
    id: 'pumpkin',
    text: text(
      'The county’s largest pumpkin has arrived. It is as big as a garden house. It has a letter box.',
      'Der größte Kürbis im Landkreis ist da. Er ist so groß wie ein Gartenhaus. Er hat einen Briefkasten.',
    ),
    left: [
      text('Make soup', 'Suppe kochen'),
      [2, -2, 2, -1],
      text('From the pumpkin', 'Aus dem Kürbis'),
      text('One moment, please. I only want to get my hat.', 'Einen Moment bitte. Ich hole nur schnell meinen Hut.'),
    ],
    right: [
      text('Give it a number', 'Hausnummer geben'),
      [-2, 1, -1, 3],
      TOWN_HALL,
      text(
        'Market Lane 7a. The tenant has paid for three months ahead, in seeds.',
        'Marktgasse 7a. Der Mieter hat drei Monate im Voraus bezahlt, in Kernen.',
      ),
    ],
  },
  {
    id: 'museum',
    text: text(
      'The Historical Society offers a tour about the great night of 1724. It begins at nine and ends, true to history, at a quarter past four.',
      'Der Geschichtsverein bietet eine Führung zur großen Nacht von 1724 an. Sie beginnt um neun und endet, historisch getreu, um Viertel nach vier.',
    ),
    left: [
      text('The short version', 'Die kurze Fassung'),
      [3, 0, 1, -2],
      text('Historical Society', 'Geschichtsverein'),
      text(
        '“It was dark. Thank you.” Two visitors had to sit down.',
        '„Es war dunkel. Danke.“ Zwei Besucher mussten sich setzen.',
      ),
    ],
    right: [
      text('The whole night', 'Die ganze Nacht'),
      [-1, 1, 0, 2],
      text('Historical Society', 'Geschichtsverein'),
      text(
        'Thirty came and thirty stayed. At two there was a power cut. As in 1724.',
        'Dreißig kamen, dreißig blieben. Um zwei fiel der Strom aus. Genau wie 1724.',
      ),
    ],
  },
  {
    id: 'last_day',
    text: text(
      'By the calendar the festival week was over on Sunday. The Town Hall asks whether you could break it to the festival.',
      'Laut Kalender war die Festwoche am Sonntag vorbei. Das Rathaus fragt, ob du es dem Fest beibringen könntest.',
    ),
    left: [
      text('Tell it gently', 'Schonend beibringen'),
      [-1, -1, -1, 3],
      GAZETTE,
      text(
        'It went quite silent. Then somebody said: “Which Sunday?” And the music went on.',
        'Es wurde ganz still. Dann fragte jemand: „Welcher Sonntag?“ Und die Musik ging weiter.',
      ),
    ],
    right: [
      text('Move Sunday', 'Sonntag verlegen'),
      [1, 1, 2, -2],
      TOWN_HALL,
      text(
        'Sunday is put off until further notice. The vicar is sleeping in for the first time.',
        'Der Sonntag ist bis auf Weiteres verschoben. Der Pfarrer schläft zum ersten Mal aus.',
      ),
    ],
  },
];

/** What comes to the festival when the others have gone home. */
const AFTER_MIDNIGHT: readonly Card[] = [
  {
    id: 'coins',
    text: text(
      'A very polite gentleman pays for his toast with coins from 1931. He is so sorry. He has been meaning to go to the bank.',
      'Ein sehr höflicher Herr bezahlt seinen Toast mit Münzen von 1931. Es ist ihm furchtbar unangenehm. Er wollte längst zur Bank.',
    ),
    left: [
      text('New money only', 'Nur neues Geld'),
      [0, -1, 1, 3],
      text('Toast stall', 'Toastbude'),
      text(
        'He apologised, washed every cup we had, and was gone. We had locked up an hour before.',
        'Er hat sich entschuldigt, alle Tassen gespült und war weg. Abgeschlossen hatten wir eine Stunde vorher.',
      ),
    ],
    right: [
      text('It’s quite all right', 'Stimmt so'),
      [1, 1, 1, -2],
      RECORDS,
      text(
        'One of the coins is worth more than the stall. He has left a tip.',
        'Eine der Münzen ist mehr wert als die Bude. Er hat Trinkgeld dagelassen.',
      ),
    ],
  },
  {
    id: 'well',
    text: text(
      'The Well of Murmurwell asks whether it may come to the festival (festival). It hasn’t been out for three hundred years (years).',
      'Der Brunnen von Murmurwell fragt, ob er zum Fest kommen darf (darf). Er war seit dreihundert Jahren nicht aus (nicht aus).',
    ),
    left: [
      text('Wells stay put', 'Brunnen bleiben, wo sie sind'),
      [0, 1, -1, 1],
      thewell,
      text(
        'I quite understand (stand). I can hear you from here. Could you sing a little lower (lower)?',
        'Das verstehe ich gut (gut). Ich höre euch ja von hier. Könntet ihr etwas tiefer singen (tiefer)?',
      ),
    ],
    right: [
      text('Lower a lantern', 'Laterne runterlassen'),
      [1, 1, 2, -3],
      thewell,
      text(
        'Now it’s lovely down here (here). Somebody has thrown in a sausage (thank you).',
        'Jetzt ist es schön hier unten (schön hier). Jemand hat eine Bratwurst hereingeworfen (danke).',
      ),
    ],
  },
  {
    id: 'moon',
    text: text(
      'The moon stands exactly where the fireworks are to go. It was there first.',
      'Der Mond steht genau da, wo das Feuerwerk hin soll. Er war zuerst da.',
    ),
    left: [
      text('Wait until it moves', 'Warten, bis er geht'),
      [1, -2, 1, 1],
      GAZETTE,
      text(
        'It moved on at half past three. The bangs were enjoyed by everybody who gets up at five.',
        'Um halb vier war er weg. Das Feuerwerk haben alle genossen, die um fünf aufstehen.',
      ),
    ],
    right: [
      text('Aim past it', 'Knapp vorbeizielen'),
      [2, 1, 1, -2],
      GAZETTE,
      text(
        'The moon asks for a correction: it was not past. It has been wearing a small hole since.',
        'Der Mond bittet um eine Richtigstellung: Es war nicht vorbei. Er trägt jetzt ein kleines Loch.',
      ),
    ],
  },
  {
    id: 'dance',
    text: text(
      'Sixty people are dancing at the midnight ball. On the wall there are sixty-one shadows.',
      'Auf dem Mitternachtsball tanzen sechzig Leute. An der Wand tanzen einundsechzig Schatten.',
    ),
    left: [
      text('Count again', 'Noch mal zählen'),
      [-2, 0, -1, 1],
      brandt,
      text(
        'Sixty-one. One of them held still, so that it was easier for me.',
        'Einundsechzig. Einer hat stillgehalten, damit ich es leichter habe.',
      ),
    ],
    right: [
      text('Ask it to dance', 'Auffordern'),
      [3, -1, 1, -3],
      VISITOR,
      text(
        'It leads wonderfully. I only lost sight of it when somebody put the light on.',
        'Er führt wunderbar. Aus den Augen verloren habe ich ihn erst, als jemand Licht gemacht hat.',
      ),
    ],
  },
  {
    id: 'bus',
    text: text(
      'Ten past one. The 412 stops at the festival. It was cancelled in spring. The doors open. It is warm inside.',
      'Zehn nach eins. Am Fest hält die 412. Sie fährt seit dem Frühjahr nicht mehr. Die Türen gehen auf. Drinnen ist es warm.',
    ),
    left: [
      text('Let it drive on', 'Fahren lassen'),
      [-3, 1, 0, 1],
      text('Stop 412', 'Haltestelle 412'),
      text(
        'It waited one more minute, out of courtesy. That minute is now missing in the timetable.',
        'Sie hat noch eine Minute gewartet, aus Höflichkeit. Die Minute fehlt jetzt im Fahrplan.',
      ),
    ],
    right: [
      text('Just one stop', 'Nur eine Station'),
      [2, -1, -2, 0],
      VISITOR,
      text(
        'One stop. We were back before we had got on, all of us sunburnt.',
        'Eine Station. Wir waren zurück, bevor wir eingestiegen sind. Alle mit Sonnenbrand.',
      ),
    ],
  },
  {
    id: 'choir',
    text: text(
      'Out on the lake somebody is singing, in four voices. Our choir stands on the pier, all of it, with closed mouths.',
      'Draußen auf dem See singt jemand, vierstimmig. Unser Chor steht vollzählig auf dem Steg und hat den Mund zu.',
    ),
    left: [
      text('Applaud', 'Klatschen'),
      [1, -2, 1, 0],
      text('The choir', 'Der Chor'),
      text(
        'There was a pause. Then an encore. It came from further down.',
        'Erst war Pause. Dann kam eine Zugabe. Sie kam von weiter unten.',
      ),
    ],
    right: [
      text('Join in', 'Mitsingen'),
      [-2, 2, 0, 0],
      text('The choir', 'Der Chor'),
      text(
        'We took the fifth voice. The altos go down to the pier every night now, and take two cups.',
        'Wir haben die fünfte Stimme genommen. Der Alt geht jetzt jede Nacht zum Steg und nimmt zwei Tassen mit.',
      ),
    ],
  },
  {
    id: 'costume',
    text: text(
      '“hello comma there is a ghost in my ghost costume full stop he was in it first full stop can we both come in question mark”',
      '„hallo komma in meinem gespensterkostüm ist ein gespenst punkt es war vor mir drin punkt dürfen wir beide rein fragezeichen“',
    ),
    left: [
      text('One ghost per sheet', 'Pro Laken ein Geist'),
      [-2, -1, 2, 1],
      bram,
      text('ok comma we take turns full stop right now it’s me comma i think', 'ok komma wir wechseln uns ab punkt gerade bin ich dran komma glaub ich'),
    ],
    right: [
      text('Come in, both of you', 'Kommt beide rein'),
      [1, 2, -1, -1],
      bram,
      text(
        'he says thank you exclamation mark he last had cake in 1806 comma and it was dry',
        'er sagt danke ausrufezeichen er hatte 1806 zuletzt kuchen komma und der war trocken',
      ),
    ],
  },
  {
    id: 'toast',
    text: text(
      'The Pellingham’s kitchen makes toast until four. The guests are happy. Only the flour on the floor shows no footprints.',
      'Die Küche vom Pellingham toastet bis vier. Die Gäste sind zufrieden. Nur im Mehl auf dem Boden ist kein einziger Fußabdruck.',
    ),
    left: [
      text('Close at one', 'Um eins schließen'),
      [-2, 1, -1, 2],
      finch,
      text(
        'shut at one – came back at six – all the washing-up done – i’m not asking',
        'um eins zu – um sechs wieder da – der ganze abwasch gemacht – ich frag nicht',
      ),
    ],
    right: [
      text('More cinnamon', 'Mehr Zimt'),
      [0, -1, 3, -1],
      finch,
      text(
        'cinnamon’s out – nobody eats the crusts – but they all say thank you – it gets so cold when they do',
        'zimt ist alle – die rinde isst keiner – aber alle sagen danke – es wird dann immer so kalt',
      ),
    ],
  },
  {
    id: 'mirrors',
    text: text(
      'A pale gentleman complains about the hall of mirrors. He paid the full price, he says, and there was nobody in it.',
      'Ein blasser Herr beschwert sich über das Spiegelkabinett. Er hat voll bezahlt, und es war keiner drin.',
    ),
    left: [
      text('Money back', 'Geld zurück'),
      [0, 1, -4, 2],
      text('The ticket booth', 'Das Kassenhäuschen'),
      text(
        'He thanked us warmly. In the mirror one saw only the money leave.',
        'Er hat sich herzlich bedankt. Im Spiegel sah man nur das Geld hinausgehen.',
      ),
    ],
    right: [
      text('Bring a friend', 'Freund mitbringen'),
      [0, -1, 3, 0],
      text('The ticket booth', 'Das Kassenhäuschen'),
      text(
        'He has brought nine. It has never been so empty in there, nor so loud.',
        'Er hat neun mitgebracht. So leer war es da drin noch nie. Und noch nie so laut.',
      ),
    ],
  },
  {
    id: 'wishes',
    text: text(
      'Memo from the Office of Wishes: whatever is wished after midnight counts double. There are four hundred people on the pier, with their eyes shut.',
      'Aktennotiz vom Wunschamt: Was nach Mitternacht gewünscht wird, zählt doppelt. Auf dem Steg stehen vierhundert Leute mit geschlossenen Augen.',
    ),
    left: [
      text('No wishing till six', 'Wunschpause bis sechs'),
      [0, -1, -1, 3],
      ottilie,
      text(
        'Very sensible. (I had one ready. It has kept so far.)',
        'Sehr vernünftig. (Ich hatte einen parat. Er hat sich bis jetzt gehalten.)',
      ),
    ],
    right: [
      text('Quick, wish!', 'Schnell, wünschen!'),
      [2, 1, -1, -2],
      ottilie,
      text(
        'One child now has two dogs. One landlord has two tenants in one bath. (The dogs are charming.)',
        'Ein Kind hat jetzt zwei Hunde. Ein Vermieter hat zwei Mieter in einer Badewanne. (Die Hunde sind reizend.)',
      ),
    ],
  },
  {
    id: 'dog_show',
    text: text(
      'First prize at the dog show goes to Harold. The moon is full until Thursday. After that he would like his name kept out of the paper.',
      'Der erste Preis der Hundeschau geht an Harald. Vollmond ist noch bis Donnerstag. Danach möchte er bitte nicht in der Zeitung stehen.',
    ),
    left: [
      text('Dogs only', 'Nur für Hunde'),
      [-1, -1, 0, 1],
      text('Harold’s wife', 'Haralds Frau'),
      text(
        'He took it like a man. Then he buried the vacuum cleaner.',
        'Er hat es getragen wie ein Mann. Dann hat er den Staubsauger vergraben.',
      ),
    ],
    right: [
      text('Print his picture', 'Foto drucken'),
      [2, 1, 1, -2],
      GAZETTE,
      text(
        '“Finest coat in the county.” The whole town congratulates. The postman sends a card.',
        '„Das schönste Fell im Landkreis.“ Die ganze Stadt gratuliert. Der Briefträger schreibt lieber.',
      ),
    ],
  },
  {
    id: 'one_lantern',
    text: text(
      'Closing time. Every lantern is out but one. We have blown, we have asked nicely, we have read it the opening hours.',
      'Feierabend. Alle Laternen sind aus, bis auf eine. Wir haben gepustet, wir haben gebeten, wir haben ihr die Öffnungszeiten vorgelesen.',
    ),
    left: [
      text('A wet blanket', 'Nasse Decke'),
      [-2, -1, 1, 1],
      TOWN_HALL,
      text('Now the blanket shines, too. It looks rather cosy.', 'Jetzt leuchtet auch die Decke. Es ist eigentlich ganz gemütlich.'),
    ],
    right: [
      text('Sit down with it', 'Dazusetzen'),
      [1, 2, -1, -1],
      NEIGHBOUR,
      text(
        'First it was you. Then three of us, then twenty. Nobody said a word. That was the best night of all.',
        'Erst warst nur du da. Dann drei, dann zwanzig. Geredet hat keiner. Das war der schönste Abend von allen.',
      ),
    ],
  },
];

/**
 * The pack as the app knows it, with two differences: the name is held in every language, and the
 * cards come along. Omit is needed because an interface cannot extend another and give a field a
 * type that does not fit the old one. Mind what is added here: writeHalloweek takes out cards and
 * name and copies whatever else it finds on a pack into the published list, so a note meant only
 * for this catalogue would be published with it.
 */
interface Pack extends Omit<HalloweekPack, 'name'> {
  /**
   * Narrowed to one string in writeHalloweek, which puts name[language] in the place of the whole
   * Text. That way a list written for one language does not carry the other's names.
   */
  readonly name: Text;
  /**
   * Kept out of the pack list and written to a document of its own for each pack, so the list
   * stays small however many cards there are. The balance script reads the cards through cardsOf
   * as well, and so plays the same numbers that are published.
   */
  readonly cards: readonly Card[];
}

/**
 * The order counts: the index is written out as o, so tutorial gets 0, base 1 and after_midnight
 * 2, and a pack put in between renumbers those behind it. The id is part of a document's path, so
 * changing it moves the pack's cards to another address. The balance script skips whatever is
 * marked isTutorial and plays the rest, first together with 40 cards, then base with 28 and
 * after_midnight with 12. A new pack without that mark joins the mixture by itself and needs at
 * least six cards to be played alone.
 */
export const PACKS: readonly Pack[] = [
  {
    id: 'tutorial',
    name: text('The first evening', 'Der erste Abend'),
    isTutorial: true,
    icon: 'key',
    color: '#f2b263',
    cards: TUTORIAL,
  },
  { id: 'base', name: text('Larkmoor Hills'), isBase: true, icon: 'fire', color: '#f2b263', cards: BASE },
  {
    id: 'after_midnight',
    name: text('After Midnight', 'Nach Mitternacht'),
    icon: 'moon',
    color: '#b9b0ff',
    cards: AFTER_MIDNIGHT,
  },
];

/**
 * Turns a pack's cards into what the game plays, in one language. Both users go through here:
 * writeHalloweek for each pack and language, and the balance script, which asks for 'EN' although
 * only the numbers matter to it, as the moves do not depend on the language. Each call builds new
 * card objects, and the balance script relies on keeping one such list for a whole round: it
 * recognises recent cards by identity, so calling this again between two days would make every
 * card look new.
 */
export function cardsOf({ cards }: Pack, language: Language): HalloweekCard[] {
  // Pairs moves with FACTIONS by index and wraps each number in an object with a value, the shape
  // the careful player reads. With the factions in the order of the tuple, the left answer of
  // coaches, -3, 2, -1, 1, becomes tourists -3, locals 2, businesses -1, officials 1. A zero stays
  // in as value 0, so each faction has an entry. Should FACTIONS ever grow to five, the fifth
  // would get undefined as its value, since a row holds four numbers; the rows must grow along
  // with it.
  const option = ([label, moves, speaker, result]: Answer) => ({
    text: label[language],
    faction_changes: Object.fromEntries(FACTIONS.map((faction, nth) => [faction, { value: moves[nth] }])),
    result: { text: result[language], speaker: speaker[language] },
  });
  // Left goes first, and readers of options count on that: 0 is left, 1 is right. The cards keep
  // the order in which they are written. For the base pack it hardly matters, as the balance
  // script draws at random, but the tutorial tells its evening in sequence: the key comes first,
  // the second card introduces the dials, the third warns what happens at either end of them, and
  // the lantern is lit when it gets dark.
  return cards.map(({ id, text: situation, left, right }) => ({
    id,
    text: situation[language],
    options: [option(left), option(right)],
  }));
}

/**
 * Gives four documents for each language: the list of packs, and one with cards for each of the
 * three packs. For 'EN' these are halloweek/packs/packs/EN and halloweek/cards/EN/ followed by
 * tutorial, base or after_midnight. Taking cards and name out before the spread keeps the cards
 * from being copied into the list; the name then comes back as a single string. The pack id is the
 * last part of the path, so two packs with the same id would share one key, and the later one
 * would silently replace the cards of the earlier.
 */
export const writeHalloweek: Catalogue = language => ({
  [`halloweek/packs/packs/${language}`]: {
    packs: PACKS.map(({ cards: _cards, name, ...pack }, o) => ({ ...pack, o, name: name[language] })),
  },
  ...Object.fromEntries(
    PACKS.map(pack => [`halloweek/cards/${language}/${pack.id}`, { cards: cardsOf(pack, language) }]),
  ),
});
