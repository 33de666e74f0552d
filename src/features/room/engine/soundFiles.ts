/** The room's sounds, by their paths on `SOUND_HOST`; the last effect lies on `TAROT_SOUND_HOST`. */
export const soundPaths = {
  seatReminder: '/2828463052_w02ecxg0.m4a',
  seatChange: '/2751455758_j4ydm0jj.m4a',
  memberJoined: '/2828432095_7w5wbhes.m4a',
  chatText: '/2828707480_8b0ca3id.m4a',
  questionReminder: '/tarot/music/question-reminder.m4a',
  music: ['/2751759121_9i3b8caw.mp3', '/2751759141_3a07jeut.mp3'],
} as const;
