/*
 * Contains the Korean wording of the social feed, from the empty state to comments, filters,
 * threads and reactions. The record type keeps its keys equal to the English ones, and index.ts
 * adds them to the Korean dictionary. Word order differs from English in places, so tokens may
 * change places but not names.
 */
import type { socialsTexts } from '../english/socials.ts';

/**
 * "에서" follows the story title directly because it suits any ending, where a particle such as 은 or
 * 는 would not. For n = 2 and m = 5 the thread label reads "5개 중 2번째", total first.
 */
export const socialsTextsKorean: Record<keyof typeof socialsTexts, string> = {
  socials_loading: '불러오는 중…',

  // Read as one line, with the title of a story after the first text.
  socials_noPostsContext: '아직',
  socials_eachStoryHasOwn: '에서 발견한 게시물이 없어요. 게시물은 이야기마다 달라요.',
  socials_switchContext: '다른 이야기로 바꿔서',
  socials_seeAvailable: '어떤 게시물이 있는지 살펴보세요.',

  socials_comments_title: '댓글',
  socials_comments_write: '댓글 쓰기',
  socials_comments_placeholder: '댓글 쓰기',
  socials_comments_name: '내 이름',
  socials_comments_empty: '아직 댓글이 없어요. 첫 댓글을 남겨 보세요.',
  socials_comments_hint: '댓글은 확인을 거친 뒤에 나타나요.',
  socials_comments_inreview: '확인 중',
  socials_comments_notpublished: '공개되지 않음',
  socials_comments_moved: '메시지로 옮김',
  socials_comments_reply: '답글',
  socials_comments_replying: '답글 받는 사람:',
  socials_comments_viewall: '댓글 모두 보기',

  socials_newBelowOne: '아래에 새 게시물 1개',
  socials_newBelowMany: '아래에 새 게시물 {n}개',

  socials_filterEmpty: '아직 게시물이 없어요.',
  socials_filterTitle: '누구의 게시물을 볼까요?',
  socials_filterAll: '모두 보기',
  socials_cat_meta: '공지',
  socials_cat_residents: '주민',
  socials_cat_business: '가게',
  socials_cat_news: '뉴스',

  socials_thread: '타래',
  socials_threadClose: '피드로 돌아가기',
  socials_threadCount: '게시물 {n}개',
  socials_threadPart: '{m}개 중 {n}번째',

  socials_comments_original: '원문 보기',
  socials_comments_translation: '번역 보기',

  // Reactions, for those who do not see their icons.
  socials_heart: '하트',
  socials_thumb: '좋아요',
  socials_clap: '박수',
  socials_shock: '깜짝이야',
};
