/** Where the records of community stories lie. */
export const storyCardPlace = (storyId: string) => ['cugc', 'feeds', 'catalogue', storyId];
export const featuredPlace = (language: string) => ['cugc', 'feeds', 'featured', language];
