import { type ReactElement, useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { size } from '#/platform/windowSize';
import { EmptyContent } from '#/ui/EmptyContent';
import { useInsets } from '#/ui/Screen';
import { ErrorState } from '#/ui/states';
import { Text } from '#/ui/Text';
import { day, space } from '#/ui/tokens';

interface Props<Person> {
  people: Person[];
  row: (person: Person, index: number) => ReactElement;
  /** The lines of a list without anybody in it; without them it stays bare. */
  empty?: string[];
  /** The first load has failed; this tries it again. */
  retry?: () => void;
  /** Called once for each arrival at the end; that of a short list is in sight without scrolling. */
  onEnd: (hasScrolled: boolean) => void;
  footer?: string;
}

/** Rows of people that ask for more at their end, whether or not there are more. */
export function PeopleList<Person extends { userId: Id }>({
  people,
  row,
  empty,
  retry,
  onEnd,
  footer,
}: Props<Person>) {
  const insets = useInsets();
  const hasScrolled = useRef(false);
  return (
    <FlatList
      data={people}
      renderItem={({ item, index }) => row(item, index)}
      keyExtractor={({ userId }) => String(userId)}
      ItemSeparatorComponent={Divider}
      ListEmptyComponent={
        retry ? <ErrorState onRetry={retry} /> : empty && <Nobody lines={empty} />
      }
      ListFooterComponent={
        // Always as tall: a change of the list's length would count as another arrival.
        <View style={[styles.footer, { marginBottom: insets.bottom }]}>
          <Text size={12} tone="third" center>
            {footer}
          </Text>
        </View>
      }
      onScroll={() => {
        hasScrolled.current = true;
      }}
      onEndReached={() => people.length && onEnd(hasScrolled.current)}
      onEndReachedThreshold={0.1}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.content}
    />
  );
}

const Divider = () => (
  <View style={styles.divider}>
    <View style={styles.line} />
  </View>
);

export const Nobody = ({ lines }: { lines: string[] }) => (
  <View style={styles.nobody}>
    <EmptyContent emptyStyle={styles.picture}>
      {lines.map((line) => (
        <Text key={line} tone="third" center>
          {line}
        </Text>
      ))}
    </EmptyContent>
  </View>
);

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  footer: { height: size(44), justifyContent: 'center' },
  divider: { paddingHorizontal: space.margin, backgroundColor: day.card },
  line: { height: 1, backgroundColor: day.line },
  nobody: { flexGrow: 1, justifyContent: 'center', paddingBottom: size(120) },
  picture: { marginBottom: size(8) },
});
