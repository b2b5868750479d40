/**
 * Chats for screenshots, as the makers write them in `assets/screenshots/`. The file tells how; what fits no form there is
 * passed over.
 */
import { answered, incoming, openDecision, picture, type ScreenshotSnapshot, systemRow, UNKNOWN } from './snapshot';
import { speakerCalled } from './speakers';

/**
 * One chat as written: its lines are not trimmed yet and may be blank, but notes with "#" are
 * already gone.
 */
export interface ScreenshotSection {
  number: number;
  label: string;
  lines: readonly string[];
}

const FILE = 'assets/screenshots/dialog-snippets-screenshots.txt';
/**
 * After the number there must be a dash or nothing: "SCREENSHOT 4 – The lamp" fits, "SCREENSHOT 11
 * wrong" does not.
 */
const HEAD = /^SCREENSHOT\s+(\d+)(?:\s*[—–-]\s*(.*))?$/i;

/**
 * The last load that succeeded. A failed one throws before it is set, so the earlier chats stay.
 */
let known: Map<string, ScreenshotSnapshot> | undefined;
let underWay: Promise<Map<string, ScreenshotSnapshot>> | undefined;

export function loadScreenshotSnapshots(reload: boolean): Promise<Map<string, ScreenshotSnapshot>> {
  if (!reload && known) return Promise.resolve(known);
  if (!reload && underWay) return underWay;
  // The time in the address makes it a new one for the browser's cache.
  const load = read(reload ? `${FILE}?t=${Date.now()}` : FILE).finally(() => {
    // A reload may have taken the place of this load meanwhile; then the newer promise must stay.
    if (underWay === load) underWay = undefined;
  });
  return (underWay = load);
}

async function read(address: string): Promise<Map<string, ScreenshotSnapshot>> {
  const response = await fetch(address);
  if (!response.ok) throw new Error(`${response.status}`);
  const snapshots = sectionsOf(await response.text()).flatMap(section => snapshotFromSection(section) ?? []);
  return (known = new Map(snapshots.map(snapshot => [snapshot.id, snapshot])));
}

export function sectionsOf(text: string): ScreenshotSection[] {
  const sections: (ScreenshotSection & { lines: string[] })[] = [];
  let isInHeader = false;
  for (const line of text.split(/\r?\n/)) {
    const trimmed = line.trim();
    // Each bar switches between header and chat. A header without a fitting title starts no
    // section, so the lines after it still go to the section before.
    if (trimmed.startsWith('====')) isInHeader = !isInHeader;
    else if (isInHeader) {
      const [head, number, label = ''] = HEAD.exec(trimmed) ?? [];
      // "The lamp (for phones)" becomes "The lamp"; a bracket in the middle of a label stays.
      const withoutRemark = label.endsWith(')') ? label.replace(/\(.*$/, '') : label;
      if (head) sections.push({ number: Number(number), label: withoutRemark.trim(), lines: [] });
    } else if (!trimmed.startsWith('#')) sections.at(-1)?.lines.push(line);
  }
  return sections;
}

type Entry =
  | { kind: 'picture' | 'line'; name: string; text: string }
  | { kind: 'system'; text: string }
  | { kind: 'choice'; options: readonly string[] };

export function snapshotFromSection({ number, label, lines }: ScreenshotSection): ScreenshotSnapshot | null {
  const written = lines.map(line => line.trim()).filter(line => line);
  const isStyle = (line: string) => /^style:\s*hack$/i.test(line);
  // Lines of no known form drop out here, before rows are numbered, so the ids have no gaps.
  const entries = written.filter(line => !isStyle(line)).flatMap(line => toEntry(line) ?? []);
  if (!entries.length) return null;
  const id = `screenshot_${number}`;
  // The first spoken line decides the header; pictures and system rows do not count. If its
  // speaker is not known, the header says "Unknown".
  const first = entries.find(({ kind }) => kind === 'line') as { name: string } | undefined;
  const header = (first && speakerCalled(first.name)) ?? { contact: UNKNOWN, chatname: 'Unknown' };
  const hacking = written.some(isStyle);
  return {
    id,
    label: label || `Screenshot ${number}`,
    chatname: hacking ? 'HACKED CHAT' : header.chatname,
    headerContact: header.contact,
    hacking,
    chat: entries.map((entry, n) => toMessage(entry, `${id}_m${n}`, n === entries.length - 1)),
  };
}

function toEntry(line: string): Entry | null {
  const [, painter, file] = /^([^[]+)\s\[([^\]]+)\.jpg\]$/i.exec(line) ?? [];
  if (file) return { kind: 'picture', name: painter.trim(), text: file.trim() };
  const [, choices] = /^player\s+choices:(.*)$/i.exec(line) ?? [];
  // Asked against undefined, since an empty list is still a line of choices: it gives null and
  // does not become something said by "Player choices".
  if (choices !== undefined) {
    const options = choices
      .split('·')
      .map(option => option.trim())
      .filter(option => option);
    return options.length ? { kind: 'choice', options } : null;
  }
  // Splits at the first colon, so the text may hold more of them.
  const [, name, text] = /^([^:]+):\s*(\S.*)$/.exec(line) ?? [];
  if (!text) return null;
  return name.trim().toLowerCase() === 'system' ? { kind: 'system', text } : { kind: 'line', name: name.trim(), text };
}

function toMessage(entry: Entry, id: string, isLast: boolean) {
  if (entry.kind === 'system') return systemRow(id, entry.text);
  // Only a choice at the very end is still open. An earlier one counts as made, with its first
  // option: "Go · Stay" shows "Go".
  if (entry.kind === 'choice') return isLast ? openDecision(id, entry.options) : answered(id, entry.options[0]);
  // A speaker without an entry keeps the written name but gets the contact id "unknown".
  const contact = speakerCalled(entry.name)?.contact ?? { ...UNKNOWN, n: entry.name };
  return (entry.kind === 'picture' ? picture : incoming)(id, contact, entry.text);
}
