/*
 * Serves a counsellor's contribution figures, live status and banners. The first three routes go
 * through `forCounsellor`; the banner list does not, and takes from the request only its host, to
 * build the links.
 */
import type { OpenLiveStatus } from '#/api/answering';
import type { CounsellorBanner } from '#/api/counsellors';
import { forCounsellor } from '../consulting/calls';
import { announcements } from '../pages/counsellors';
import { type Area, get } from '../server/area';
import { summaryOf, todayOf } from '../world/contribution';
import { webPage } from '../world/links';

declare module '../server/state' {
  interface Person {
    /** Keeps a counsellor from going live. */
    liveBan: { bannedDays: number; remainDays: number } | null;
  }
}

/** A counsellor's figures and announcements. */
export const workbench: Area = {
  // Null means no ban, and spreading it adds nothing, so the status is `{ openLive: true }` alone.
  // A ban of 7 days with 3 left gives `{ openLive: false, bannedDays: 7, remainDays: 3 }`.
  person: () => ({ liveBan: null }),
  routes: [
    get(
      '/lumi-live/live/user/today/contribution',
      forCounsellor(({ state, person }) => todayOf(state, person)),
    ),
    get(
      '/lumi-live/live/user/contribution/detail',
      forCounsellor(({ state, person, query }) => summaryOf(state, person, Number(query.type))),
    ),
    get(
      '/lumi-live/live/user/open/live/status',
      forCounsellor(
        ({ person }): OpenLiveStatus => ({ openLive: !person.liveBan, ...person.liveBan }),
      ),
    ),
    get('/lumi-master/counselor/bannerList', ({ headers }): CounsellorBanner[] =>
      Object.keys(announcements).map((name) => ({
        imageUrl: `/pictures/workbench/banner/${name}.svg`,
        jumpUrl: webPage(headers.host, `/app-h5/notice/${name}.html`),
      })),
    ),
  ],
};
