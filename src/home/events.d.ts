/** What the home screen tells over the event bus, and asks for. */
declare module '../platform/events' {
  interface Channels {
    /** Into the scrapbook with it. */
    keepStory: { picture: string; title: string };
    'homescreen:expandedChanged': undefined;
    'homescreen:lastUsedUpdated': undefined;
    'homescreen:themeChanged': undefined;
  }
}
export {};
