import type { Person } from './state';

export const tokens = ({ userId }: Person) => ({
  yxUserId: `yx${userId}`,
  imToken: `im-${userId}`,
  userToken: `room-${userId}`,
});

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
