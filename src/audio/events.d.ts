/** What this room asks for over the event bus. */
declare module '../platform/events' {
  interface Channels {
    /** Into the scrapbook with it. */
    keepSong: { title: string; artist: string; album: string; cover: string; albumId: string; track: number };
  }
}
export {};
