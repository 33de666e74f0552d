import { getAstroImage } from '#/api/readings';
import { timeout } from '#/lib/timing';
import { bindProfiles } from './chartChoice';
import { sendReading } from './connection';
import { isShowSwitchTarotTextItem } from './proposal';
import { logFailure, type Talk } from './talk';

/** It goes on when the page has closed: the history wants the picture too. */
async function getAstroImageWithRetry(talk: Talk) {
  const chart = { profileIds: talk.profileIds, chartEnglishName: talk.view.useAstro?.englishName };
  const ask = async () => {
    const reply = await getAstroImage(chart).catch(logFailure('getAstroImage'));
    return (reply?.success && reply.content) || undefined;
  };
  const picture = await ask();
  if (picture) return picture;
  await timeout(1000);
  return talk.isSameUser() ? ask() : undefined;
}

export function startAstroAi(talk: Talk) {
  isShowSwitchTarotTextItem(talk);
  // They may have changed since the question.
  bindProfiles(talk);
  const id = talk.append({ name: 'TarotCardShot', type: 'astro', content: '' });
  void getAstroImageWithRetry(talk).then((picture) => talk.fillPicture(id, picture));
  sendReading(talk);
}
