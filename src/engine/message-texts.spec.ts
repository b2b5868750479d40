/*
 * Holds a table of texts with a [username] slot against what they become without a name and with
 * one, in English, Japanese and Korean.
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
  ['[username]さん！ あと1回寝たら！', 'あと1回寝たら！', 'Adaさん！ あと1回寝たら！'],
  ['届いた。[username]さん。もう寝て', '届いた。もう寝て', '届いた。Adaさん。もう寝て'],
  ['おやすみ　[username]さん', 'おやすみ', 'おやすみ　Adaさん'],
  ['안녕하세요, [username]님! 코르빈이에요.', '안녕하세요! 코르빈이에요.', '안녕하세요, Ada님! 코르빈이에요.'],
  ['잘 자요 [username]님', '잘 자요', '잘 자요 Ada님'],
  ['It was [username] who rang', 'It was who rang', 'It was Ada who rang'],
])('%s', (text, without, withName) => {
  // 'ask' can stand in the variable before a name is given, so it must read like null.
  // '[username].' loses its full stop with the slot, and the empty rest becomes '...'.
  expect([withPlayerName(text, 'ask'), withPlayerName(text, null), withPlayerName(text, 'Ada')]).toEqual([
    without,
    without,
    withName,
  ]);
});
