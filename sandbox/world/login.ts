import type { Person, State } from '../server/state';

export const tokens = ({ userId }: Pick<Person, 'userId'>) => ({
  yxUserId: `yx${userId}`,
  imToken: `im-${userId}`,
  userToken: `room-${userId}`,
});

/** The name by which the kits for rooms and chats know somebody. */
export const imAccount = (person: Pick<Person, 'userId'>) => tokens(person).yxUserId;

export const byImAccount = (state: State, account: unknown) =>
  state.people.find((person) => imAccount(person) === account);

/** What a login tells about one identity. */
export const userRecord = (person: Person) => ({
  userId: person.userId,
  userType: person.userType,
  nickname: person.nickname,
  avatar: person.avatar,
  phone: person.phone,
  bindPhoneFlag: person.phone !== '',
  openId: `open-${person.account}`,
  unionId: `union-${person.account}`,
});

/** The record that the application keeps after a login. */
export const loginRecord = (person: Person) => ({ ...tokens(person), ...userRecord(person) });
