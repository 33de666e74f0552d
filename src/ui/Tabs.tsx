import {
  Children,
  type ComponentType,
  cloneElement,
  isValidElement,
  type ReactNode,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { inert } from '#/platform/inert';
import { InFront } from './InFront';
import { type Frame, Moving } from './Moving';

/**
 * Shows one of its `TabItem`s, and draws no bar. Where the set of panes can change, each needs a
 * `key`: its state goes with that, not with its position.
 */
export const Tabs = ({ tabIndex, children }: { tabIndex: number; children?: ReactNode }) => (
  <View style={styles.fill}>
    {Children.toArray(children)
      .filter(isValidElement<{ show?: boolean }>)
      .map((pane, position) => cloneElement(pane, { show: position === tabIndex }))}
  </View>
);

interface ItemProps<Options> {
  /** Set by `Tabs`. */
  show?: boolean;
  component: ComponentType<Options>;
  /** The properties of `component`. */
  options?: Options;
}

const fade: Frame[] = [
  { at: 0, opacity: 0 },
  { at: 1, opacity: 1 },
];

/** Comes into being when it is first shown. Hidden, it stays laid out, so its lists keep their place. */
export function TabItem<Options extends object>({
  show = false,
  component: Pane,
  options = {} as Options,
}: ItemProps<Options>) {
  const [wasShown, setWasShown] = useState(show);
  if (show && !wasShown) setWasShown(true);
  if (!wasShown) return <View />;

  return (
    <View style={[StyleSheet.absoluteFill, show && styles.above]} {...inert(!show)}>
      <Moving frames={fade} from={0} to={show ? 1 : 0} ms={300} style={styles.fill}>
        <InFront when={show}>
          <Pane {...options} />
        </InFront>
      </Moving>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, above: { zIndex: 1 } });
