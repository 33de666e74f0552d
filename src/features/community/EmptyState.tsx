/*
 * Shows a placeholder for a feed with nothing in it: a picture, a title and a line whose first
 * word can be tapped to refresh. It keeps no state, and the caller sets the spacing and the
 * picture through props.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { EmptyContent } from '#/ui/EmptyContent';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';

interface Props {
  /**
   * Without it the link is still drawn, and a tap does nothing.
   */
  onRefresh?: () => void;
  /** Both as `size()` gives them. */
  topPadding?: number;
  iconTopMargin?: number;
  /** Address of a picture in place of the usual one. */
  icon?: string;
}

/** A feed without posts. */
export const EmptyState = ({
  onRefresh,
  topPadding = size(120),
  iconTopMargin = 0,
  icon,
}: Props) => (
  <View style={{ paddingTop: topPadding }}>
    <EmptyContent icon={icon} emptyStyle={[styles.picture, { marginTop: iconTopMargin }]}>
      <Text size={16} bold style={styles.title}>
        暂无内容
      </Text>
      <View style={styles.line}>
        <Touch onPress={() => onRefresh?.()} style={styles.link}>
          <Text tone="action">{'刷新 '}</Text>
        </Touch>
        <Text tone="third">查看有趣动态</Text>
      </View>
    </EmptyContent>
  </View>
);

/**
 * The link's left padding of 14 widens its touch area, and the equal negative margin keeps its
 * text in place.
 */
const styles = StyleSheet.create({
  picture: { width: size(80), height: size(80) },
  title: { marginTop: size(12) },
  line: { flexDirection: 'row', alignItems: 'center', marginTop: -size(6) },
  link: { paddingVertical: size(12), paddingLeft: size(14), marginLeft: -size(14) },
});
