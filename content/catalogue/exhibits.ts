/** The museum's society and what it shows. In English alone, as the old documents know no other language. */
import type { ArtifactBlock, Exhibit, ExhibitBlock, LibrarySociety } from '../../src/applets/library/exhibits.ts';
import type { Catalogue } from './index.ts';

/**
 * Goes unchanged into the store document, beside the list of exhibits. Each string in `about` is a
 * paragraph of its own. Its facts are told again in the exhibits, and nothing but care keeps them
 * equal: the two hundred and twelve people who came in 1961 are also in the subtitle of
 * low_larkmoor, on its form and in its bridge ledger, and that exhibit was assembled in 1962, the
 * year in `est`. The curator's name is typed once more in ROOK and in the signatures, so a change
 * of name has to visit all of these places.
 */
const SOCIETY: LibrarySociety = {
  name: 'Larkmoor Hills',
  sub: 'Library & Historical Society',
  est: '1962',
  address: '4 Upper Chapel Steps',
  intro:
    'Everything here was carried up the hill by somebody who had their hands full. Please wipe your feet, and read slowly.',
  hoursLine: 'Tuesday to Saturday, ten until the lamp is lit',
  apptLine: 'The map room by appointment. Bring a jumper.',
  valley: 'The valley is closed until further notice.',
  about: [
    'In the winter of 1961 there were two hundred and twelve new people in town, and about nine hundred boxes. Nobody had a shelf. The vicar lent a hall for a fortnight. We are still in it.',
    'The Society keeps what those boxes held, and what has come in since: newspapers, ledgers, photographs, one hen-house door, and the left shoe of a man who says that he will be back for it.',
    'We do not buy. We do not throw away. We put things beside one another until they begin to talk, and then we write down who interrupted whom.',
  ],
  aboutNote:
    'If you find a mistake, do not rub it out. Write yours beside it, with the date. In fifty years somebody will be very grateful to both of us.',
  curator: 'Constance Rook',
};

/**
 * Spread into an exhibit to fill both curator fields at once, so that name and role cannot come
 * apart. It does not reach the closing block of type curator: `sig` and `role` are typed there
 * again and have to be changed by hand. The bell uses it too, although it has no closing block
 * yet.
 */
const ROOK = { curator: 'Constance Rook', curatorRole: 'Keeper of documents' };
/**
 * Works as ROOK does, for lamp_house and pellingham. The margins in those two are signed with the
 * initials of this curator, inside the text itself. Giving an exhibit to the other curator
 * therefore takes more than swapping the spread: its margins and its closing block speak in the
 * first person and would still have the old voice.
 */
const ADEY = { curator: 'Jem Adey', curatorRole: 'Volunteer, Thursdays' };

/**
 * The order here is the order in the store. Many odd numbers are part of the tales, so do not tidy
 * them one by one. In the well's ledger each wish is granted 54 years after it came, as 1731 and
 * 1785 show, and Mrs Lusk's sea of 1922 is the wish of 1868, when she was seven. The Pellingham
 * serves one breakfast more than it has guests from the 3rd on, and each lantern count is one
 * above the number sold. The cells of a ledger row follow its columns by position, so a new column
 * needs a cell in every row.
 */
