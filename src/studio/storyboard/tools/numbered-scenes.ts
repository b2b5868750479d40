/** The scenes that makers have numbered for the story's feed: "#1200 The letter". */
import { isScene, type StoryboardNode, type StudioScene } from '../../records';

export interface Range {
  lower: number;
  upper: number;
}

/** Scenes of the storyboard that are ready and whose number lies in the range, both ends included. */
export function numberedScenes(nodes: readonly StoryboardNode[], { lower, upper }: Range): StudioScene[] {
  const scenes = nodes.filter(isScene).filter(scene => {
    const [, digits] = /^#(\d+)/.exec(scene.t ?? '') ?? [];
    const number = Number(digits);
    return scene.trsh !== true && scene.n !== '' && !!scene.ready && !!digits && number >= lower && number <= upper;
  });
  const lines = scenes.map(({ id, t }, place) => `${place + 1}. ${t} (${id})`);
  console.log([`Scenes ${lower} to ${upper}: ${scenes.length}`, ...lines].join('\n'));
  return scenes;
}

/** Those that take part in the storyboard. */
export function usedNodes(nodes: readonly StoryboardNode[]): StoryboardNode[] {
  return nodes.filter(node => node.trsh !== true && !(isScene(node) && node.n === ''));
}
