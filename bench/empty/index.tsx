import { registerRootComponent } from 'expo';
import { useState } from 'react';
import { Text } from 'react-native';

/** What every application built on this toolkit pays at least: one text that counts its taps. */
function Counter() {
  const [taps, setTaps] = useState(0);
  return <Text onPress={() => setTaps(taps + 1)}>{`${taps} taps`}</Text>;
}

registerRootComponent(Counter);