const EXHIBITS: readonly Exhibit[] = [
  {
    id: 'low_larkmoor',
    title: 'The Village Under the Water',
    subtitle: 'What two hundred and twelve people took with them, and what they left switched on',
    era: '1958–1961',
    cover: 'kst_low_larkmoor.jpg',
    tone: '#1d3134',
    featured: true,
    assembled: 'Spring 1962, and never finished',
    ...ROOK,
    blocks: [
      {
        type: 'prose',
        dropCap: true,
        text: 'Low Larkmoor had one street, one chapel, one shop and two opinions. It lay so deep in the valley that the sun came at ten and left at three, and people set their clocks by the shadow on the chapel wall. In 1958 a letter came. <em>The Waterworks Board has the pleasure to inform you</em>, it began, and after that nobody in the village used the word pleasure for some time.',
      },
      {
        type: 'artifact',
        kind: 'report',
        tilt: -0.8,
        stamp: 'Approved',
        office: ['Waterworks Board', 'Office for New Lakes', 'Form L-3: Removal of a village'],
        fields: [
          { k: 'Village', v: 'Low Larkmoor' },
          { k: 'Houses', v: '61' },
          { k: 'Inhabitants', v: '212' },
          { k: 'Livelihood', v: 'Mine, hens' },
          { k: 'Old galleries', v: 'To be sealed before filling' },
          { k: 'Sealed by', v: '' },
        ],
        determLabel: 'Level not to be exceeded',
        determination: 'see top copy',
        note: 'The Board sees no reason why anybody should ever wish to.',
        ref: 'LHS 1958/3 · carbon copy, top copy not found',
      },
      {
        type: 'margin',
        tilt: -1.5,
        text: 'One field is empty. I have asked the waterworks about it each January since 1988. They always wish me a happy new year. C. R.',
      },
      { type: 'section', label: 'Three years to pack' },
      {
        type: 'prose',
        text: 'They had until the autumn of 1961. The Board paid for houses by the window and for fruit trees by the arm, and so the winter of 1959 was a good one for carpenters: you can still tell a house of Low Larkmoor in the photographs by its many small panes.',
      },
      {
        type: 'artifact',
        kind: 'photo',
        tilt: 1.6,
        image: 'kst_low_larkmoor.jpg',
        sepia: true,
        caption: 'From the chapel, evening. Somebody is always up.',
        ref: 'LHS P/17 · picture postcard, never sent',
      },
      {
        type: 'prose',
        text: 'Moving a village is done with lists. Here is a page of the one that the schoolmistress, Miss Adela Fenn, kept at the lower bridge. Everything that crossed it went into her book, and so did everything that did not.',
      },
      {
        type: 'artifact',
        kind: 'ledger',
        tilt: 0.6,
        ledgerTitle: 'Lower Bridge, 5 October 1961',
        columns: ['Time', 'House', 'Carried', 'Remarks'],
        rows: [
          { cells: ['06:10', '12', '1 clock, 9 hens', 'hens counted'] },
          { cells: ['07:40', '31', '1 piano', 'in two goes'] },
          { cells: ['09:05', '8', 'door, 1', 'why'], hand: true },
          { cells: ['11:30', 'Chapel', '14 pews, 0 bells', 'too heavy'], flagged: true },
          { cells: ['15:00', '44', '1 kettle, hot', 'they would'], hand: true },
          { cells: ['16:20', 'all', '212 persons', 'correct'], flagged: true },
        ],
        ref: 'LHS 1961/40 · exercise book, squared',
      },
      {
        type: 'margin',
        tilt: 1.2,
        text: 'House 8 took its front door so as to have something to close behind them.',
      },
      { type: 'section', label: 'The day itself' },
      {
        type: 'artifact',
        kind: 'newspaper',
        tilt: -0.5,
        masthead: 'The Larkmoor Ledger',
        dateline: 'Friday, 6 October 1961 · No. 3,118 · Price 3d.',
        headline: 'Valley closed at midnight',
        subhead: 'Minister turns wheel; wheel turned back and turned again for photographers',
        body: 'The Minister called it a lake before there was any water in it. At four o’clock the last cart came up the hill, and the band played what it had learnt.\nThe villagers were given soup, blankets and a street on the upper slope which is to be called New Street. They asked whether it might be called something else. A committee has been formed.\nOf the 61 houses, 60 lay dark by evening. A spokesman of the Board said that a lamp had evidently been forgotten, that it stood in the way of nobody, and that it would go out by itself.',
        cont: 'Continued on page 3, beside the fish prices',
        ref: 'LHS N/1961 · bound volume, water stain from another occasion',
      },
      {
        type: 'prose',
        text: 'The water took one night to reach the chapel step and a winter to reach the weathercock. On still evenings that year, the fishermen said, one could look down and read the shop sign. It said <em>Back soon</em>.',
      },
      {
        type: 'artifact',
        kind: 'letter',
        tilt: 1,
        text: 'Dear Board,\nthank you for the money for nine windows.\nPlease note that there were ten. The tenth looked out on the plum tree and I should like to be paid for that one in plums.\nI can wait.',
        sign: 'Mrs E. Tarrant, formerly No. 27',
        ref: 'LHS 1962/2 · marked “no reply needed”',
      },
      {
        type: 'curator',
        paras: [
          'People ask me whether the village is still there. It is not a question for a historian. A thing that stands where it stood, with its doors shut and its numbers on, seems to me to be there in the usual way. It is we who have moved.',
          'I was four. I crossed the lower bridge on top of a mattress and was entered as “1 child, awake”.',
        ],
        sig: 'Constance Rook',
        role: 'Keeper of documents',
        thanks: 'With thanks to the family Tarrant, who are still waiting.',
      },
    ],
  },
  {
    id: 'lamp_house',
    title: 'The Keeper’s Cupboard',
    subtitle: 'Oil, tea and eighty-three years of punctuality on the ridge',
    era: '1904–1987',
    cover: 'kst_lamp_lit.jpg',
    tone: '#20333a',
    assembled: 'When the electricity meter stopped',
    ...ADEY,
    blocks: [
      {
        type: 'prose',
        dropCap: true,
        text: 'In 1987 the county switched off the lamp-house that everyone calls the Kestrine, and sent two men to empty it. They came back with a single cupboard. The keeper had told them that the rest was in use. This is what was in the cupboard.',
      },
      {
        type: 'artifact',
        kind: 'photo',
        tilt: -1.4,
        image: 'kst_lamp_lit.jpg',
        sepia: true,
        caption: 'The Kestrine, by a Sunday painter with a camera',
        ref: 'LHS P/88',
      },
      { type: 'section', label: 'On the door, inside' },
      {
        type: 'artifact',
        kind: 'report',
        tilt: 0.7,
        office: ['Parish of Larkmoor', 'Lamp Rules', 'In force from 1 May 1904'],
        fields: [
          { k: '§ 1', v: 'The lamp is lit at dusk, and by somebody.' },
          { k: '§ 4', v: 'The keeper may have a dog. The dog may not have the lamp.' },
          { k: '§ 7', v: 'What the lamp says is official.' },
          { k: '§ 8', v: 'Nobody need agree with it.' },
          { k: '§ 11', v: 'Tea is a matter for the keeper.' },
        ],
        determLabel: 'These rules end',
        determination: 'when somebody ends them',
        ref: 'LHS 1904/1 · printed, one corner used as a bookmark',
      },
      {
        type: 'margin',
        tilt: -1,
        text: 'Nobody has. J. A.',
      },
      {
        type: 'prose',
        text: 'Every night has a line in the logbooks. The keeper kept the books themselves (“in use”), but the cupboard held one loose sheet which had been wedged under a leg to stop it wobbling. It is from the early days. The columns are the same on every page, I am told: the wind, and then two that I take to be about visitors.',
      },
      {
        type: 'artifact',
        kind: 'ledger',
        tilt: -0.6,
        ledgerTitle: 'March 1911',
        columns: ['Night', 'Wind', 'Asked', 'Answered'],
        rows: [
          { cells: ['Mon 6', 'W, light', '58', '58'], hand: true },
          { cells: ['Tue 7', 'W', '58', '58'], hand: true },
          { cells: ['Wed 8', 'none', '57', '–'], flagged: true },
          { cells: ['Wed 8', 'none', '58', '58'], hand: true },
          { cells: ['Thu 9', 'N, snow', '58', '58'], hand: true },
          { cells: ['Sun 12', 'N', '0', '0'], hand: true },
        ],
        ref: 'LHS 1911/6 · one sheet, dented by a cupboard',
      },
      {
        type: 'margin',
        tilt: 1.4,
        text: 'Fifty-eight visitors every weekday, none on Sundays, and somebody was late on the Wednesday? That is a lot of cake for one keeper. J. A.',
      },
      { type: 'section', label: 'Second shelf' },
      {
        type: 'prose',
        text: 'Seven tins of tea, six of them empty and labelled “empty”. A whistle. A pair of mittens on a string, child’s size. And a bundle of letters, all of them to the same grocer, of which we show the friendliest.',
      },
      {
        type: 'artifact',
        kind: 'letter',
        tilt: -0.9,
        text: 'Dear Mr Pask,\nthe lamp oil was good. The tea was lamp oil.\nIf it happens again I shall say so at night, to the whole valley, in flashes, with your name.\nThe ginger biscuits were excellent.',
        sign: 'The Kestrine',
        ref: 'LHS 1923/15 · grocer’s copy, framed by the grocer',
      },
      {
        type: 'curator',
        title: 'From the volunteer',
        paras: [
          'I am seventeen and do Thursdays. Mrs Rook said I could hang this one by myself if I did not draw conclusions. So I have only drawn the cupboard, to scale, and it is on the back of the door.',
          'If anybody works out the two columns, I am here from four. I bring the cake.',
        ],
        sig: 'Jem Adey',
        role: 'Volunteer, Thursdays',
        thanks: 'Thanks to a lady who came down the hill to look at it, said “hm”, and straightened a label.',
      },
    ],
  },
  {
    id: 'well',
    title: 'Received With Thanks',
    subtitle: 'Three centuries at the Office of Wishes',
    era: '1724–today',
    cover: 'shb_wish.jpg',
    tone: '#2c331f',
    assembled: 'In triplicate',
    ...ROOK,
    blocks: [
      {
        type: 'prose',
        dropCap: true,
        text: 'Other towns have wells into which one throws a coin and hopes. Murmurwell has regulations. Since 1724 a wish has been a document: it is dated, it is numbered, and it is answered, as the brass plate beside the door has always said, <em>within three working days</em>.',
      },
      {
        type: 'artifact',
        kind: 'photo',
        tilt: 1.3,
        image: 'shb_office.jpg',
        sepia: true,
        caption: 'The Office. The stool is for the official.',
        ref: 'MUR P/2 · on loan, please dust',
      },
      {
        type: 'artifact',
        kind: 'report',
        tilt: -0.7,
        stamp: 'Specimen',
        office: ['Office of Wishes', 'Form W-1', 'One wish for each form'],
        fields: [
          { k: 'Name', v: 'Specimen, A.' },
          { k: 'Wishes for', v: 'a horse' },
          { k: 'Instead of', v: 'a brother' },
          { k: 'Size', v: 'of the horse: any' },
          { k: 'Anything else', v: 'he may keep the bicycle' },
        ],
        determLabel: 'Decision',
        determination: 'Return to sender',
        note: 'Wishes about persons need the person’s consent. Brothers are persons (see circular 9).',
        ref: 'MUR W-1 · printer’s proof',
      },
      { type: 'section', label: 'The long ledger' },
      {
        type: 'prose',
        text: 'The Office has been called slow. It is a slander, and it hurts. We were allowed to copy a page of the great ledger, in which the clerks have entered every wish with the day on which it came and the day on which it was granted. I have chosen the ones with happy ends.',
      },
      {
        type: 'artifact',
        kind: 'ledger',
        tilt: 0.5,
        ledgerTitle: 'Granted, on time',
        columns: ['Received', 'Wish', 'Granted'],
        rows: [
          { cells: ['1731', 'rain', '1785'], hand: true },
          { cells: ['1790', 'that it stop', '1844'], hand: true },
          { cells: ['1802', 'a tall husband', '1856'], hand: true },
          { cells: ['1856', 'a shorter one', '1910'], hand: true },
          { cells: ['1868', 'to see the sea', '1922'], hand: true },
          { cells: ['1899', 'one more summer', '1953'], flagged: true, hand: true },
        ],
        ref: 'MUR L/1 · copied by hand, twice, as somebody sneezed',
      },
      {
        type: 'margin',
        tilt: -1.3,
        text: '“On time” is underlined in the original. In three different inks.',
      },
      {
        type: 'artifact',
        kind: 'newspaper',
        tilt: 0.8,
        masthead: 'Murmurwell Messenger',
        dateline: '2 June 1922 · Weather: see window',
        headline: 'Widow, 61, finds sea in garden',
        subhead: '“I had rather stopped expecting it,” says Mrs Lusk',
        body: 'It is not a large sea, but there is a tide. Mrs Lusk noticed it on Tuesday when she went to cut chives.\nShe had asked for something of the kind as a girl. “I meant a holiday,” she told this newspaper, “but one does not like to complain.”\nThe Office of Wishes said that it had acted within the prescribed time and that chives do well with salt.',
        ref: 'MUR N/1922 · smells faintly of salt',
      },
      {
        type: 'artifact',
        kind: 'letter',
        tilt: -1.2,
        text: 'Dear Well,\nI do not want anything.\nI only thought nobody ever writes to you without wanting something.\nIt was nice weather here.',
        sign: 'Tilda, 7',
        ref: 'MUR W-0 · no such form; filed by itself',
      },
      {
        type: 'curator',
        paras: [
          'Officials are laughed at because they write things down. I have spent my life among people who did not, and I know which of them I can still talk to.',
          'The last letter has no stamp of receipt. But it has been unfolded and folded again so often that it is coming apart along the creases, and there is no reader’s slip for it. I have stopped wondering about the damp.',
        ],
        sig: 'Constance Rook',
        role: 'Keeper of documents',
        thanks: 'With thanks to the head of the Office, who lent the ledger on the condition that we return it in three working days.',
      },
    ],
  },
  {
    id: 'pellingham',
    title: 'Breakfast at the Pellingham',
    subtitle: 'An hotel, told by its toast',
    era: '1926–1934',
    cover: 'hu1_corridor.jpg',
    tone: '#33222f',
    assembled: 'After breakfast',
    ...ADEY,
    blocks: [
      {
        type: 'prose',
        dropCap: true,
        text: 'When the Pellingham Hotel changed its boiler, a wall had to go, and behind it somebody had stored the kitchen books. They are not exciting books. They say who had what, and whether it was eaten. I read all of them, because nobody had told me that one does not.',
      },
      {
        type: 'artifact',
        kind: 'newspaper',
        tilt: 0.6,
        masthead: 'The Larkmoor Ledger',
        dateline: 'Saturday, 1 May 1926 · Price 1d.',
        headline: 'Pellingham opens its doors',
        subhead: 'All eleven of them',
        body: 'With eleven bedrooms, a lift and an owner who looks one in the eye, the town has at last an hotel in which one may be snowed in with pleasure.\nThe architect, who had drawn twelve, said that he must have miscounted. He then went for a walk round the building and has asked us not to print what he said afterwards.',
        ref: 'LHS N/1926',
      },
      { type: 'section', label: 'The kitchen book' },
      {
        type: 'artifact',
        kind: 'ledger',
        tilt: -0.7,
        ledgerTitle: 'November 1931, full house',
        columns: ['Day', 'Guests', 'Breakfasts', 'Sent back'],
        rows: [
          { cells: ['2nd', '11', '11', '1 egg'], hand: true },
          { cells: ['3rd', '11', '12', 'nothing'], hand: true },
          { cells: ['4th', '11', '12', '2 kippers'], hand: true },
          { cells: ['5th', '11', '12', 'a thank-you note'], hand: true },
          { cells: ['6th', '9', '10', 'nothing'], hand: true },
          { cells: ['7th', '0', '1', 'nothing'], flagged: true },
        ],
        ref: 'LHS 1931/9 · butter',
      },
      {
        type: 'margin',
        tilt: 1.3,
        text: 'Closed for the winter on the 7th. Somebody still had toast. The cook, I suppose. J. A.',
      },
      {
        type: 'artifact',
        kind: 'photo',
        tilt: 1.5,
        image: 'hu1_corridor.jpg',
        sepia: true,
        caption: 'Top floor. The photographer had been told to count the doors.',
        ref: 'LHS P/31 · he did not come back for his tripod',
      },
      {
        type: 'artifact',
        kind: 'letter',
        tilt: -1,
        text: 'To the kitchen:\nPlease do not trouble about the crusts.\nI am perfectly all right with crusts.\nI should hate to be a bother.',
        sign: 'a guest',
        ref: 'LHS 1931/10 · on the back of a price list for blankets',
      },
      {
        type: 'curator',
        title: 'From the volunteer',
        paras: [
          'Mrs Rook says that an archive is a place where people who were too polite to say something get another chance. I think she meant it generally.',
          'The hotel still exists. I asked them how many rooms they have. The lady said “enough” and put the telephone down very gently.',
        ],
        sig: 'Jem Adey',
        role: 'Volunteer, Thursdays',
      },
    ],
  },
  {
    id: 'lantern_night',
    title: 'Paper, Wire, Candle',
    subtitle: 'How a town learnt to say goodnight to a valley',
    era: '1962–today',
    cover: 'kst_lanterns.jpg',
    tone: '#2a2a36',
    assembled: 'Each 4 October, in a hurry',
    ...ROOK,
    blocks: [
      {
        type: 'prose',
        dropCap: true,
        text: 'Every 5 October the town goes down to the pier and puts lights on the water. Visitors think that it is very old. It is exactly as old as the lake, less one year, and it began with a telling-off.',
      },
      {
        type: 'artifact',
        kind: 'newspaper',
        tilt: -0.7,
        masthead: 'The Larkmoor Ledger',
        dateline: 'Saturday, 6 October 1962 · Price 3d.',
        headline: 'Children put fire on reservoir',
        subhead: 'Board speaks of “unauthorised lanterns”',
        body: 'Some thirty children of New Street were found on the pier last night with jam jars, string and a number of candles that the vicar is now missing.\nAsked what they were doing, a girl of five replied that it was dark down there.\nThe Board’s inspector confiscated the lanterns. Witnesses say that he then stood on the pier with them for some time, and put them back in.',
        ref: 'LHS N/1962',
      },
      {
        type: 'artifact',
        kind: 'photo',
        tilt: -1.5,
        image: 'kst_lanterns.jpg',
        caption: 'There are always a few more than were put in.',
        ref: 'LHS P/140',
      },
      { type: 'section', label: 'The count' },
      {
        type: 'prose',
        text: 'Since 1963 the Society has kept the count. It is done from the pier at nine, by two people who are not speaking to one another until both have written their number down.',
      },
      {
        type: 'artifact',
        kind: 'ledger',
        tilt: 0.7,
        ledgerTitle: 'Lanterns, 5 October',
        columns: ['Year', 'Sold', 'Counted', 'Weather'],
        rows: [
          { cells: ['1963', '212', '213', 'dry'], hand: true },
          { cells: ['1974', '340', '341', 'dry'], hand: true },
          { cells: ['1987', '405', '406', 'dry, dark'], hand: true },
          { cells: ['2002', '388', '389', 'dry'], hand: true },
          { cells: ['2019', '512', '513', 'forecast: rain'], flagged: true },
        ],
        ref: 'LHS LN/1 · two pencils, one on each side of the table',
      },
      {
        type: 'margin',
        tilt: -1.2,
        text: 'It has never rained on Lantern Night. The weather service has asked us not to mention it.',
      },
      {
        type: 'artifact',
        kind: 'letter',
        tilt: 1,
        text: 'How to make one:\n1 sheet of kitchen paper, 4 of wire, 1 stub.\nFold it as you would a letter. Do not write on it.\nIf you have written on it, never mind.\nLet go before you have finished the sentence.',
        sign: 'New Street School, 1968',
        ref: 'LHS LN/7 · stencil, purple',
      },
      {
        type: 'curator',
        paras: [
          'I was the girl of five. I have been asked ever since what I meant. I meant that it was dark down there.',
        ],
        sig: 'Constance Rook',
        role: 'Keeper of documents',
        thanks: 'With thanks to the late Inspector Hallam, for the string.',
      },
    ],
  },
  {
    id: 'bell',
    title: 'The Bell',
    subtitle: 'Cast 1788, too heavy 1961',
    era: '1788–',
    tone: '#26312f',
    soon: true,
    soonNote: 'When the lake allows',
    ...ROOK,
  },
];

