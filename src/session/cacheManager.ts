/** A counsellor's card of one user. */
export interface CounselorUserCard {
  userId: string | number;
  nickname: string;
  avatar: string;
  /** The counsellor's own name for this user; shown instead of the nickname. */
  remark?: string;
  constellation?: string;
  gender?: number;
  age?: number;
  residence?: string;
  /** Seconds on the link, with this counsellor and in all. */
  microphoneMinuteWithMe?: number;
  microphoneMinute?: number;
  /** How many links, with this counsellor and in all. */
  microphoneTimesWithMe?: number | null;
  microphoneTimes?: number;
}

interface Person {
  yxUserId?: string;
  userId?: string | number;
  nickname: string;
}

/** What the application remembers of people, and values that screens hand to each other. Lost with the process. */
class CacheManager {
  data: Record<string, unknown> = {};

  /** From IM account to user id. */
  yx2user: Record<string, string | number> = {};

  /** By user id. A logout puts a new record here, so that a late reply cannot reach the next user. */
  userUserInfo: Record<string, CounselorUserCard> = {};

  /** The name to show: a counsellor's remark wins, except over somebody's anonymity. */
  getNickname({ yxUserId = '', userId, nickname }: Person) {
    if (nickname === '匿名用户') return nickname;
    const card = this.userUserInfo[userId || (this.yx2user[yxUserId] ?? '')];
    return card?.remark || nickname;
  }

  add(key: string, value: unknown) {
    this.data[key] = value;
  }

  del(key: string) {
    delete this.data[key];
  }

  query(key: string) {
    return this.data[key];
  }
}

export const cacheManager = new CacheManager();
