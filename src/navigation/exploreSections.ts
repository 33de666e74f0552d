/** The sections of the tab 探索, as other pages name them when they lead there. */
export const TAB_TAROT = 'tarot';
export const TAB_ASTROLABE = 'astrolabe';
export const TAB_COMBIN = 'combin';
export const TAB_CHAT_CURE = 'chat_cure';
/** Opens a page of its own. */
export const TAB_BIRTHDAY = 'birthday';
