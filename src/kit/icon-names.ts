/** Where each glyph lies. Names that the free set lacks get a near one; a few glyphs are our own. */
const OWN = ['jack-o-lantern', 'rabbit-running', 'shield-check', 'shield-exclamation'];

const NEAR: Readonly<Record<string, string>> = {
  'rabbit-fast': 'rabbit-running',

  books: 'book',
  'lock-keyhole': 'lock',
  megaphone: 'bullhorn',
  sparkles: 'wand-magic-sparkles',
  'trophy-alt': 'trophy',

  'arrow-back-outline': 'arrow-left',
  bonfire: 'fire',
  'book-outline': 'book-open',
  'bookmark-outline': 'bookmark',
  chatbubbles: 'comments',
  checkbox: 'square-check',
  'checkmark-circle': 'circle-check',
  'close-circle-outline': 'circle-xmark',
  'close-outline': 'xmark',
  flashlight: 'lightbulb',
  'git-merge': 'code-merge',
  'git-pull-request': 'code-pull-request',
  'lock-closed': 'lock',
  'musical-notes': 'music',
  notifications: 'bell',
  'person-add': 'user-plus',
  'skull-outline': 'skull',
  'swap-horizontal-outline': 'right-left',
  'terminal-outline': 'terminal',
  'text-outline': 'font',
  'trail-sign': 'signs-post',
};

/** Content may write a name with the set's prefix. */
export function iconFile(name: string): string {
  const plain = name.replace(/^(fa-solid )?fa-/, '');
  const glyph = NEAR[plain] ?? plain;
  return OWN.includes(glyph) ? `/assets/glyphs/${glyph}.svg` : `/assets/icons/${encodeURIComponent(glyph)}.svg`;
}
