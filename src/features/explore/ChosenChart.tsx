import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AstrolabeComponent } from '#/features/chart/AstrolabeComponent';
import type { ChartMode } from '#/features/chart/controls/chartTypes';
import { AstrolabeFileBtn } from '#/features/profiles/AstrolabeFileBtn';
import { FunctionUtils } from '#/navigation/functionUtils';
import { useAppDispatch, useAppSelector } from '#/store';
import { getUserSelectProfile } from '#/store/profiles';
import { useTheme } from '#/ui/theme';
import { space } from '#/ui/tokens';
import { ShareButton } from './ShareButton';
import { useChangePeople } from './useChangePeople';

interface Props {
  astrolabeType: ChartMode;
  /** How often the section was pulled down. */
  pulls: number;
}

/** The chart of the chosen profile or pair, with the ways to choose others and to share it. */
export function ChosenChart({ astrolabeType, pulls }: Props) {
  const theme = useTheme();
  const dispatch = useAppDispatch();
  const profiles = useAppSelector((state) => state.profiles);
  const isSingle = astrolabeType === 'single';
  const chosen = isSingle ? profiles.singleUser : profiles.combinUser;
  const isKnown = isSingle ? profiles.isSelectionKnown : profiles.isPairKnown;

  // Who is deleted stays in sight until somebody else is chosen.
  const [people, setPeople] = useState<typeof chosen>([]);
  if (chosen !== people && chosen.length >= (isSingle ? 1 : 2)) setPeople(chosen);

  const changePeople = useChangePeople(astrolabeType);

  return (
    <>
      <View style={[styles.bar, { backgroundColor: theme.page }]}>
        <AstrolabeFileBtn
          astrolabeType={astrolabeType}
          astrolabeUserList={people}
          handleAstrolabeFileBtn={changePeople}
        />
        <ShareButton onShare={() => FunctionUtils.invoke(astrolabeType)} />
      </View>
      <AstrolabeComponent
        astrolabeType={astrolabeType}
        astrolabeUser={people}
        modelAstrolabeUser={chosen}
        // Who is chosen counts, also when the list that they are in is late or failed.
        profilesCount={Math.max(profiles.profilesCount, chosen.length)}
        retryKey={pulls}
        isWaiting={!isKnown && !profiles.isSelectionLost}
        onRetryPeople={isKnown ? undefined : () => void dispatch(getUserSelectProfile())}
      />
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.margin,
    zIndex: 1,
  },
});
