/*
 * Supplies the home page with the person's details and the splash picture, and takes changes to
 * those details. It adds the fields for these to each person, with starting values, and keeps the
 * splash picture in the world, shared by everybody. What the edit route writes to the person is
 * what the page reads next time.
 */
import type { HomePageV2, SplashAdInfo } from '#/api/home';
import type { reviseUserMessage } from '#/api/users';
import { showAsNow } from '../chats/messages';
import { seededBirthday } from '../data/counsellorPages';
import { type Area, get, post } from '../server/area';
import { who } from '../world/people';

declare module '../server/state' {
  interface Person {
    birthday: string;
    birthtime: string;
    /** Province, city, district. */
    region: string[];
    lumiBean: number;
    /** Has not used the healing chat yet. */
    emotionNewUser: boolean;
    /** Background music: 1 plays, 2 is off. */
    noticeState: number;
  }
  interface World {
    /** Shown full-screen at the next start. */
    splashAd: SplashAdInfo | null;
  }
}

/**
 * The inner address has a `?` and `=` of its own, so it is encoded to stay one parameter:
 * `index%3FrouteName%3DMindfulnessCheckIn`.
 */
const checkIn = `cglumiAction://jump?url=${encodeURIComponent('index?routeName=MindfulnessCheckIn')}`;
/**
 * In milliseconds. `joinDay` counts the full days since joining and adds one: 23 hours after
 * joining is day 1, 25 hours is day 2.
 */
const day = 86_400_000;

export const home: Area = {
  // Birthdays set in the counsellors' data win over the common default. Only the customer account
  // starts as somebody who has used the healing chat.
  person: ({ account, userId }) => ({
    birthday: seededBirthday(userId) ?? '1998-06-21',
    birthtime: '08:30',
    region: ['上海市', '上海市', '徐汇区'],
    lumiBean: 0,
    emotionNewUser: account !== who.customer,
    noticeState: 2,
  }),
  world: () => ({
    splashAd: { adId: 1, pic: '/pictures/splash/看见自己.svg', jumpUrl: checkIn },
  }),
  routes: [
    // Somebody who has just logged in is not held up by it: a start shows the one fetched before.
    get('/mini/getSplashScreenAd', ({ state, visitor }) => visitor && state.world.splashAd),
    get('/mini/clickSplashScreenAd', () => true),

    get(
      '/mini/queryHomePageV2',
      ({ person }): HomePageV2 => ({
        userInfo: {
          avatar: person.avatar,
          nickname: person.nickname,
          genderStr: person.genderStr,
          birthday: person.birthday,
          birthtime: person.birthtime,
          lumiBean: person.lumiBean,
          phoneCode: person.phone,
          region: person.region,
          joinDay: Math.floor((Date.now() - person.joinedAt) / day) + 1,
        },
        emotionNewUser: person.emotionNewUser,
        noticeState: person.noticeState,
      }),
    ),

    post<Parameters<typeof reviseUserMessage>[0]>(
      '/mini/editUserInfo',
      ({ state, person, body = {} }) => {
        const { avatar, nickname, gender, genderStr, noticeState } = body;
        // Missing and empty fields both leave the old value, so a name or picture can be replaced
        // but not blanked.
        if (avatar) person.avatar = avatar;
        if (nickname) person.nickname = nickname;
        // Either field may be sent. A `gender` of 1 or a `genderStr` of 男 is enough for 男, even if
        // the other disagrees; anything else becomes 女.
        if (gender || genderStr)
          person.genderStr = gender === 1 || genderStr === '男' ? '男' : '女';
        if (noticeState) person.noticeState = noticeState;
        // Comes last, when the new picture and name are both in place.
        if (avatar || nickname) showAsNow(state, person);
        return true;
      },
    ),
  ],
};