/**
 * Divides the count from wordsIn to give the minutes shown for an exhibit. A smaller number makes
 * every exhibit look longer. With 190, a count of 950 gives 5 minutes and one of 1045 gives 5.5,
 * which is rounded up to 6. The minutes are worked out anew whenever the catalogue is written, so
 * editing a text needs no number to be corrected by hand.
 */
const WORDS_PER_MINUTE = 190;

/** Everything in a block that is read. */
function wordsIn(value: unknown): number {
  // Any run of white space parts two words, line breaks included, so the paragraphs of a letter
  // are counted correctly across their breaks. The filter is needed because splitting leaves empty
  // pieces at the ends: a text with a space before and after two words splits into four pieces, of
  // which two are words, and an empty text would otherwise count as one. Marks that stand alone
  // count as words, while tags do not add any when they touch their word: the shop sign in its em
  // tags is still two.
  if (typeof value === 'string') return value.split(/\s+/).filter(Boolean).length;
  // Walks down through objects and arrays alike, since Object.values gives the elements of an
  // array too. The ledger row of 06:10 gives 1 for the time, 1 for the house, 4 for the clock and
  // hens and 2 for the remark, so 8. Numbers and booleans such as `tilt` and `hand` give 0. The
  // test for a value comes before typeof because null also has the type object, and Object.values
  // would throw on it. Names of fields are not counted, but every string value is, so block types,
  // file names and references add a little to the total.
  return value && typeof value === 'object' ? Object.values(value).reduce((sum, part) => sum + wordsIn(part), 0) : 0;
}

