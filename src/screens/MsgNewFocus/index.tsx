/*
 * Lists the people who have begun to follow the user, each with a button to follow back.
 * `MessageList` loads the messages and `isFollow` lets through those with a user and a follow
 * action. `Row` draws the person and leaves the relation to `RightView`. Only counsellors can be
 * opened, either in their live room or on their own page.
 */
import { StyleSheet, View } from 'react-native';
import type { CommunityMessage } from '#/api/community';
import { ActionType, LiveStatus, MessageType, UserType } from '#/api/postCodes';
import { MessageList } from '#/features/community/messages/MessageList';
import { LONGEST_NAME } from '#/features/community/messages/MessageRow';
import { LevelBadge } from '#/features/counsellors/LevelBadge';
import { PersonRow } from '#/features/counsellors/people/PersonRow';
import { roomManager } from '#/features/room/roomManager';
import { RoomUtils } from '#/navigation/roomUtils';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';
import { type Follower, RightView } from './RightView';

type FollowMessage = CommunityMessage & { user: Follower };

/**
 * `user` can be missing from a message, and the rows read it unguarded, so both conditions are
 * needed for the narrowed type to hold.
 */
const isFollow = (message: CommunityMessage): message is FollowMessage =>
  Boolean(message.user) && message.actionType === ActionType.FOLLOW;

/** Who has begun to follow the user. */
export default function MsgNewFocus() {
  return (
    <MessageList
      messageType={MessageType.FOLLOWS}
      understands={isFollow}
      // A refresh that brings another relation is believed too.
      row={({ id, user }) => <Row key={`${id}-${user.followStatus}`} user={user} />}
      emptyText="最近还没有人关注你哦～"
    />
  );
}

/**
 * Both flags come from the message itself, so a row shows the person as they were when the list
 * was loaded.
 */
function Row({ user }: { user: Follower }) {
  const isCounsellor = user.userType === UserType.CONSULTANT;
  const isLive = user.liveStatus === LiveStatus.LIVE;

  // Someone who is live is joined in their room; otherwise their page opens. `Row` passes this on
  // for counsellors only, so for anybody else `onPress` is undefined.
  function open() {
    // Not awaited, as nothing here depends on how entering the room ends.
    if (isLive) void roomManager.gotoLiveByUserId(user.userId);
    else navigate('TalentIndex', { masterUserId: user.userId });
  }

  return (
    <View>
      <PersonRow
        name={user.nickname}
        shortName={RoomUtils.getName(user.nickname, LONGEST_NAME)}
        avatar={user.avatar}
        isLive={isLive}
        badge={isCounsellor && <LevelBadge levelName="咨询师" />}
        detail={
          <Text size={12} tone="second" numberOfLines={1}>
            开始关注你了<Text tone="third">{`  ${user.actionTime ?? ''}`}</Text>
          </Text>
        }
        button={<RightView communityUser={user} />}
        onPress={isCounsellor ? open : undefined}
        style={styles.person}
      />
      <View style={styles.separator} />
    </View>
  );
}

const styles = StyleSheet.create({
  // The list keeps the margins and the gaps.
  person: { minHeight: 0, paddingHorizontal: 0, paddingTop: 0 },
  separator: { height: 1, marginLeft: size(44) + space.gap, backgroundColor: day.line },
});
