/*
 * Each row holds a text, how it reads without a name, and how it reads with one. Without a name
 * the punctuation or honorific that belonged to it goes too, and a text left with nothing becomes
 * three dots.
 */
import { withPlayerName } from './message-texts';

it.each([
  ['Hello, [username]!', 'Hello!', 'Hello, Ada!'],
  ['[username], wake up', 'wake up', 'Ada, wake up'],
  ['[username]! Only one more sleep!', 'Only one more sleep!', 'Ada! Only one more sleep!'],
  ['I, [username], say so', 'I, say so', 'I, Ada, say so'],
  ['say something, [username]', 'say something', 'say something, Ada'],
  ['[username].', '...', 'Ada.'],
  ['こんばんは、[username]さん！', 'こんばんは！', 'こんばんは、Adaさん！'],
  ['おやすみ　[username]さん', 'おやすみ', 'おやすみ　Adaさん'],
  ['It was [username] who rang', 'It was who rang', 'It was Ada who rang'],
])('%s', (text, without, withName) => {
  // The value `ask` counts as no name, just like null.
  expect([withPlayerName(text, 'ask'), withPlayerName(text, null), withPlayerName(text, 'Ada')]).toEqual([
    without,
    without,
    withName,
  ]);
});
