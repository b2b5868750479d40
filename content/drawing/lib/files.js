/** Where the stories' pictures lie, as entries of a list that `draw.js` reads. */

/** A picture that somebody sends in a chat. */
export const image = (id, draw, more) => ({ file: `content/media/images/${id}.jpg`, draw, kilobytes: 170, ...more });

/** It also stands in a profile, which shows its small twin. */
export const PROFILE = { thumb: 240 };

export const portrait = (id, draw) => ({
  file: `content/media/contacts/${id}.jpg`,
  kilobytes: 70,
  thumb: 240,
  finish: { vignette: 0.3, grain: 0.014 },
  draw,
});
