/** From where the user last chose a live room, for the report that its page was seen. */
export const liveEnterFrom = { enter_from: 'live_enter_from' };
