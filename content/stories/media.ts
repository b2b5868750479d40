/** The pictures, films and sounds that documents name, as files of the media folder. */
import { coverPhotoUrl } from '../../src/engine/spinoffs/series-art.ts';
import { worldOf } from '../../src/engine/story-worlds.ts';
import type { Message } from './lines.ts';

type FilesOf = (name: string, record: Message) => string[];

const picture: FilesOf = name => [`images/${name}.jpg`];
const withTwin = (folder: string, file: string) => [`${folder}/${file}`, `${folder}/${file.replace('.', '_thumb.')}`];
/** A partner brings their own, and those of the studio have no twin. */
const portrait: FilesOf = file => {
  if (file.startsWith('[')) return [];
  return file.startsWith('_cugc_cont') ? [`contacts/${file}`] : withTwin('contacts', file);
};

const logos: FilesOf = id => [`logos/logo_alt_${id}.png`, `logos/logo_${worldOf(id)?.logo ?? id}.png`];

/** By the key that names a file; where several records use it, with the key under which they stand. */
const NAMED: Readonly<Record<string, FilesOf>> = {
  imgId: picture,
  imgDsp: picture,
  vidId: name => [`videos/${name}.mp4`, `images/poster_${name}.jpg`],
  audId: name => [`clips/${name}.mp3`],
  snipId: (name, { song }) => (song ? [`music/${name}.mp3`, `images/${name}.jpg`] : [`clips/${name}.mp3`]),
  // A wallpaper stands before its colours; "none" takes it down.
  'vars.val': (value, { key }) => {
    const [file, ...colours] = value.split('#');
    return String(key).startsWith('wallpaper_') && colours.length ? withTwin('wallpapers', file) : [];
  },
  // A channel plays what the player has chosen.
  mu: name => (name.startsWith('songchoice_') ? [] : [`music/${name}.mp3`]),
  // A post names the whole address.
  'contests.cov': picture,
  // Of a contest by its name, of a challenge by its address.
  'cugc.cov': name => (name.startsWith('/media/') ? [name.slice('/media/'.length)] : [`images/${name}.jpg`]),
  'infos.src': (name, { ty }) => (ty === 'img' ? picture(name, {}) : []),
  'gal.src': file => [`images/${file}`],
  cov: file => [file.startsWith('/media/') ? file.slice('/media/'.length) : `images/${file}`],

  'c.im': portrait,
  'cnts.im': portrait,
  'sc.im': portrait,
  'frwc.im': portrait,
  'pics.src': portrait,
  'feed.pic': portrait,

  'socials.pic': portrait,
  'socials.respics': portrait,
  'socials.imgs': file => [`images/${file}`],
  'socials.vid': name => [`videos/${name}.mp4`, `images/poster_${name}.jpg`],
  'socials.aud': name => [`clips/${name}.mp3`],

  'cdi.co': name => [`cover/fullscreen/${name}.jpg`],
  // The card of a route names whole paths.
  'cdi.lo': name => [name.includes('/') ? name : `logos_n/${name}.png`],
  'cdi.im': path => [path.replace(/^\/media\//, '')],

  'spinoffs.id': logos,
  'spinoffsDuo.id': logos,
  'spinoffs.trl': file => [file],
  'spinoffs.bli': (prefix, { epts }) =>
    Array.from({ length: (epts as string[]).length || 1 }, (_, at) => `${prefix}${at + 1}`).flatMap(id => [
      coverPhotoUrl(id),
      `cover/widescreen/${id}.jpg`,
    ]),
  'cugc.im': file => (file ? [`cover/cugc/${file}`] : []),
  'episodes.im': file => [`images/${file}`],
  'profiles2.pic': name => withTwin('images', `${name}.jpg`),
  'achs.id': id => withTwin('images', `${id}.png`),
  'photos.id': id => [`images/${id}.jpg`, `images/thumb_${id}.jpg`],
  'images.image': file => [`hidden-object/scenes/${file}`],
  'objects.icon': file => [`hidden-object/icons/${file}`],
  'hrs.src': file => withTwin('heros', file),
  'wps.src': file => withTwin('wallpapers', file),
};

export function mediaOf(documents: Readonly<Record<string, unknown>>): Set<string> {
  const files = new Set<string>();
  const walk = (value: unknown, under: string): void => {
    if (Array.isArray(value)) value.forEach(entry => walk(entry, under));
    else if (value && typeof value === 'object') {
      for (const [key, inner] of Object.entries(value)) {
        const filesOf = NAMED[`${under}.${key}`] ?? NAMED[key];
        const names = [inner].flat().filter(name => typeof name === 'string');
        if (filesOf && names.length) {
          for (const name of names) filesOf(name, value as Message).forEach(file => files.add(file));
        } else walk(inner, key);
      }
    }
  };
  for (const [path, document] of Object.entries(documents)) walk(document, path.split(/[_/]/)[0]);
  return files;
}
