import type { BirthHotTopic } from '#/api/birthCalendar';
import type { MasterInfo } from '#/api/masters';
import { NavigationService } from '#/navigation/service';
import { store } from '#/store';

const { navigate, replace } = NavigationService;

const talkWith = (master: MasterInfo, about: object) => ({
  master,
  masterId: master.masterId,
  theme: 'yellow',
  ...about,
});

/** The master speaks about the chosen profile, so there must be one. */
export function askQuestion(master: MasterInfo, question: string) {
  const { profilesCount, singleUser } = store.getState().profiles;
  const talk = talkWith(master, { customInputContent: question });
  const pageCb = () => replace('TarotSession', talk);
  if (!profilesCount) navigate('ModifyArchive', { pageCb });
  else if (!singleUser.length) replace('ArchiveManage', { select: 1, pageCb });
  else navigate('TarotSession', talk);
}

/** Whoever has profiles can still choose one in the conversation. */
export function askAbout({ topicId, masterInfoVO }: BirthHotTopic) {
  const talk = talkWith(masterInfoVO, { topicId });
  const choose = () =>
    replace('ArchiveManage', { select: 1, pageCb: () => replace('TarotSession', talk) });
  if (store.getState().profiles.profilesCount) navigate('TarotSession', talk);
  else navigate('ModifyArchive', { pageCb: choose });
}
