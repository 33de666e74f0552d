import { cardBack } from './backs';
import { cardFace } from './face';
import { icons } from './icons';
import { dayGround, nightGround, poster, spreadPicture, topicPicture } from './scenes';

const topic = (name: string) => () => topicPicture(name);

/** By folder or by whole path, like all pictures. */
export const tarotPictures: Record<string, (name: string) => string> = {
  ...icons,
  'card-back': cardBack,
  'tarot/card': cardFace,
  'tarot/spread': spreadPicture,
  'tarot/topic': topicPicture,
  'tarot/poster': poster,
  'tarot/tarot/dark-luck-bg': dayGround,
  'flat/2613526844_22aez83y': nightGround,
  // The application knows these four before it has asked for the topics.
  'live/bg/48447c8c26164d3d9b32bda6a34b0657': topic('恋爱指数'),
  'live/bg/ed27cfb3b9bd4b02beb425539334e773': topic('复合机会'),
  'live/bg/bcfd3666db564817929016deb34a6983': topic('事业发展'),
  'live/bg/b288a62c9cec480e8429697dd5f68914': topic('财富之路'),
};
