/** Nobody compiles the phones' projects here, so this reads what can be read of them. */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { LANGUAGES } from '../../localization/languages';
import { SETTINGS } from '../settings';

const APP = 'ios/App/App';
const MANIFEST = 'android/app/src/main/AndroidManifest.xml';

/**
 * Paths count from the folder in which the tests are started, so that must be the one with
 * package.json.
 */
const text = (file: string) => readFileSync(file, 'utf8');
const parse = (file: string) => new DOMParser().parseFromString(text(file), 'application/xml');
const { version, dependencies } = JSON.parse(text('package.json')) as {
  version: string;
  dependencies: Record<string, string>;
};

/**
 * Answers paths that begin with the folder, while both patterns look only at the part below it. A
 * file with "public" or "build" anywhere in that part is left out.
 */
const filesIn = (folder: string, ending: RegExp) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter(name => ending.test(name) && !/public|build|config\.xml/.test(name))
    .map(name => join(folder, name));

// A DOM parser does not throw on broken XML but puts a parsererror element into the document, so
// its absence is what counts.
it.each([
  ...filesIn('android/app/src/main', /\.xml$/),
  ...filesIn(APP, /\.(plist|xcprivacy|entitlements|storyboard)$/),
])('%s can be read', file => expect(parse(file).querySelector('parsererror')).toBeNull());

it('bears the names and addresses of the settings', () => {
  const host = new URL(SETTINGS.appAddress).host;
  const strings = Object.fromEntries(
    [...parse('android/app/src/main/res/values/strings.xml').querySelectorAll('string')].map(string => [
      string.getAttribute('name'),
      string.textContent,
    ]),
  );
  expect(strings).toMatchObject({ package_name: SETTINGS.playStoreId, web_host: host });
  expect(text('android/app/build.gradle')).toContain(`applicationId "${SETTINGS.playStoreId}"`);
  expect(text('android/app/build.gradle')).toContain(`versionName "${version}"`);
  const project = text('ios/App/App.xcodeproj/project.pbxproj');
  expect(project).toContain(`PRODUCT_BUNDLE_IDENTIFIER = ${SETTINGS.playStoreId};`);
  expect(project).toContain(`MARKETING_VERSION = ${version};`);
  expect(text(`${APP}/App.entitlements`)).toContain(`<string>applinks:${host}</string>`);
});

it('knows every plug-in of the app', () => {
  // A dependency counts as a plug-in when its own package.json has a capacitor entry, so the
  // packages must be installed.
  const plugins = Object.keys(dependencies).filter(
    name => 'capacitor' in JSON.parse(text(`node_modules/${name}/package.json`)),
  );
  const gradle = text('android/capacitor.settings.gradle');
  const swift = text('ios/App/CapApp-SPM/Package.swift');
  // Guards against an empty list, with which the loop below would pass without checking anything.
  expect(plugins).toContain('@capacitor/app');
  for (const name of plugins) {
    if (existsSync(`node_modules/${name}/android`)) expect(gradle).toContain(`node_modules/${name}/android'`);
    expect(swift).toContain(`node_modules/${name}"`);
  }
});

it('finds each picture that it names', () => {
  // A Contents.json right in the catalogue is passed over, as it belongs to no set. Each entry
  // that is read must name a file, since join throws on undefined.
  for (const list of filesIn(`${APP}/Assets.xcassets`, /set\/Contents\.json$/))
    for (const { filename } of JSON.parse(text(list)).images)
      expect(existsSync(join(dirname(list), filename))).toBe(true);
  const named = `${text(MANIFEST)}${text('android/app/src/main/res/mipmap-anydpi-v26/ic_launcher.xml')}`;
  const pictures = filesIn('android/app/src/main/res', /\.(png|webp|xml)$/);
  // The slash and the dot make the whole file name count. One folder that has the picture is
  // enough.
  for (const [, name] of named.matchAll(/@mipmap\/(\w+)/g))
    expect(pictures.some(file => file.includes(`/${name}.`))).toBe(true);
});

it('opens the links for which the web site names the app', () => {
  const manifest = parse(MANIFEST).querySelector('intent-filter[*|autoVerify]')!;
  const paths = [...manifest.querySelectorAll('data')].flatMap(({ attributes }) =>
    [...attributes].flatMap(({ localName, value }) =>
      localName === 'path' ? [value] : localName === 'pathPrefix' ? [`${value}*`] : [],
    ),
  );
  const [{ target }] = JSON.parse(text('src/well-known/assetlinks.json'));
  const [{ appIDs, components }] = JSON.parse(text('src/well-known/apple-app-site-association')).applinks.details;
  // Both sides are sorted, so their order is free, but a path that is missing or doubled on one
  // side fails.
  expect(components.map((component: Record<string, unknown>) => component['/']).sort()).toEqual(paths.sort());
  expect(target.package_name).toBe(SETTINGS.playStoreId);
  expect(appIDs[0]).toMatch(new RegExp(`\\.${SETTINGS.playStoreId}$`));
});

it('speaks all languages of the game', () => {
  // The reasons come from Info.plist itself, so a new one there needs its text in each language.
  const reasons = text(`${APP}/Info.plist`).match(/NS\w+UsageDescription/g)!;
  const project = text('ios/App/App.xcodeproj/project.pbxproj');
  for (const language of LANGUAGES.map(({ code }) => code.toLowerCase())) {
    // The phone tells the web view no language that the project does not name.
    expect(project).toContain(`path = ${language}.lproj/InfoPlist.strings`);
    for (const reason of reasons) expect(text(`${APP}/${language}.lproj/InfoPlist.strings`)).toMatch(`"${reason}" = "`);
    // English lies in Android's default folder; a language with the code de would be looked for in
    // values-de.
    const folder = language === 'en' ? 'values' : `values-${language}`;
    expect(text(`android/app/src/main/res/${folder}/strings.xml`)).toContain('name="notifications"');
  }
});
