/*
 * Shows the conversation to its counsellor and lets single answer items be deleted.
 * ConsultantAnswer draws the heading, or nothing at all for an empty list, and ChatList gives each
 * turn to ConsultantInfo or UserChat by its answer type. A deletion runs from a bubble through a
 * dialog to the server, and only then changes the parent's turns.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { deleteAnswerItem } from '#/api/answering';
import type { Id } from '#/api/calls';
import { QUESTION_STATUS } from '#/api/questionRecords';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Avatar } from '#/ui/Avatar';
import { DialogUtils } from '#/ui/Dialog';
import { useSteady } from '#/ui/hooks/useSteady';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';
import { AudioTextCard, bubbleOf } from '../audio/AudioTextCard';
import { ANSWER_TYPE, type PreparedTurn } from '../record';
import { Author } from './Author';
import { UserChat } from './UserChat';

interface ListProps {
  /** The turns as they are to be shown. */
  chatList?: PreparedTurn[];
  /** Changes the turns as they were loaded. */
  setChatList: (change: (turns: PreparedTurn[]) => PreparedTurn[]) => void;
  /**
   * Called with true after a confirmed deletion, and also after a lost reply, when the outcome is
   * unknown.
   */
  setEditState: (isEdited: boolean) => void;
  /** Loads the turns again. */
  onUpdate: () => Promise<void>;
  /**
   * While it is IN_SERVICE the counsellor's turns lose their heads; any other value, undefined
   * included, shows them.
   */
  questionStatus?: number;
}

/** The conversation as its counsellor sees it. With `showStatus` it is marked as not yet submitted. */
export const ConsultantAnswer = memo(
  ({ showStatus, ...list }: ListProps & { showStatus?: boolean }) =>
    list.chatList?.length ? (
      <View style={styles.section}>
        <View style={styles.heading}>
          <Text size={17} bold role="heading">
            咨询师解答
          </Text>
          {showStatus && <Text style={styles.unsubmitted}>(待提交)</Text>}
        </View>
        <ChatList {...list} />
      </View>
    ) : null,
);

function ChatList({ chatList, setChatList, setEditState, onUpdate, questionStatus }: ListProps) {
  async function remove(id: Id) {
    // A call that got no reply has told the user so.
    const reply = await deleteAnswerItem(id).catch(() => undefined);
    // A reply without content is a refusal: the user sees the server's message, or the fallback if
    // that is empty, and neither the turns nor the edit state change.
    if (reply && !reply.content) return showToast(reply.errorMsg || '删除失败');
    setEditState(true);
    // It may be gone all the same, with only the reply lost.
    if (!reply) return onUpdate();
    // Works on the turns as they are now, not as they were before the wait. It matches by id
    // because the shown list may differ from the loaded one: deleting 2 from items 1, 2, 3 leaves
    // 1, 3. A turn that loses its last item stays, with empty details.
    setChatList((turns) =>
      turns.map((turn) => ({ ...turn, details: turn.details.filter((item) => item.id !== id) })),
    );
  }
  // Asking and deleting are kept apart: a bubble only opens the dialog, and remove runs on
  // confirmation alone.
  const { askToDelete } = useSteady({
    askToDelete: (id: Id) =>
      DialogUtils.showDialog({
        title: '确定要删除吗？',
        alertText: '确定',
        onCancel: () => {},
        onAlert: () => remove(id),
      }),
  });

  // The position can serve as key because a deletion empties turns but never removes or reorders
  // them.
  return chatList?.map((turn, index) =>
    turn.answerType === ANSWER_TYPE.ANSWER ? (
      <ConsultantInfo
        key={index}
        turn={turn}
        showsAuthor={questionStatus !== QUESTION_STATUS.IN_SERVICE}
        onDelete={askToDelete}
      />
    ) : (
      <UserChat
        key={index}
        userInfo={turn.userInfo}
        notice={turn.notice}
        messageList={turn.details}
        isMini
      />
    ),
  );
}

interface TurnProps {
  turn: PreparedTurn;
  showsAuthor: boolean;
  onDelete: (id: Id) => void;
}

/**
 * Stands in for a missing or empty notice. It takes no props, so one element made at load time
 * serves every turn.
 */
const expectedTime = (
  <Text>
    预计<Text tone="action">30分钟</Text>内为您解答
  </Text>
);

/**
 * Each item decides by its own canDelete whether it may be deleted; the id then travels up through
 * onDelete.
 */
function ConsultantInfo({ turn: { userInfo, notice, details }, showsAuthor, onDelete }: TurnProps) {
  const { avatar, nickname } = userInfo ?? {};
  return (
    <View style={styles.turn}>
      {showsAuthor && (
        <Author
          portrait={<Avatar uri={avatar} name={nickname} size={40} round />}
          nickname={nickname}
          notice={notice || expectedTime}
        />
      )}
      {details.map((detail) => (
        <AudioTextCard
          key={detail.id}
          {...bubbleOf(detail)}
          canDelete={detail.canDelete}
          delCurrentMsg={onDelete}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: space.margin, paddingTop: size(20), gap: size(16) },
  heading: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  unsubmitted: { color: day.warm },
  turn: { gap: size(10) },
});
