/**
 * Paths of the live-room, user, counsellor and community services. Each is
 * named after its wrapper: `microUpper` calls `MICRO_UPPER`.
 */

export const CREATE_LIVE = '/lumi-live/live/createLive';
/**
 * The name follows the wrapper and not the path, which says `setting` where the name says config.
 * To trace a call, look for both.
 */
export const SAVE_ROOM_CONFIG = '/lumi-live/live/setting/save';
export const CHANGE_LIVE = '/lumi-live/live/changeLive';
export const QUERY_LIVE = '/lumi-live/live/queryLive';
export const CLOSE_LIVE = '/lumi-live/live/closeLive';
export const LAST_ROOM_INFO = '/lumi-live/live/last-info';
export const USER_OPEN_LIVE = '/lumi-live/live/user/open/live';
export const USER_OPEN_LIVE_TARGET_USER = '/lumi-live/live/user/open/live/target-user';
export const LIVE_RESULT = '/lumi-live/live/result/get';
export const PAGE_LIST = '/lumi-live/live/index/list';
/**
 * A digit stays with the word before it, so by the naming rule the wrapper is `liveTop50Random`.
 */
export const LIVE_TOP50_RANDOM = '/lumi-live/live/index/top50/random';
export const LIVE_USER_GUIDE_FINISH = '/lumi-live/live/user-guide/finish';
export const LIVE_USER_GUIDE_CHECK_NEW = '/lumi-live/live/user-guide/check-new';
export const MICRO_UPPER = '/lumi-live/live/micro/upper';
export const MICRO_DOWN = '/lumi-live/live/micro/down';
export const UP_MEMBER = '/lumi-live/live/line/up/member';
/**
 * Continues the path of `MICRO_UPPER` by one segment. Code that looked only at how a path begins
 * would take the two for one.
 */
export const MICRO_UPPER_POP = '/lumi-live/live/micro/upper/pop';
export const LIVE_MICRO_REJECT = '/lumi-live/live/micro/reject';
export const LIVE_MICRO_RECENTLY = '/lumi-live/live/micro/recently';
export const USER_CONVERT_YX = '/lumi-live/live/user/convert-yx';
/**
 * Answered under `/lumi-server`, unlike the `/lumi-live` paths before it. The `/v2` is part of the
 * path.
 */
export const FREE_LIVE_MICRO_CONFIG = '/lumi-server/coupon/free-live-micro/config/v2';

export const USER_TOKEN_GET = '/lumi-im/user-token/get';
export const USER_GET_INFO = '/lumi-user/user/get-info';
export const FOLLOW_STATUS = '/lumi-user/user-follow/status';
export const STAT_BY_USER = '/lumi-user/user-follow/stat/by-user';
/**
 * An endpoint of its own as well as the beginning of the four paths after it. Each of those is
 * written out in full, so a change here does not carry over to them.
 */
export const USER_BLACKLIST = '/lumi-user/user/blacklist';
export const ALL_USER_BLACKLIST = '/lumi-user/user/blacklist/list';
export const USER_BLACKLIST_DELETE = '/lumi-user/user/blacklist/delete';
export const USER_BLACKLIST_STATUS = '/lumi-user/user/blacklist/status';
/**
 * Ends in `/status` like the path for a single user and like `FOLLOW_STATUS`, so an ending that
 * short does not tell them apart.
 */
export const USER_BLACKLIST_BATCH_STATUS = '/lumi-user/user/blacklist/batch/status';
export const USER_INFO_AUDIT = '/lumi-user/user-info/audit';

/**
 * The last segment is in camel case while others here use hyphens. The case of a path counts, so
 * the spelling has to stay as it is.
 */
export const CHECK_QUESTION_SKILL = '/lumi-master/live-question/checkQuestionSkill';
export const COUNSELOR_BRIEF = '/lumi-master/counselor/brief';
export const COUNSELOR_USER_INFO = '/lumi-master/counselor/user/info';
export const COUNSELOR_USER_REMARK = '/lumi-master/counselor/user/remark';
export const USER_REMARK_UPSERT = '/lumi-master/counselor/user/remark/upsert';
export const USER_NOTE_UPSERT = '/lumi-master/counselor/user/note/upsert';
export const USER_NOTE_QUERY = '/lumi-master/counselor/user/note/query';
export const RECOMMEND_COUNSELOR = '/lumi-server/pop/recommend/counselor';

export const POST_RELEASE_FIRST = '/lumi-community/post/release/first';
/**
 * `POST_RELEASE_FIRST` and the `/config` path in `posts.ts` both continue this one, so it is told
 * apart only by the whole path.
 */
export const POST_RELEASE = '/lumi-community/post/release';
export const POST_ANONYMOUS = '/lumi-community/post/anonymous';
export const RECOMMEND_QUESTION = '/lumi-community/post/recommend/question';
export const NEW_MESSAGE_COMMUNITY = '/lumi-community/message/quantity';
export const COMMUNITY_MESSAGE_CLEAR = '/lumi-community/message/clear';
export const COMMUNITY_MESSAGE_LIST = '/lumi-community/message/list';

export const VERSION_UPGRADE_GET = '/lumi-server/version-upgrade/get';
export const POP_NEW_USER_GIFT_PACK = '/lumi-server/pop/new/user/gift/pack/v2';
export const ACTION_BURYING_POINT = '/lumi-server/api/user/action/burying/point';

export const ENTRY_LIVE_ROOM = '/lumi-live/live/entryLiveRoom';
export const INDEX_HOT = '/lumi-live/live/index/hot';
export const INDEX_LIKE = '/lumi-live/live/index/like';
export const FREE_VOUCHER = '/lumi-live/live/free/voucher';
/**
 * Lies beside `/lumi-live/live` and not below it, as the other `/lumi-live` paths here do.
 */
export const FILE_UPLOAD = '/lumi-live/file/upload';
