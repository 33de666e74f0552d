import { played } from '../rooms/played';
import type { Area } from '../server/area';
import { lines } from '../server/line';

import { aiHistory } from './aiHistory';

import { answering } from './answering';
import { asking } from './asking';
import { birthCalendar } from './birthCalendar';
import { blacklist } from './blacklist';
import { charts } from './charts';
import { checkIn } from './checkIn';
import { coins } from './coins';
import { comments } from './comments';
import { community } from './community';
import { communityMessages } from './communityMessages';
import { complaints } from './complaints';
import { compositeReport } from './compositeReport';
import { counsellorPage } from './counsellorPage';
import { counsellorProfile } from './counsellorProfile';
import { counsellors } from './counsellors';
import { couponGifts } from './couponGifts';
import { coupons } from './coupons';
import { customerService } from './customerService';
import { dailyCard } from './dailyCard';
import { deactivation } from './deactivation';
import { device } from './device';
import { evaluation } from './evaluation';
import { examResults } from './examResults';
import { exchange } from './exchange';
import { follows } from './follows';
import { followUps } from './followUps';
import { fortune } from './fortune';
import { goingLive } from './goingLive';
import { healers } from './healers';
import { healingTalks } from './healingTalks';
import { help } from './help';
import { home } from './home';
import { homeFeed } from './homeFeed';
import { homePopups } from './homePopups';
import { hub } from './hub';
import { interestTags } from './interestTags';
import { invitations } from './invitations';
import { links } from './links';
import { login } from './login';
import { lovePortrait } from './lovePortrait';
import { masters } from './masters';
import { matching } from './matching';
import { memberCards } from './memberCards';
import { memories } from './memories';
import { messaging } from './messaging';
import { mine } from './mine';
import { notifications } from './notifications';
import { online } from './online';
import { orderHistory } from './orderHistory';
import { orders } from './orders';
import { peopleLists } from './peopleLists';
import { phoneBinding } from './phoneBinding';
import { places } from './places';
import { postLists } from './postLists';
import { postRelease } from './postRelease';
import { posts } from './posts';
import { privateChats } from './privateChats';
import { profiles } from './profiles';
import { promotions } from './promotions';
import { rateService } from './rateService';
import { rating } from './rating';
import { readings } from './readings';
import { reports } from './reports';
import { rights } from './rights';
import { rooms } from './rooms';
import { settings } from './settings';
import { sharing } from './sharing';
import { spreads } from './spreads';
import { square } from './square';
import { switches } from './switches';
import { talks } from './talks';
import { tarot } from './tarot';
import { update } from './update';
import { uploads } from './uploads';
import { userReports } from './userReports';
import { weChatBinding } from './weChatBinding';
import { workbench } from './workbench';

/** Every feature of the backend, one line each. */
export const areas: Area[] = [
  aiHistory,
  answering,
  asking,
  birthCalendar,
  blacklist,
  charts,
  checkIn,
  coins,
  comments,
  community,
  communityMessages,
  complaints,
  compositeReport,
  counsellorProfile,
  counsellorPage,
  counsellors,
  couponGifts,
  coupons,
  customerService,
  dailyCard,
  deactivation,
  device,
  evaluation,
  examResults,
  exchange,
  followUps,
  follows,
  goingLive,
  fortune,
  healers,
  healingTalks,
  help,
  home,
  homeFeed,
  homePopups,
  hub,
  interestTags,
  invitations,
  lines,
  links,
  login,
  lovePortrait,
  masters,
  matching,
  memberCards,
  memories,
  messaging,
  online,
  mine,
  notifications,
  orderHistory,
  orders,
  peopleLists,
  phoneBinding,
  places,
  played,
  postLists,
  postRelease,
  posts,
  privateChats,
  profiles,
  promotions,
  rateService,
  rating,
  readings,
  reports,
  rights,
  rooms,
  settings,
  sharing,
  spreads,
  square,
  switches,
  talks,
  tarot,
  update,
  uploads,
  userReports,
  weChatBinding,
  workbench,
];
