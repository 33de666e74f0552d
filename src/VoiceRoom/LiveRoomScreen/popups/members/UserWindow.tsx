/*
 * Shows the counsellor a member's card and a second sheet with remark, blacklist and chat ban.
 * Both sheets hang on `userWindowData` in the room's data, so clearing that one field closes them
 * together. Changes to the open card go through `rewrite`, which starts from the card as it is at
 * that moment and not from the one last drawn. `MakeBlack` is keyed by the user, so its switch
 * starts afresh for another member.
 */
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import MessageSquareOff from 'lucide-react-native/icons/message-square-off';
import PencilLine from 'lucide-react-native/icons/pencil-line';
import { getMemberByAccount, roomManager } from '#/features/room/roomManager';
import type { UserWindowData } from '#/features/room/types';
import { RoomUtils } from '#/navigation/roomUtils';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { IconButton } from '#/ui/IconButton';
import { Row } from '#/ui/Row';
import { Switch } from '#/ui/Switch';
import { day } from '#/ui/tokens';
import { PersonSheet, PlainSheet, SheetButton } from '../PersonSheet';
import { changeFollow, isChatBanned, switchChatBan } from './actions';
import { MakeBlack } from './MakeBlack';
import { MemberFacts } from './MemberFacts';

const close = () => roomManager.set({ userWindowData: undefined });

/** Changes the card that is open, if one is. */
const rewrite = (change: (card: UserWindowData) => Partial<UserWindowData> | false) =>
  roomManager.update((data) => {
    // With no card open nothing is written, so a late answer can't bring back a closed one. The
    // card is replaced by a copy; a `change` that returns false adds nothing to it, since
    // spreading false yields no fields.
    const card = data.userWindowData;
    if (card) data.userWindowData = { ...card, ...change(card) };
  });

/**
 * The flag is stored on the card itself, so a newly set card starts with the second sheet closed
 * unless it carries the flag.
 */
const showMore = (showLittle: boolean) => rewrite(() => ({ showLittle }));

/**
 * Takes the card as it was when pressed. With `follow` 0 and 5 fans, success leads to `follow` 1
 * and 6 fans. If the card was loaded again meanwhile and already says 1, its figures are left
 * alone, or this follow would be counted twice.
 */
async function switchFollow({ userId, follow: before }: UserWindowData) {
  const follow = !before;
  // A refused or failed request leaves the card untouched.
  if (!(await changeFollow(userId, follow))) return;
  // Another card may be open by now, or the same one with figures that count this already.
  rewrite(
    (card) =>
      card.userId === userId &&
      Boolean(card.follow) !== follow && {
        follow: Number(follow),
        fansNum: card.fansNum + (follow ? 1 : -1),
      },
  );
}

/** The counsellor's card of a member, and behind its corner what else can be done about them. */
export function UserWindow() {
  const card = roomManager.roomData.userWindowData;
  const account = card?.yxUserId ?? '';
  const member = getMemberByAccount(account);
  // The name in the room goes before the nickname on the card. The remark is left out on purpose
  // of this value: it is used for the title only, while `name` also goes into the notice of a chat
  // ban.
  const name = member?.name ?? card?.userInfo?.nickname ?? '';

  // The card is closed before the page opens, as its sheets would otherwise stay visible in the
  // room's data. Without a user id there is no page to open and the card stays.
  const openPage = () => {
    if (!card?.userId) return;
    close();
    RoomUtils.push('CustomerIndex', { masterUserId: card.userId });
  };
  const icon = { size: size(20), color: day.text, strokeWidth: 1.6 };

  return (
    <>
      <PersonSheet
        visible={Boolean(card)}
        onClose={close}
        avatar={member?.avatar}
        onAvatarPress={openPage}
        name={card?.userInfo?.remark || name}
        corner={
          <IconButton
            icon={Ellipsis}
            label="更多操作"
            color={day.second}
            onPress={() => showMore(true)}
          />
        }
        buttons={
          <>
            <SheetButton title="主页" onPress={openPage} />
            <SheetButton
              title={card?.follow ? '取消关注' : '关注'}
              strong={!card?.follow}
              onPress={() => card && switchFollow(card)}
            />
          </>
        }
      >
        {card && <MemberFacts card={card} name={name} />}
      </PersonSheet>
      <PlainSheet visible={Boolean(card?.showLittle)} onClose={() => showMore(false)} fades>
        <Card rows style={{ marginTop: size(12), paddingHorizontal: size(4) }}>
          <Row
            title="备注"
            icon={<PencilLine {...icon} />}
            onPress={() => roomManager.openBeiZhu(account)}
          />
          <MakeBlack key={card?.userId} userId={card?.userId ?? ''} yxUserId={account} />
          <Row
            title="禁言"
            icon={<MessageSquareOff {...icon} />}
            right={
              <Switch
                label="禁言"
                value={isChatBanned(account)}
                onChange={() => switchChatBan({ account, name })}
              />
            }
          />
        </Card>
      </PlainSheet>
    </>
  );
}
