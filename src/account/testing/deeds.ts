/** What players of random runs win, pay and write on their phones. */
import { readBook, writeBook } from '../../profile/scrapbook/book-text';
import { gain } from '../../shell/variables/variable-writes';
import { Phone } from './phone';

/** The account pays for a badge once. */
export const claim = ({ varias }: Phone, badge: string, tickets: number) =>
  varias.writeTogether([gain('tickets', tickets, badge), { key: badge, val: true }]);

/** A page of the scrapbook. */
export async function addPage({ varias }: Phone, title: string): Promise<void> {
  const pages = readBook(await varias.getVariable('scrapbook'))!;
  const book = writeBook([...pages, { key: title, title, entries: [] }]);
  await varias.writeTogether([{ key: 'scrapbook', val: book }]);
}

export async function pageTitles({ varias }: Phone): Promise<string[]> {
  return readBook(await varias.getVariable('scrapbook'))!.map(({ title }) => title);
}
