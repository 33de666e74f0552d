/*
 * Decides which screen comes before a conversation with a master. Both functions build the route
 * parameters first, then let withProfiles tell whether a profile exists, and pass the rest of the
 * way along as pageCb.
 */
import type { BirthHotTopic } from '#/api/birthCalendar';
import type { MasterInfo } from '#/api/masters';
import { withProfiles } from '#/features/profiles/withProfiles';
import { NavigationService } from '#/navigation/service';

const { navigate, replace } = NavigationService;

const talkWith = (master: MasterInfo, about: object) => ({
  master,
  masterId: master.masterId,
  theme: 'yellow',
  ...about,
});

/** The master speaks about the chosen profile, so there must be one. */
export function askQuestion(master: MasterInfo, question: string) {
  const talk = talkWith(master, { customInputContent: question });
  // Replaces the screen it is called from, so going back from the conversation does not lead into
  // the finished form.
  const pageCb = () => replace('TarotSession', talk);
  withProfiles(({ profilesCount, singleUser }) => {
    if (!profilesCount) navigate('ModifyArchive', { pageCb });
    else if (!singleUser.length) replace('ArchiveManage', { select: 1, pageCb });
    else navigate('TarotSession', talk);
  });
}

/** Whoever has profiles can still choose one in the conversation. */
export function askAbout({ topicId, masterInfoVO }: BirthHotTopic) {
  const talk = talkWith(masterInfoVO, { topicId });
  // Used only after a first profile has been made: choose it, then talk.
  const choose = () =>
    replace('ArchiveManage', { select: 1, pageCb: () => replace('TarotSession', talk) });
  withProfiles(({ profilesCount }) => {
    if (profilesCount) navigate('TarotSession', talk);
    else navigate('ModifyArchive', { pageCb: choose });
  });
}
