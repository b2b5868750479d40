/*
 * Plays a line or a decision, puts the scene into another language and looks at what the message
 * holds then. The helper leaves the play to a callback, so a test decides whether the line was
 * said, rewritten or answered before the exchange. asAuthored then shows what a fresh start of the
 * scene would bring.
 */
import { answer, asAuthored, rewriteText, say } from './played-messages';
import { DecisionOption, Message } from './story-format';
import { aScene, asks, says } from './testing/tiny-stories';
import { translateScene } from './translating';

/** One line in both languages, and what the player has gone through between. */
function translated(line: Partial<Message>, other: Partial<Message>, play: (message: Message) => void): Message {
  const scene = aScene(line);
  play(scene.messages[0]);
  // translateScene changes the scene in place, so the message that was played is also the one
  // returned. 12 is the balance of tickets at this moment.
  translateScene(scene, aScene(other), 12);
  return scene.messages[0];
}

/**
 * Said at 1 and read, with 5 tickets. The test of the tickets expects 12, so the line has to be
 * filled anew.
 */
const said = (message: Message) => say(message, 1, true, 5);

describe('a line in another language', () => {
  it('takes the variants for the gender with it, or drops them', () => {
    const line = translated(
      says('Hi', { t_f: 'Hi, girl', t_m: 'Hi, boy' }),
      says('Salut', { t_f: 'Salut, toi' }),
      said,
    );
    expect(line).toMatchObject({ t: 'Salut', t_f: 'Salut, toi', sent: true, at: 1 });
    // The other language has no t_m, and the old one must not stay behind in the wrong language.
    expect(line).not.toHaveProperty('t_m');
  });

  it('tells the tickets', () => {
    expect(translated(says('[tickets] left'), says('Noch [tickets]'), said).t).toBe('Noch 12');
  });

  it('stays as an effect has left it, until the scene starts again', () => {
    // After rewriteText the new words go only into the authored texts, while the shown ones stay.
    const line = translated(says('I love you'), says('Ich liebe dich', { t_f: 'Ich liebe dich!' }), message => {
      said(message);
      rewriteText(message, 'Deleted');
    });
    expect([line.t, line.t_f]).toEqual(['Deleted', undefined]);
    expect(asAuthored(line)).toMatchObject({ t: 'Ich liebe dich', t_f: 'Ich liebe dich!' });
  });

  it('is the same answer, counted among all options', () => {
    const options = asks({ Yes: 'm2', No: { t_f: 'No!' } });
    // Picks index 1, "No", which has to become "Nein" by its position, as the texts differ.
    const decision = translated(options, asks({ Ja: 'm3', Nein: 'm4' }), message =>
      answer(message, (message.p as DecisionOption[])[1], 1, 1),
    );
    expect(decision).toMatchObject({ t: 'Nein', n: [{ n: 'm4' }], posI: 1, used: true, at: 1 });
    expect(decision).not.toHaveProperty('t_f');
    expect(asAuthored(decision)).toMatchObject({ p: [{ t: 'Ja' }, { t: 'Nein' }] });
    expect(asAuthored(decision)).not.toHaveProperty('t');
  });
});
