/*
 * Checks, table by table, the pure functions that turn the fields of a line or card into what the
 * chat shows or opens; no page and no service is needed.
 */
import { ContentCard } from '../engine/story-format';
import { prepareContent } from './cards';
import { linkDomain, linkSlug, routeInApp } from './chat-links';

// An address without a path has no slug of its own and falls back to its whole text. Text that is
// no address gets the label from the settings as its domain.
it.each([
  ['https://www.example.org/news/today', 'example.org', 'news/today'],
  ['HTTP://example.org', 'example.org', 'HTTP://example.org'],
  ['https://example.org/', 'example.org', 'https://example.org/'],
  ['Complaints', 'larkmoorhills', 'Complaints'],
  ['', 'larkmoorhills', 'larkmoorhills'],
])('names where a link leads, and what is there: %s', (t, domain, slug) => {
  expect([linkDomain({ t }), linkSlug({ t })]).toEqual([domain, slug]);
});

// `//elsewhere.org` looks like a path but resolves to another host, which is why the origin is
// compared and not the first character.
it.each([
  ['/applets/feed/kst?from=chat', '/applets/feed/kst?from=chat'],
  ['support', '/support'],
  ['//elsewhere.org/support', null],
  ['https://elsewhere.org', null],
  ['javascript:alert(1)', null],
  [undefined, null],
])('opens no route that leads out of the app: %s', (route, opened) => {
  expect(routeInApp(route)).toBe(opened);
});

// Covers each branch of `prepareContent`, with half a pair of pictures counting as none.
it.each<[string, ContentCard, { cover?: string; logo?: string }]>([
  [
    'a route with its own pictures',
    { t: 'routeLink', im: 'cover/a.jpg', lo: 'logos/a.png' },
    { cover: '/media/cover/a.jpg', logo: '/media/logos/a.png' },
  ],
  ['a route without a logo', { t: 'routeLink', im: 'cover/a.jpg', lo: '' }, { cover: '/media/cover/a.jpg', logo: '' }],
  ['an article of the shop', { t: 'immerch', co: 'a', lo: 'a' }, {}],
  [
    'an episode',
    { t: 'showEpisode', co: 'a', lo: 'b' },
    { cover: '/media/cover/fullscreen/a.jpg', logo: '/media/logos_n/b.png' },
  ],
  ['an episode with half of its pictures', { t: 'showEpisode', co: 'a' }, {}],
  [
    'an advertisement',
    { t: 'openAd', ad: true, im: 'https://example.org/a.jpg' },
    { cover: 'https://example.org/a.jpg' },
  ],
])('finds the pictures of a card: %s', (_, card, pictures) => {
  expect(prepareContent(card)).toEqual(pictures);
});
