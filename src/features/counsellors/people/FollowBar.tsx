/*
 * Draws one person of a follow list and decides from their type and live state what the row shows
 * and where a tap leads. Customers get their counts of posts and fans, others their skills. The
 * follow button hands the whole item back to the list, which makes the change.
 */
import type { FollowListUser } from '#/api/users';
import { roomManager } from '#/features/room/roomManager';
import { navigate } from '#/navigation/service';
import { Text } from '#/ui/Text';
import { FollowButton } from '../FollowButton';
import { LevelBadge } from '../LevelBadge';
import { SkillTags } from '../SkillTags';
import { PersonRow } from './PersonRow';
import type { FollowListType } from './useFollowList';

interface Props {
  item: FollowListUser;
  type?: FollowListType;
  handleFollow: (item: FollowListUser) => unknown;
}

const CUSTOMER = 1;
const COUNSELLOR = 2;

/** A row of a customer's fans or follows. */
export function FollowBar({ item, type = 'follow', handleFollow }: Props) {
  const { userId, userType, counselor } = item;
  const isCustomer = userType === CUSTOMER;

  // A live room goes before the public page, whatever the person's type.
  function open() {
    if (counselor?.live) roomManager.gotoLiveByUserId(userId, true);
    else navigate('TalentIndex', { masterUserId: userId });
  }

  // A customer who is not live gets no `onPress`, as there is nowhere to lead. A type that is
  // neither 1 nor 2 is treated like a counsellor but goes without the badge.
  return (
    <PersonRow
      name={item.nickname}
      avatar={item.avatar}
      avatarSize={48}
      isLive={counselor?.live}
      onPress={counselor?.live || !isCustomer ? open : undefined}
      badge={userType === COUNSELLOR && <LevelBadge levelName="咨询师" />}
      detail={
        isCustomer ? (
          <Text size={12} tone="second">
            {`动态 ${item.dynamics ?? 0} · 粉丝 ${item.fansNum ?? 0}`}
          </Text>
        ) : (
          <SkillTags skills={counselor?.skills} />
        )
      }
      button={
        <FollowButton
          status={item.followStatus}
          invitation={type === 'fans' ? '回关' : '关注'}
          onPress={() => handleFollow(item)}
        />
      }
    />
  );
}
