import { StyleSheet } from 'react-native';
import { Button } from '#/ui/Button';
import { Screen } from '#/ui/Screen';

/** A page for developers to try things on. Its button does nothing. */
export default function Test() {
  return (
    <Screen title="澄观璐米" scroll>
      <Button small title="去aiRoom" style={styles.button} />
    </Screen>
  );
}

const styles = StyleSheet.create({ button: { alignSelf: 'flex-start' } });
