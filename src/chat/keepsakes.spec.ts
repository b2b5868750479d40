/*
 * Holds eight things from a chat and compares what reaches the scrapbook. Each call goes through
 * `Keepsakes` and the scrapbook's own builders, and just the final `keep` is replaced by a list.
 * Five entries come out: the link, the player's face and the partner's picture leave none.
 */
import { TestBed } from '@angular/core/testing';
import { ScrapbookService } from '../profile/scrapbook/scrapbook';
import { testBackend } from '../testing/backend';
import { Keepsakes } from './keepsakes';
import { Line } from './lines';

const TOBIN = { i: 'tobin', n: 'Tobin', im: 'tobin.jpg' };
const YOU = { i: 'user', n: 'You' };

it('keeps lines and faces as the chat shows them, and nothing that is no one’s', async () => {
  TestBed.configureTestingModule({ providers: testBackend().providers });
  const scrapbook = TestBed.inject(ScrapbookService);
  const kept: object[] = [];
  // Only `keep` is swapped, so names and picture paths in the entries are built by the real
  // service.
  Object.assign(scrapbook, { keep: async (entry: object) => void kept.push(entry) });
  const keepsakes = TestBed.inject(Keepsakes);
  const line = (more: object) => ({ i: '1', t: 'hi', in: true, c: TOBIN, ...more }) as unknown as Line;

  await keepsakes.keepMessage(line({}), ' hi ');
  await keepsakes.keepMessage(line({ c: YOU, in: false }), 'me too');
  // The redirected line is kept under Ilka, not Tobin. She has no `im`, and her picture is named
  // after her id.
  await keepsakes.keepMessage(line({ frw: true, frwc: { i: 'ilka', n: 'Ilka' } }), 'passed on');
  await keepsakes.keepMessage(line({ lnk: 'https://example.org' }), 'a link');
  await keepsakes.keepFace(line({}));
  await keepsakes.keepFace(line({ c: YOU }));
  await keepsakes.keepFace(line({ c: { i: 'p', n: 'Bea', im: '[partnerpic]' } }));
  await keepsakes.keepChatImage({ imgId: 'kst_boat' });
  expect(kept).toEqual([
    { kind: 'message', text: 'hi', from: 'Tobin', avatar: '/media/contacts/tobin.jpg' },
    { kind: 'message', text: 'me too', from: 'Me', mine: true },
    { kind: 'message', text: 'passed on', from: 'Ilka', avatar: '/media/contacts/ilka.jpg' },
    { kind: 'face', src: '/media/contacts/tobin.jpg', from: 'Tobin' },
    { kind: 'photo', photo: 'kst_boat', src: '/media/images/kst_boat.jpg' },
  ]);
});
