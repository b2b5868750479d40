/**
 * The Japanese texts.
 *
 * The town speaks です・ます, close and unhurried, with a dry smile: no 敬語 of a shop, and あなた only where nothing else
 * will do. Invitations and rules of games end in 〜しよう, requests in 〜してみてください; buttons are nouns or plain verbs.
 * People of the town (Zerur, Vuv) have voices of their own. What does not load is 霧の中.
 *
 * Words that return: 物語 (story), チャット, エピソード (counted 第[n]話), 章, エコー, チケット, 評判, 実績, スクラップブック,
 * コンテスト, チャレンジ, 作品 (entry) that one 応募する, お題 (preset), 着せかえ (themes), 書斎 (writer's desk),
 * データの引き継ぎ (to another phone). Minigames: 暗号解読, もの探し, 捜査ボード, 取り調べ, 残像, 二度見, 思い出の品, 回想.
 * The people of the stories are written in katakana (トービン, マーラ). Names of places, shops and stories, and of those who
 * sign with them (Zerur, Duvo), stay in Latin letters, without spaces around them.
 */
import type { Dictionary } from '../dictionaries.ts';
import { accountTextsJapanese } from './account.ts';
import { alertsTextsJapanese } from './alerts.ts';
import { appletsTextsJapanese } from './applets.ts';
import { audioTextsJapanese } from './audio.ts';
import { chatTextsJapanese } from './chat.ts';
import { commonTextsJapanese } from './common.ts';
import { communityTextsJapanese } from './community.ts';
import { contestsTextsJapanese } from './contests.ts';
import { homeTextsJapanese } from './home.ts';
import { libraryTextsJapanese } from './library.ts';
import { localizationTextsJapanese } from './localization.ts';
import { minigamesTextsJapanese } from './minigames.ts';
import { onboardingTextsJapanese } from './onboarding.ts';
import { profileTextsJapanese } from './profile.ts';
import { puzzlesTextsJapanese } from './puzzles.ts';
import { shellTextsJapanese } from './shell.ts';
import { socialsTextsJapanese } from './socials.ts';
import { studioTextsJapanese } from './studio.ts';

export const JAPANESE: Dictionary = {
  ...commonTextsJapanese,
  ...shellTextsJapanese,
  ...localizationTextsJapanese,
  ...alertsTextsJapanese,
  ...chatTextsJapanese,
  ...homeTextsJapanese,
  ...onboardingTextsJapanese,
  ...libraryTextsJapanese,
  ...accountTextsJapanese,
  ...socialsTextsJapanese,
  ...profileTextsJapanese,
  ...audioTextsJapanese,
  ...appletsTextsJapanese,
  ...minigamesTextsJapanese,
  ...studioTextsJapanese,
  ...communityTextsJapanese,
  ...contestsTextsJapanese,
  ...puzzlesTextsJapanese,
};
