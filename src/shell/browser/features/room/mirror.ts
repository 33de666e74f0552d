export interface Member {
  account: string;
  name: string;
  avatar: string;
  isAudioOn: boolean;
}

/** What the kit knows without asking the sandbox. */
export const mirror = {
  /** Who is logged in to the kit. */
  account: '',
  /** Empty outside a room. */
  members: [] as Member[],
  hasListener: false,
  isSubscribed: true,
  reportsLevels: false,
};
