/**
 * Stories by players: a feed under the story's own id, and the card that shows it in the community's showcase. The same is
 * made of what players publish (`backend/functions/release-story.ts`).
 */
import type { CommunityStoryEntry } from '../../src/community/records.ts';
import type { CommunityFeedDocument } from '../../src/engine/community-feeds.ts';
import { communityStories } from '../catalogue/community.ts';
import type { Language } from '../catalogue/text.ts';
import type { Documents } from '../compile.ts';
import { beatOf, type Scene } from './beats.ts';
import { contact } from './lines.ts';
import { ScriptError, type SceneScript } from './script.ts';

/** The first language is the one in which the story was written. */
export function writeCommunityStory(
  id: string,
  [lang, ...langs]: readonly Language[],
  scenes: readonly SceneScript[],
  write: (scene: SceneScript, language: Language) => Scene,
): Documents {
  const { title, about, written, looks, cast } = communityStories[id];
  const feed = `cugc/feeds/feeds/${id}`;
  const documents: Documents = {};
  let msgc = 0;
  let pmax = 0;

  // Stores the scene in one language as a side effect, and hands back its beat and number of
  // messages for the feed and the card.
  const writeIn = (language: Language, scene: SceneScript) => {
    const { info, messages } = write(scene, language);
    const cnts = Object.keys(cast).map(name => {
      const { i, n, im } = contact(scene.at, name, language);
      return { id: i, n, im };
    });
    const place = `${feed}/scenes/${scene.id}/langs/${language}`;
    // The fields after `...info` win over those that `write` has set, so the scene belongs to this
    // story's feed.
    documents[place] = { info: { ...info, stb: 'echo', feed: id, prj: id, cnts }, messages };
    return { beat: beatOf(scene, { info, messages }, language, id, id), count: messages.length };
  };

  for (const scene of scenes) {
    if (!scene.id.startsWith(`${id}_`)) throw new ScriptError(scene.at, `a scene of this story begins with "${id}_"`);
    // The beat is taken whole from the language of writing. The other languages add only title,
    // name and teaser, which go under `loc`.
    const { beat, count } = writeIn(lang, scene);
    const translated = langs.map(language => {
      const { t, n, txt } = writeIn(language, scene).beat;
      return [language, { t, n, txt }];
    });
    // Only the last scene of the list gets `end`; on the others the key is absent.
    const end = scene === scenes.at(-1);
    documents[`${feed}/beats/${scene.id}`] = { ...beat, loc: Object.fromEntries(translated), ...(end && { end }) };
    msgc += count;
    // Ends as the `prog` of the last scene, which is the highest only if the scenes come in rising
    // order.
    pmax = beat.prog;
  }

  const times = { crat: Date.parse(written), uat: Date.parse(written) };
  const root: CommunityFeedDocument = { ty: 'feed', ugc: true, l: true, im: looks.im ?? '', lang, ...times };
  const card: CommunityStoryEntry = {
    t: title, d: about[lang], lang, langs, msgc, pmax, l: true, priv: false,
    loc: Object.fromEntries(langs.map(language => [language, { d: about[language] }])),
    ...times,
    ...looks,
  };
  // The feed's root lies at the path under which its scenes and beats are stored, while the card
  // lies apart in the catalogue.
  return { ...documents, [feed]: root, [`cugc/feeds/catalogue/${id}`]: card };
}