/**
 * Decides what counts as a document: reports, photos, ledgers, newspapers and letters, which all
 * share the type artifact and differ in `kind`. Prose, margins, section labels and the curator's
 * closing words do not count. A new kind of artifact is thus included without a change here, while
 * a new block type is not. The compiler does not check that the test fits the promised type, so
 * the two have to be kept in step by hand.
 */
const isArtifact = (block: ExhibitBlock): block is ArtifactBlock => block.type === 'artifact';

/**
 * Ignores the language, so every language gets the same documents. It works in two steps: first a
 * summary of each exhibit for the store, then a full document for each one that has blocks. The
 * second step builds on the summaries, so both places show the same figures. With the present list
 * the store names six exhibits and five documents follow, as the bell has nothing to open yet.
 */
export const writeExhibits: Catalogue = () => {
  // Taking the blocks out keeps the long texts out of the store, which holds just what a list
  // needs. The figures have to be worked out here, while the blocks are still at hand. An exhibit
  // without blocks passes through with neither docCount nor minutes, so a reader of the store must
  // expect both to be absent. Math.max lifts very short exhibits to one minute: 60 words would
  // round to 0. An empty list of blocks still counts as present and would give 0 documents and 1
  // minute.
  const exhibits = EXHIBITS.map(({ blocks, ...about }) =>
    blocks
      ? {
          ...about,
          docCount: blocks.filter(isArtifact).length,
          minutes: Math.max(1, Math.round(wordsIn(blocks) / WORDS_PER_MINUTE)),
        }
      : about,
  );
  // Starts from the summaries rather than from EXHIBITS, so that docCount and minutes come along
  // without being worked out twice. The id is taken out because the path needs it, and it is put
  // back into the document below. flatMap lets an exhibit yield either one file or none, which a
  // plain map could not do without leaving gaps to be removed afterwards.
  const files = exhibits.flatMap(({ id, ...about }, n) => {
    // The summaries have lost their blocks, so these are fetched from the source by position. That
    // works because the step above yields exactly one summary for each exhibit, in the same order.
    // If somebody sorts or filters the summaries in between, position n would point to another
    // exhibit, and its text would be filed under the wrong id without any error. In that case look
    // the blocks up by id instead.
    const { blocks } = EXHIBITS[n];
    // The double brackets matter: flatMap removes one level, and the pair of path and document has
    // to survive it for Object.fromEntries. With a single pair of brackets the path and the
    // document would become two separate entries. `as const` makes the compiler see a pair instead
    // of a list of mixed values. For low_larkmoor the path ends in its id, and the document holds
    // the summary with its 5 documents, followed by all 14 blocks. As the id makes the path, two
    // exhibits with one id would leave a single file.
    return blocks ? [[`library/exhibits/exhibits/${id}`, { id, ...about, blocks }] as const] : [];
  });
  // The store lists exhibits without a file of their own as well, so an entry there does not prove
  // that a document exists under its id. The bell shows the difference: it is announced through
  // `soon` and `soonNote`, and no path is written for it. Once it gets blocks, its file, docCount
  // and minutes appear by themselves, but `soon` stays until somebody removes it from the list.
  return { 'library/store': { society: SOCIETY, exhibits }, ...Object.fromEntries(files) };
};
