/**
 * The scenes in which something is hidden. What lies where on each picture stands in `hidden-object.json`, which
 * `content/drawing/hidden.js` writes when it photographs them.
 */
import type { StoredScene } from '../../src/minigames/hidden-object/scene.ts';
import type { Documents } from '../compile.ts';
import found from './hidden-object.json' with { type: 'json' };

/** Name of the scene, and the tab of its picture. */
const SCENES: Readonly<Record<string, readonly [name: string, label: string]>> = {
  porch_evening: ['The porch, before the guests', 'Porch'],
  porch_night: ['The porch, after midnight', 'Porch'],
  porch_morning: ['The porch, and nobody left', 'Porch'],
  waitroom_evening: ['The last patient', 'Waiting room'],
  waitroom_night: ['Nobody was called', 'Waiting room'],
  waitroom_morning: ['First come, first served', 'Waiting room'],
  train_evening: ['The last train along the lake', 'Compartment'],
  train_night: ['The train that did not stop', 'Compartment'],
  train_morning: ['The first train home', 'Compartment'],
  stall_evening: ['Sweets for a story', 'Stall'],
  stall_night: ['After the festival has closed', 'Stall'],
  stall_morning: ['Before the festival opens', 'Stall'],
  yard_evening: ["Zara's yard at sunset", 'Yard'],
  yard_night: ["Zara's yard by moonlight", 'Yard'],
  yard_morning: ['The morning after the wind', 'Yard'],
  driveway_evening: ['Somebody is home', 'Driveway'],
  driveway_night: ['Nobody is home', 'Driveway'],
  driveway_morning: ['Gone before breakfast', 'Driveway'],
};

/** What the things are called whose own name does not read well. */
const NAMES: Readonly<Record<string, string>> = { magnifier: 'Magnifying glass', witchHat: "Witch's hat" };

export function compileHiddenObject(): Record<string, Documents> {
  const documents: Record<string, StoredScene> = {};
  for (const [id, things] of Object.entries(found)) {
    const [name, label] = SCENES[id];
    const objects = things.map(({ thing, ...place }) => ({ name: nameOf(thing), ...place, icon: `${thing}.webp` }));
    documents[`hiddenObject/${id}`] = { name, status: 'ready', images: [{ id, label, image: `${id}.jpg`, objects }] };
  }
  return { 'hidden-object.json': documents };
}

/** "alarmClock" is an "Alarm clock". */
function nameOf(thing: string): string {
  const words = thing.replace(/[A-Z]/g, letter => ` ${letter.toLowerCase()}`);
  return NAMES[thing] ?? words[0].toUpperCase() + words.slice(1);
}
