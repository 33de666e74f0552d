/*
 * Draws the header of the open drawer, with the way back, the chosen profile, a switch to another
 * profile and the share button. The same flag that shows the bar also starts and ends the page
 * visit for the analytics, so the component can stay mounted while the drawer is closed.
 */
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import Share2 from 'lucide-react-native/icons/share-2';
import SquarePen from 'lucide-react-native/icons/square-pen';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { routeAnalytics } from '#/analytics';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { Avatar } from '#/ui/Avatar';
import { IconButton } from '#/ui/IconButton';
import { Text } from '#/ui/Text';
import { shareIndex } from './shareIndex';

const PAGE = 'fortune_page';
/**
 * The relation id for which the avatar comes from the account; for other profiles it comes from
 * the profile itself.
 */
const SELF = 1;

const chooseProfile = () => navigate('ArchiveManage', { select: 1, selectLimit: 'fate' });
const share = () => shareIndex('指数详情右上角点击分享每日指数');

interface Props {
  isPulledDown: boolean;
  goBack(): void;
}

/** The top of the open drawer: whose fortune it is. A visit of the fortune lasts while this shows. */
export function UserNav({ isPulledDown, goBack }: Props) {
  const profile = useAppSelector((state) => state.profiles.fateProfile);
  const ownAvatar = useAppSelector((state) => state.userInfo.avatar);
  const avatar = profile?.profileRelationId === SELF ? ownAvatar : profile?.profileAvatar;

  // The cleanup runs when the drawer closes and also on unmounting while it is open, so an
  // exposure is followed by its leave in both cases.
  useEffect(() => {
    if (!isPulledDown) return;
    routeAnalytics.onPageExposure(PAGE);
    return () => routeAnalytics.onPageLeave(PAGE);
  }, [isPulledDown]);

  // Must stay below the hooks: returning earlier would change their number between renders and
  // skip the cleanup's effect.
  if (!isPulledDown) return null;
  return (
    <View style={styles.bar}>
      <IconButton icon={ChevronLeft} size={26} label="返回" onPress={goBack} />
      <View style={styles.person}>
        {avatar ? <Avatar uri={avatar} size={20} round /> : null}
        <Text size={17} bold numberOfLines={1} role="heading" style={styles.name}>
          {profile?.nickname}
        </Text>
        <IconButton
          icon={SquarePen}
          size={16}
          label="切换档案"
          onPress={chooseProfile}
          style={styles.edit}
        />
      </View>
      <IconButton icon={Share2} size={20} label="分享" onPress={share} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: size(44),
    paddingHorizontal: size(4),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  person: { flexDirection: 'row', alignItems: 'center' },
  name: { maxWidth: size(200), marginLeft: size(6) },
  edit: { marginLeft: -size(7), marginRight: -size(14) },
});
