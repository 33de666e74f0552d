/*
 * Fills a tab that has no content yet with a heading and an empty state, which also holds any
 * children.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { size } from '#/platform/windowSize';
import { Screen } from './Screen';
import { Empty } from './states';
import { Text } from './Text';
import { space } from './tokens';

interface Props {
  title: string;
  /** What will be here. */
  text: string;
  mode?: 'day' | 'night';
  children?: ReactNode;
}

/** A tab whose content is still to come. */
export const ComingPage = ({ title, text, mode, children }: Props) => (
  <Screen mode={mode}>
    <Text size={22} bold role="heading" style={styles.title}>
      {title}
    </Text>
    <Empty text={text}>{children}</Empty>
  </Screen>
);

/**
 * The heading is set `size(4)` further in than the page margin on both sides.
 */
const styles = StyleSheet.create({
  title: { marginHorizontal: space.margin + size(4), marginTop: size(8) },
});
