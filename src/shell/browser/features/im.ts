import type { Params } from '../../contract';

type Kit = typeof import('../im/kit');

let isLoggedIn = false;
let loading: Promise<Kit> | undefined;

/** One promise for all, so that the calls reach the kit in their order. */
function kit() {
  loading ??= import('../im/kit').catch((error) => {
    // Without a network the script does not come; the next room logs in again.
    loading = undefined;
    isLoggedIn = false;
    throw error;
  });
  return loading;
}

/** Nobody waits for these: a kit that never came has nothing to be told. */
const told = (method: keyof Kit['methods']) => (params: Params) => {
  kit().then(
    ({ methods }) => methods[method](params),
    () => {},
  );
};

/** The line opens, and opens again, by itself. */
function logIn(params: Params) {
  if (params.yxUserId) told('imLogin')(params);
}

const passedOn = [
  'imFetchInfoRespose',
  'imOnSessionPage',
  'imOnP2PMessagingPage',
  'imLeaveP2PMessagingPage',
  'setNewMessageCommunity',
  'updateABTestSwitch',
  'setPrivateChatPermission',
  'common_expressions',
  'refresh_send_count',
  'saveRemark',
  'foldKeyboardFocus',
] as const;

/** The messaging kit. It is loaded with the first login. */
export const im = {
  ...Object.fromEntries(passedOn.map((method) => [method, told(method)])),

  imInit: logIn,
  imLogin(params: Params) {
    isLoggedIn = true;
    logIn(params);
  },
  imLogout() {
    isLoggedIn = false;
    if (loading) told('imLogout')({});
  },
  isImLogin: () => isLoggedIn,

  fetchHistoryMessage: async (params: Params) => (await kit()).fetchHistoryMessage(params),
  sendOrderInfo: async (params: Params) => (await kit()).sendOrderInfo(params),
};
