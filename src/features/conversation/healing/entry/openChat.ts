/*
 * Opens a chat with a healer and reports the tap, for two kinds of entry. Both functions end in a
 * toast when the healer has no id yet, so the chat is opened with a masterId.
 */
import { reportBuryingPoint } from '#/analytics';
import type { HealingTopic } from '#/api/healing';
import type { MasterInfo } from '#/api/masters';
import { navigate } from '#/navigation/service';
import { isLogin } from '#/session/isLogin';
import { showToast } from '#/shell/toast';

const TOO_EARLY = '操作太快了，请重试';

/** From the top card, which asks for no login. */
export function bindHotCue(master?: MasterInfo | null) {
  if (!master?.masterId) return showToast(TOO_EARLY);
  navigate('ChatSession', { masterId: master.masterId, master });
  reportBuryingPoint('cue_click', { name: '点击顶部大卡片疗愈师' });
}

/** From a hot topic ("recommend") or a healer's card ("master"). */
export function handleCueClick(
  master: MasterInfo | null | undefined,
  name: 'recommend' | 'master',
  topic?: HealingTopic,
) {
  // Comes before the healer's check, so without a login nothing is reported and TOO_EARLY is not
  // shown.
  if (!isLogin()) return;
  if (!master?.masterId) return showToast(TOO_EARLY);
  reportBuryingPoint('cue_click', { name });
  // A topic is reported by its pieces, so ['a', 'b'] becomes 'a,b'.
  reportBuryingPoint('healing_enter_session', {
    enter: name === 'recommend' ? topic?.describe?.join(',') : master.nickname,
  });
  navigate('ChatSession', { masterId: master.masterId, master });
}
