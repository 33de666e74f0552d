import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { memo, useEffect } from 'react';
import { View } from 'react-native';
import type { Id } from '#/api/calls';
import { useWording } from '#/features/settings/useWording';
import { FunctionUtils } from '#/navigation/functionUtils';
import { identityIsTeacher } from '#/session/identity';
import { useInsets } from '#/ui/Screen';
import { day } from '#/ui/tokens';
import { BaseCommunityList } from '../feed/BaseCommunityList';
import { hostKey } from '../feed/keys';
import { TabBar } from '../feed/TabBar';
import { FOLLOWING } from '../feed/TabContent';
import { publish } from '../openEditor';
import { PublishButton } from '../PublishButton';
import { HeaderView } from './HeaderView';

const RECOMMENDED = 0;

/** The community's front door: a pane of 在线 for customers, a tab of its own for counsellors. */
export const SquareScreen = memo(function SquareScreen({
  bgColor = day.page,
}: {
  bgColor?: string;
}) {
  const navigation = useNavigation();
  const postId = useRoute<RouteProp<{ square: { postId?: Id } | undefined }>>().params?.postId;

  // The editor leaves the id of a released post. The feed's keys are there by now, also on the
  // first visit: the effects of what lies inside run first.
  useEffect(() => {
    if (!postId) return;
    FunctionUtils.invoke(hostKey('scene'), { postId, tool: { type: RECOMMENDED } });
    navigation.setParams({ squareTab: undefined, postId: undefined } as object);
  }, [postId]);

  return <SquareScreenView bgColor={bgColor} />;
});

const SquareScreenView = memo(function SquareScreenView({ bgColor }: { bgColor: string }) {
  const { comment } = useWording();
  const { top } = useInsets();
  const tools = [
    { name: '关注', type: FOLLOWING },
    { name: '推荐', type: RECOMMENDED },
    { name: comment.tarot, type: 1 },
    { name: '星图', type: 2 },
    { name: comment.birthday, type: 3 },
    { name: '心理', type: 5 },
  ];

  return (
    <View style={{ flex: 1, backgroundColor: bgColor, paddingTop: identityIsTeacher() ? top : 0 }}>
      <BaseCommunityList
        tools={tools}
        objective="scene"
        scene="广场"
        initialTabName={String(RECOMMENDED)}
        headerHeight={102}
        headerColor={bgColor}
        renderHeader={() => <HeaderView />}
        renderTabBar={(bar) => <TabBar {...bar} />}
      />
      <PublishButton onPress={publish} />
    </View>
  );
});
