/*
 * Lets somebody tick options from a loaded list and saves the names of those ticked. `useLoaded`
 * brings the list, `toggled` works out each change and `chosenNames` picks what is sent, so the
 * page itself holds only the edited copy. The caller supplies loading, saving, the messages and an
 * optional limit, which lets one page serve different lists.
 */
import Check from 'lucide-react-native/icons/check';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ApiEnvelope } from '#/api/types';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { useLoaded } from '#/ui/hooks/useLoaded';
import { Screen } from '#/ui/Screen';
import { Empty, ErrorState, Loading } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { announceSave } from './announceSave';
import { chosenNames, type Option, toggled } from './goodAt';

interface Props {
  title: string;
  load: () => Promise<{ success: boolean; content: Option[] }>;
  /**
   * Takes the names of everything ticked at that moment, not just what changed since loading.
   */
  save: (chosen: { list: string[] }) => Promise<ApiEnvelope>;
  /** What to say to a save with nothing ticked. */
  noneChosen: string;
  /**
   * `most` is the largest number of ticks, `refusal` the toast for a tick beyond it. Without a
   * limit `toggled` gets undefined.
   */
  limit?: { most: number; refusal: string };
}

/** The page on which a counsellor ticks their skills, or their fields. */
export function GoodAtPage({ title, load, save, noneChosen, limit }: Props) {
  const { content: loaded, ...loading } = useLoaded(load);
  // Undefined until the first accepted tick; from then on it hides the loaded list, so a later
  // load would not wipe out the user's choices.
  const [changed, setChanged] = useState<Option[]>();
  const options = changed ?? loaded ?? [];

  function toggleItem(option: Option) {
    // No result means the tick was refused: the options stay as they are and the toast says why.
    const next = toggled(options, option, limit?.most);
    if (next) setChanged(next);
    else showToast(limit?.refusal);
  }

  function handleSubmit() {
    const list = chosenNames(options);
    // An empty choice never reaches `save`. That also covers a press before the list has arrived,
    // when `options` is still empty.
    return list.length > 0 ? announceSave(save({ list })) : showToast(noneChosen);
  }

  // Replaces the whole page, button included, so nothing can be submitted from a list that failed
  // to load.
  if (loading.hasFailed) {
    return (
      <Screen title={title}>
        <ErrorState onRetry={loading.load} />
      </Screen>
    );
  }
  // With no options to draw, an undefined `loaded` means the answer is still awaited, while an
  // empty list means there is nothing to tick.
  return (
    <Screen title={title} scroll>
      <Card style={styles.block}>
        {options.map((option) => (
          <Pill key={option.name} {...option} onPress={() => toggleItem(option)} />
        ))}
        {options.length === 0 && (loaded === undefined ? <Loading /> : <Empty />)}
      </Card>
      <Button title="确定" onPress={handleSubmit} style={styles.submit} />
    </Screen>
  );
}

/**
 * The outer view takes a third of the row and holds the gaps as padding, so three pills fit on a
 * line without a `gap` that would push the third one down.
 */
const Pill = ({ name, isChosen, onPress }: Option & { onPress: () => void }) => (
  <View style={styles.third}>
    <Touch
      role="checkbox"
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.pill, isChosen && styles.chosen]}
    >
      <Text bold={isChosen} tone={isChosen ? 'action' : 'text'} numberOfLines={1}>
        {name}
      </Text>
      {isChosen && (
        <View style={styles.mark}>
          <Check size={size(11)} color={day.onAction} strokeWidth={3} />
        </View>
      )}
    </Touch>
  </View>
);

/**
 * Each pill has its border from the start, transparent until chosen, so that ticking one doesn't
 * shift its text. The mark sits partly outside the pill, at negative offsets, ringed in the card's
 * colour.
 */
const styles = StyleSheet.create({
  block: { marginTop: size(8), padding: size(10), flexDirection: 'row', flexWrap: 'wrap' },
  third: { width: '33.3%', paddingHorizontal: size(5), paddingVertical: size(7) },
  pill: {
    height: touch,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: touch / 2,
    borderWidth: 1.5,
    borderColor: 'transparent',
    backgroundColor: day.raised,
  },
  chosen: { borderColor: day.action, backgroundColor: day.chosen },
  mark: {
    position: 'absolute',
    top: size(-6),
    right: size(-3),
    padding: size(3),
    borderRadius: size(12),
    borderWidth: 2,
    borderColor: day.card,
    backgroundColor: day.action,
  },
  submit: {
    alignSelf: 'center',
    width: size(240),
    height: size(52),
    borderRadius: size(26),
    marginTop: size(50),
  },
});
