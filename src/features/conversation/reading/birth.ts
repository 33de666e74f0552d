/*
 * Leads a question about birth from the check of its scope to the reading. handleBazi stores the
 * verdict on talk.state, appends an acceptance or a refusal, and moves the talk to read-birth.
 * From then on startBtnText decides what startBaziAi does: insisting turns a refusal into an
 * acceptance, confirming files the acceptance as history and sends the reading. state.answerId
 * ties the steps together, as it points at the item that waits. followChosenProfile keeps that
 * item and the greeting in step with the chosen person.
 */
import { getCheckBirth, queryBaseInfo } from '#/api/birthCalendar';
import { getMasterList } from '#/api/masters';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { MasterType } from '../masterType';
import { sendReading } from './connection';
import { StartLabel } from './state';
import { logFailure, profilesOf, type Talk } from './talk';

const chosenId = () => profilesOf('single')[0]?.profileId;

/** Stems, then branches, of the chosen profile. Never fails: what is not known is "". */
export async function getBaziArr(profileId = chosenId()) {
  const reply = profileId
    ? await queryBaseInfo({ lateZiHour: true, trueSolarTime: true, profileId }).catch(
        logFailure('getBaziArr'),
      )
    : undefined;
  const sizhu = reply?.content?.detail_info?.sizhu;
  const pillars = [sizhu?.year, sizhu?.month, sizhu?.day, sizhu?.hour];
  // Both rows keep four places, for year, month, day and hour, so a gap does not shift the others:
  // if only the year is known, as 甲 and 子, the result is [['甲','','',''],['子','','','']].
  return [pillars.map((pillar) => pillar?.tg ?? ''), pillars.map((pillar) => pillar?.dz ?? '')];
}

/** The full list knows more of the chosen profile than the selection does. */
function chosenRecords() {
  const { profilesList, singleUser } = store.getState().profiles;
  const records = profilesList.filter(({ id }) => id === chosenId());
  return records.length ? records : singleUser;
}

function noOutRange(talk: Talk) {
  const { state } = talk;
  state.startBtnText = StartLabel.confirm;
  state.answerId = talk.append({
    content: state.judgeBirthdayMaster.non_out_scope_msg,
    baziType: 'noOutRange',
    sessionType: 'birth',
    profiles: chosenRecords(),
  });
}

function outRange(talk: Talk) {
  const { state } = talk;
  const { out_scope_msg: content, moYunSou } = state.judgeBirthdayMaster;
  const { userQuestionText } = state;
  state.startBtnText = StartLabel.insist;
  state.answerId = talk.append({ content, baziType: 'outRange', moYunSou, userQuestionText });
}

async function seniorMaster() {
  const reply = await getMasterList().catch(logFailure('getMasterList'));
  return reply?.content?.find(({ masterType }) => masterType === MasterType.seniorBirth);
}

/** Asks whether the question is one for this master, who then accepts it or names another. */
export async function handleBazi(talk: Talk, isLatest: () => boolean) {
  const { state, view, setup } = talk;
  const reply = await getCheckBirth({
    masterInfoId: view.master?.masterId ?? setup.masterId,
    masterNickname: view.master?.nickname ?? '',
    question: state.userQuestionText,
  }).catch(logFailure('getCheckBirth'));
  const verdict = reply?.content;
  // The list of masters is needed only for a refusal. If it cannot be read or has no such master,
  // the refusal is appended without one.
  const moYunSou = verdict?.out_scope_flag && isLatest() ? await seniorMaster() : undefined;
  // Stands after the last wait and before the first write, so a late verdict on an older question
  // changes neither state nor page, and its failure raises no toast.
  if (!isLatest()) return;
  if (!verdict) {
    talk.offerAgain();
    talk.show();
    return showToast('网络请求失败，请稍后再试。');
  }

  // Must precede outRange and noOutRange, which take their texts from it. noOutRange may read it
  // once more, when the user insists.
  state.judgeBirthdayMaster = { ...verdict, moYunSou };
  if (verdict.out_scope_flag) outRange(talk);
  else noOutRange(talk);
  talk.show({ stage: 'read-birth' });
}

/** The acceptance, as long as it waits for the user's word. */
function waitingAcceptance(talk: Talk) {
  const item = talk.item(talk.state.answerId);
  return talk.stage === 'read-birth' && item?.baziType === 'noOutRange' ? item : undefined;
}

/** The user moves past the acceptance: into the reading, or back to the question. */
export function updateHistoryBaziMessage(talk: Talk, baziConfirmFile: boolean) {
  const item = waitingAcceptance(talk);
  if (!item) return;
  const profiles = item.profiles ?? profilesOf('single');
  const past = { sessionType: 'histroyBirth', baziConfirmFile } as const;
  talk.change(item.id, past);
  talk.updateMessageLoop(item.id, { ...past, baziType: 'noOutRange', profiles });
}

export function startBaziAi(talk: Talk) {
  if (talk.state.startBtnText === StartLabel.insist) {
    talk.append({ role: 'user', content: StartLabel.insist });
    // This also sets the label to confirm, so the next press takes the other branch and starts the
    // reading.
    noOutRange(talk);
  } else {
    // Goes first: sendReading replaces state.answerId and leaves read-birth, after which the
    // acceptance would not be found.
    updateHistoryBaziMessage(talk, true);
    sendReading(talk);
  }
}

/** Another person was chosen: what is not history yet follows. */
export async function followChosenProfile(talk: Talk) {
  const acceptance = waitingAcceptance(talk);
  const profiles = chosenRecords();
  if (acceptance && profiles.length) {
    talk.change(acceptance.id, { profiles });
    talk.show();
    talk.updateMessageLoop(acceptance.id, {
      sessionType: 'birth',
      baziType: 'noOutRange',
      profiles,
    });
  }

  const greeting = talk.items.find((item) => item.state);
  if (talk.stage === 'post-birth' || greeting?.state !== 'answer') return;
  const profileId = chosenId();
  const baziArr = await getBaziArr(profileId);
  // The choice may change during the wait. If 1 gives way to 2, the pillars of 1 are dropped here
  // instead of landing under the name of 2.
  if (talk.isOver || profileId !== chosenId()) return;
  talk.change(greeting.id, { baziArr });
  talk.show();
  talk.updateMessageLoop(greeting.id, { baziArr });
}
