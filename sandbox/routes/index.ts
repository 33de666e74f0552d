import type { Area } from '../area';
import { blacklist } from './blacklist';
import { coins } from './coins';
import { community } from './community';
import { counsellors } from './counsellors';
import { device } from './device';
import { evaluation } from './evaluation';
import { home } from './home';
import { login } from './login';
import { messaging } from './messaging';
import { profiles } from './profiles';
import { rating } from './rating';
import { rights } from './rights';
import { rooms } from './rooms';
import { settings } from './settings';
import { switches } from './switches';
import { tarot } from './tarot';
import { update } from './update';
import { uploads } from './uploads';

/** Every feature of the backend, one line each. */
export const areas: Area[] = [
  blacklist,
  coins,
  community,
  counsellors,
  device,
  evaluation,
  home,
  login,
  messaging,
  profiles,
  rating,
  rights,
  rooms,
  settings,
  switches,
  tarot,
  update,
  uploads,
];
