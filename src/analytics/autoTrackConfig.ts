import { routes, type TrackConfig } from '#/navigation/routes';

export const appIdentity = {
  /** The shell starts the script layer by this name. */
  name: 'main',
  displayName: '澄观璐米',
};

const fixedScreens: TrackConfig[] = [
  { screenName: 'Home', pageID: 'tab-home', pagePath: '/src/screens/Home/index' },
  { screenName: 'Explore', pageID: 'tab-explore', pagePath: '/src/screens/Explore/index' },
  { screenName: 'ChatCure', pageID: 'tab-chat-cure', pagePath: '/src/screens/ChatCure/index' },
  { screenName: 'Mine', pageID: 'tab-mine', pagePath: '/src/screens/Mine/index' },
  { screenName: 'Privacy', pageID: 'privacy', pagePath: '/src/screens/Privacy/index' },
];

/** What the analytics SDK needs to name the pages it reports by itself. */
export const autoTrackConfig = {
  /** The SDK adds the page in front to every event. */
  bindEvent: true,
  pageTitleProp: 'rangers-app-log-title',
  elementIdProp: 'rangers-app-log-id',
  elementCustomProp: 'rangers-app-log-custom',
  pages: [{ appKey: appIdentity.displayName, pageID: 'app', pagePath: '/', ignore: false }],
  navigation: {
    combineApp: true,
    disableApp: true,
    screens: [
      ...fixedScreens.map((screen) => ({ ...screen, ignore: false })),
      ...routes.flatMap(({ trackConfig }) => (trackConfig ? { ...trackConfig } : [])),
    ],
  },
};
