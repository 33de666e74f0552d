/*
 * Keeps the interest page in a modal that starts hidden. The setter of its visibility is
 * registered under a shared key, so code elsewhere, the page's own `goHome` among it, can switch
 * it without a reference to this component.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FunctionUtils, USER_INTEREST_TAG_SELECTION_POPUP } from '#/navigation/functionUtils';
import { LuMiModal } from '#/ui/LuMiModal';
import { InterestSelectionScreen } from './InterestSelectionScreen';

/** Asks a new user for their interests, over all pages. */
export function TagSelectionPopup() {
  const [visible, setVisible] = useState(false);
  useEffect(() => FunctionUtils.register(USER_INTEREST_TAG_SELECTION_POPUP, setVisible), []);

  return (
    <LuMiModal visible={visible} style={styles.area}>
      <InterestSelectionScreen />
    </LuMiModal>
  );
}

const styles = StyleSheet.create({ area: { alignItems: 'stretch', justifyContent: 'flex-start' } });
