/** A person as lists, posts and comments name them. */
interface UserLink {
  userId?: string | number | null;
  /** 1 ordinary user, 2 counsellor. */
  userType?: number | string | null;
  /** 1: live right now. */
  liveStatus?: number | string | null;
  /** The link of an AI master. */
  aiUser?: string | null;
}

/** Pages, links and live rooms lie above the shell layer; their owners hand these over when they load. */
interface Moves {
  viewerIsCounsellor(): boolean;
  navigate(route: string, params: object): void;
  handleAppMessage(message: { activityName: string }): void;
  gotoLiveByUserId(userId: string | number): void;
}

const moves: Moves = {
  viewerIsCounsellor: () => false,
  navigate: () => {},
  handleAppMessage: () => {},
  gotoLiveByUserId: () => {},
};

export const provideMoves = (given: Partial<Moves>) => {
  Object.assign(moves, given);
};

/** Opens what belongs to a person: an AI master's link, a live room, or their page. */
export function goToIndex({ userId, userType, liveStatus, aiUser }: UserLink) {
  const counsellorLooks = moves.viewerIsCounsellor();
  if (aiUser) {
    if (!counsellorLooks) moves.handleAppMessage({ activityName: aiUser });
    return;
  }
  if (userId == null) return;
  if (counsellorLooks && Number(userType) === 1) {
    moves.navigate('CustomerIndex', { masterUserId: userId });
  } else if (!counsellorLooks && Number(userType) === 2) {
    if (Number(liveStatus) === 1) moves.gotoLiveByUserId(userId);
    else moves.navigate('TalentIndex', { masterUserId: userId });
  }
}
