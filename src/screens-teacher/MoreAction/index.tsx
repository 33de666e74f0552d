/*
 * Draws the page of actions on one other person, whose ids come in as route parameters. The
 * identity held by roomManager decides between two cards, which share the remark row and
 * useBlacklistSwitch. A user confirms a block in a question, whereas a teacher is first checked
 * against the limit and then fills in a form. For that, TeacherActions keeps the kind of form,
 * whether it is open and the chosen reason, and passes them to the popup and its sheet of reasons.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import MessageSquareWarning from 'lucide-react-native/icons/message-square-warning';
import SquarePen from 'lucide-react-native/icons/square-pen';
import UserRoundX from 'lucide-react-native/icons/user-round-x';
import { Fragment, useEffect, useState } from 'react';
import type { Id } from '#/api/calls';
import { queryBlackListLimit } from '#/api/userActions';
import { BlacklistRow } from '#/features/room/BlacklistRow';
import { askToBlock } from '#/features/room/blacklist';
import { roomManager } from '#/features/room/roomManager';
import { useBlacklistSwitch } from '#/features/room/useBlacklistSwitch';
import { FUNCTION_KEY_REALBLACK, FunctionUtils } from '#/navigation/functionUtils';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Card } from '#/ui/Card';
import { useSteady } from '#/ui/hooks/useSteady';
import { Row } from '#/ui/Row';
import { Screen } from '#/ui/Screen';
import { Switch } from '#/ui/Switch';
import { day } from '#/ui/tokens';
import { ExplainedRow } from './ExplainedRow';
import { FeedBackPopup } from './FeedBackPopup';
import { BLACKLIST, FEEDBACK, type PopupType } from './forms';
import { SelectFeedBackContent } from './SelectFeedBackContent';

interface Other {
  userId: Id;
  yxUserId: string;
  /** Leaves the remark out. */
  hiddleNickAction?: unknown;
}

/** What can be done about one other person. */
export default function MoreAction() {
  const params = (useRoute().params ?? {}) as Partial<Other>;
  // A page opened without parameters gets empty ids instead of undefined, so that the cards can
  // count on strings.
  const other = { ...params, userId: params.userId ?? '', yxUserId: params.yxUserId ?? '' };
  // The choice is drawn with the user id as its key, so another person starts with fresh state: no
  // open form and no reason left over from the one before.
  const Actions = roomManager.identityIsTeacher() ? TeacherActions : UserActions;
  return (
    <Screen title="更多操作" scroll>
      <Actions key={other.userId} {...other} />
    </Screen>
  );
}

const RemarkRow = ({ yxUserId }: Pick<Other, 'yxUserId'>) => (
  <Row
    title="备注"
    icon={<SquarePen size={size(20)} color={day.text} strokeWidth={1.6} />}
    onPress={() => roomManager.openBeiZhu(yxUserId)}
  />
);

function UserActions({ userId, yxUserId, hiddleNickAction }: Other) {
  // While isBlocked is undefined the row stays away, because neither of its two states could be
  // shown truthfully.
  const { isBlocked, clickBlack, realBlack } = useBlacklistSwitch(userId, yxUserId);
  // Handed to clickBlack as the step that leads to a block. There is no form on this side, so the
  // reason sent is a fixed text.
  const ask = () =>
    askToBlock(() => realBlack({ blockedUserId: userId, reason: '直播间弹窗手动点击' }));
  return (
    <Card rows>
      {!hiddleNickAction && <RemarkRow yxUserId={yxUserId} />}
      {isBlocked !== undefined && (
        <BlacklistRow isBlocked={isBlocked} onPress={() => clickBlack(ask)} />
      )}
    </Card>
  );
}

function TeacherActions({ userId, yxUserId, hiddleNickAction }: Other) {
  const navigation = useNavigation();
  const { isBlocked, clickBlack, realBlack } = useBlacklistSwitch(userId, yxUserId);
  // Keeps its value when the form closes. The popups are keyed by it, so they stay mounted with
  // their own wording while they are being hidden.
  const [popupType, setPopupType] = useState<PopupType>(FEEDBACK);
  // Undefined while no form is open; otherwise the same as popupType, since openForm sets both
  // together.
  const [openedForm, setOpenedForm] = useState<PopupType>();
  const [showsReasons, setShowsReasons] = useState(false);
  const [reason, setReason] = useState('');
  // Makes this page's realBlack reachable under the key, and registers again whenever the function
  // changes. What register returns becomes the effect's cleanup.
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_REALBLACK, realBlack), [realBlack]);

  function openForm(type: PopupType) {
    // Reopening the same kind keeps the reason chosen before. Going from feedback to the blacklist
    // empties it, since a feedback reason is not among those for blocking.
    if (type !== popupType) setReason('');
    setPopupType(type);
    setOpenedForm(type);
  }
  // Read after the await in lahei, where openedForm itself would still have the value from the
  // drawing in which the switch was pressed.
  const { hasForm } = useSteady({ hasForm: () => openedForm !== undefined });
  // Asks for the limit before the form appears, so nobody fills it in for nothing. Besides a
  // missing reply, leaving the page or opening a form in the meantime ends it silently.
  async function lahei() {
    // Of a call without a reply the client has told the user.
    const reply = await queryBlackListLimit().catch(() => undefined);
    // Who has gone on to the feedback meanwhile keeps what is entered there.
    if (!reply || !navigation.isFocused() || hasForm()) return;
    // Truthy content means that another block is still allowed; otherwise only the notice about
    // the seven days appears.
    if (reply.content) openForm(BLACKLIST);
    else showToast('您已达到近7日拉黑用户最大次数限制');
  }

  return (
    <>
      <Card rows>
        {!hiddleNickAction && <RemarkRow yxUserId={yxUserId} />}
        {isBlocked !== undefined && (
          <ExplainedRow
            icon={UserRoundX}
            title="加入黑名单"
            description="将用户加入黑名单后对方将无法给您发消息，无法向您发起提问/连麦等任何咨询服务。"
            hint="7日内最多可拉黑10位用户"
            right={
              <Switch label="加入黑名单" value={isBlocked} onChange={() => clickBlack(lahei)} />
            }
          />
        )}
        <ExplainedRow
          icon={MessageSquareWarning}
          title="反馈"
          description="提交反馈后，运营人员将会对该用户进行审核，对方可继续向您发送消息，发起提问/连麦等咨询服务。"
          onPress={() => openForm(FEEDBACK)}
        />
      </Card>
      {/* The other kind of form begins empty, with reasons of its own. */}
      <Fragment key={popupType}>
        <FeedBackPopup
          popupType={popupType}
          visible={openedForm === popupType}
          userId={userId}
          reason={reason}
          onPickReason={() => setShowsReasons(true)}
          // A late reply to the feedback must not close the other form.
          onClose={() => setOpenedForm((open) => (open === popupType ? undefined : open))}
        />
        <SelectFeedBackContent
          popupType={popupType}
          visible={showsReasons}
          reason={reason}
          onChoose={setReason}
          onClose={() => setShowsReasons(false)}
        />
      </Fragment>
    </>
  );
}
