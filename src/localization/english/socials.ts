/** What the social network says. */
export const socialsTexts = {
  socials_loading: 'Loading...',

  // Read as one line, with the title of a story after the first text.
  socials_noPostsContext: "You haven't discovered any social posts in the context of",
  socials_eachStoryHasOwn: 'yet. Each story has its own set of social content - you can',
  socials_switchContext: 'switch to a different context',
  socials_seeAvailable: 'to see what social posts are available there.',

  socials_comments_title: 'Comments',
  socials_comments_write: 'Write a comment',
  socials_comments_placeholder: 'Write a comment',
  socials_comments_name: 'Your name',
  socials_comments_empty: 'No comments yet. Yours could be the first.',
  socials_comments_hint: 'Comments appear once they have been checked.',
  socials_comments_inreview: 'In review',
  socials_comments_notpublished: 'Not published',
  socials_comments_moved: 'Moved to Messages',
  socials_comments_reply: 'Reply',
  socials_comments_replying: 'Replying to',
  socials_comments_viewall: 'View all comments',

  socials_newBelowOne: '1 new post below',
  socials_newBelowMany: '{n} new posts below',

  socials_filterEmpty: 'No posts here yet.',
  socials_filterTitle: 'Show posts from',
  socials_filterAll: 'Show all',
  socials_cat_meta: 'Announcements',
  socials_cat_residents: 'Residents',
  socials_cat_business: 'Businesses',
  socials_cat_news: 'News',

  socials_thread: 'Thread',
  socials_threadClose: 'Back to the feed',
  socials_threadCount: '{n} posts',
  socials_threadPart: 'Part {n} of {m}',

  socials_comments_original: 'Show original',
  socials_comments_translation: 'Show translation',

  // Reactions, for those who do not see their icons.
  socials_heart: 'Heart',
  socials_thumb: 'Thumbs up',
  socials_clap: 'Applause',
  socials_shock: 'Shock',
};
