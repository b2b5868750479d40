/** Heights in percent of the bars with which the chat draws speech and recordings. */
export const AUDIO_WAVE_BARS = [35, 60, 45, 80, 55, 95, 40, 70, 50, 90, 38, 68, 52, 85, 44, 74, 40, 62, 56, 32];
