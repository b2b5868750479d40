/**
 * The Korean texts.
 *
 * The town speaks 해요체, like a friend who has lived here for long: warm, brief, a little dry. No 당신 and no 고객님; what
 * belongs to the player is 내. Buttons are nouns or 〜기. Legal lines and the podcast's notes speak 합니다체, Vuv like an
 * old master. What does not load is 안개에 가려 있다.
 *
 * Words that return: 이야기 (story), 채팅, 에피소드, 챕터, 에코, 티켓, 평판, 업적, 스크랩북, 공모전 (contest), 챌린지, 응모작
 * (entry) that one 응모한다, 도입부 (preset), 갈래 (path), 작가의 책상, 고객센터, 테마, 카탈로그. Minigames: 암호 해독,
 * 숨은그림찾기, 수사 보드, 심문, 침투 경로, 잔상, 틀린그림찾기, 추억 상자, 기억 더듬기.
 * The people of the stories are written in Hangul (토빈, 마라). Names of places, shops and stories, and of those who sign
 * with them (Zerur, Duvo), stay in Latin letters. Where a name or a number is filled in, the particle behind it must suit
 * every ending: 님이, 에게, 에서, 까지, or a colon.
 */
import type { Dictionary } from '../dictionaries.ts';
import { accountTextsKorean } from './account.ts';
import { alertsTextsKorean } from './alerts.ts';
import { appletsTextsKorean } from './applets.ts';
import { audioTextsKorean } from './audio.ts';
import { chatTextsKorean } from './chat.ts';
import { commonTextsKorean } from './common.ts';
import { communityTextsKorean } from './community.ts';
import { contestsTextsKorean } from './contests.ts';
import { homeTextsKorean } from './home.ts';
import { libraryTextsKorean } from './library.ts';
import { localizationTextsKorean } from './localization.ts';
import { minigamesTextsKorean } from './minigames.ts';
import { onboardingTextsKorean } from './onboarding.ts';
import { profileTextsKorean } from './profile.ts';
import { puzzlesTextsKorean } from './puzzles.ts';
import { shellTextsKorean } from './shell.ts';
import { socialsTextsKorean } from './socials.ts';
import { studioTextsKorean } from './studio.ts';

export const KOREAN: Dictionary = {
  ...commonTextsKorean,
  ...shellTextsKorean,
  ...localizationTextsKorean,
  ...alertsTextsKorean,
  ...chatTextsKorean,
  ...homeTextsKorean,
  ...onboardingTextsKorean,
  ...libraryTextsKorean,
  ...accountTextsKorean,
  ...socialsTextsKorean,
  ...profileTextsKorean,
  ...audioTextsKorean,
  ...appletsTextsKorean,
  ...minigamesTextsKorean,
  ...studioTextsKorean,
  ...communityTextsKorean,
  ...contestsTextsKorean,
  ...puzzlesTextsKorean,
};
