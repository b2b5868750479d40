/** Where each glyph lies. Names that the free set lacks get a near one; a few glyphs are our own. */
const OWN = ['jack-o-lantern', 'rabbit-running'];

const NEAR: Readonly<Record<string, string>> = {
  'arrow-back-outline': 'arrow-left',
};

export function iconFile(name: string): string {
  if (OWN.includes(name)) return `/assets/glyphs/${name}.svg`;
  return `/assets/icons/${encodeURIComponent(NEAR[name] ?? name)}.svg`;
}
