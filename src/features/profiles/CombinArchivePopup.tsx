import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { Button } from '#/ui/Button';
import { LuMiModal } from '#/ui/LuMiModal';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { TapOutside } from '#/ui/TapOutside';
import { Text } from '#/ui/Text';
import { Theme } from '#/ui/theme';
import { day, radius, space } from '#/ui/tokens';
import { pick } from './gatherProfiles';
import type { ArchivePickResult } from './picking';
import { withPair } from './withProfiles';

export interface CombinArchiveHandle {
  show(options: {
    /** Goes on to what needs two people; gets the pair when the user had to choose it first. */
    cb?: (result?: ArchivePickResult) => void;
    /** For "添加档案". */
    confirmCb?: () => void;
  }): void;
}

/** What "添加档案" will do. One for all pages: the prompt that opened last has set it. */
let pending: (() => void) | undefined;

/**
 * Stands before everything that is about two people. Its page places it once and asks by its `ref`:
 * with a pair it goes on at once, without one it lets the user choose, or asks for more profiles.
 */
export function CombinArchivePopup({ ref }: { ref?: Ref<CombinArchiveHandle> }) {
  const [visible, setVisible] = useState(false);
  const { comment } = useWording();
  const count = useAppSelector(({ profiles }) => profiles.profilesCount);

  useImperativeHandle(
    ref,
    () => ({
      show({ cb, confirmCb }) {
        withPair(({ combinUser, profilesCount }) => {
          if (combinUser.length >= 2) return cb?.();
          if (profilesCount >= 2) return pick(2, cb);
          pending = confirmCb;
          setVisible(true);
        });
      },
    }),
    [],
  );

  function close() {
    pending = undefined;
    setVisible(false);
  }
  function add() {
    const confirm = pending;
    close();
    confirm?.();
  }

  return (
    <LuMiModal visible={visible} animationIn="zoomIn" animationOut="zoomOut" backdropOpacity={0.6}>
      <TapOutside onPress={close} />
      <Theme mode="day">
        <View style={styles.card}>
          <View style={styles.header}>
            <StarRing size={size(150)} style={styles.left} />
            <StarRing size={size(150)} style={styles.right} />
          </View>
          <Text size={18} bold center role="heading">
            {comment.compatibility}需要两个人的档案哦!
          </Text>
          <Text size={16} tone="second" center>
            目前已有 <Text tone="action">{count}</Text> 个档案，还需添加{' '}
            <Text tone="action">{Math.max(2 - count, 0)}</Text> 个
          </Text>
          <View style={styles.buttons}>
            <Button title="晚点再说" look="outline" onPress={close} style={styles.button} />
            <Button title="添加档案" onPress={add} style={styles.button} />
          </View>
        </View>
      </Theme>
    </LuMiModal>
  );
}

const styles = StyleSheet.create({
  card: {
    width: size(320),
    gap: size(8),
    paddingBottom: size(20),
    borderRadius: radius.sheet,
    backgroundColor: day.card,
    overflow: 'hidden',
  },
  header: {
    height: size(148),
    marginBottom: size(12),
    overflow: 'hidden',
    ...gradient('linear-gradient(120deg, #212036, #462693)'),
  },
  left: { position: 'absolute', left: size(38), top: size(-1) },
  right: { position: 'absolute', right: size(38), top: size(-1) },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: space.gap,
    marginTop: size(12),
  },
  button: { width: size(136), paddingHorizontal: size(4) },
});
