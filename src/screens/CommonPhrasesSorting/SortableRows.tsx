/*
 * Lets the user reorder rows of one fixed height by dragging. While a row is lifted, the list
 * works out a provisional order and gives each row its place in it; the rows themselves are moved
 * only by an animated offset. A row reports the place it hovers over and, on release, the place
 * where it was dropped, and only then does the parent receive a new array. The parent must pass
 * that array back as `items`, or the rows slide back.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { anyWay, withoutMenu } from '#/platform/swipes';

/**
 * Milliseconds that the finger must rest before the row lifts.
 */
const LONG_PRESS = 250;

interface Props<Item> {
  items: Item[];
  onChange: (items: Item[]) => void;
  rowHeight: number;
  row: (item: Item) => ReactNode;
}

/** A short list that does not scroll: a long press lifts a row, and the others make way for it. */
export function SortableRows<Item extends { id: Id }>(props: Props<Item>) {
  const { items, onChange, rowHeight, row } = props;
  // Undefined while no row is lifted; `place` is the index that the lifted row would take.
  const [drag, setDrag] = useState<{ id: Id; place: number }>();

  // The item is taken out first, so `place` is its final index. With a, b, c, d, moving a to 2
  // leaves b, c, d and then gives b, c, a, d.
  function moved(id: Id, place: number) {
    const order = items.filter((item) => item.id !== id);
    order.splice(place, 0, ...items.filter((item) => item.id === id));
    return order;
  }
  const order = drag ? moved(drag.id, drag.place) : items;

  // The rows keep their order until the drop: a browser loses the finger on an element that is moved.
  return (
    <View role="list" style={{ height: items.length * rowHeight }}>
      {items.map((item) => (
        <Row
          key={item.id}
          height={rowHeight}
          place={order.indexOf(item)}
          lastPlace={items.length - 1}
          isLifted={drag?.id === item.id}
          onOver={(place) => setDrag({ id: item.id, place })}
          onDrop={(place) => {
            // Both updates belong to the same drop: the lifted state ends and the new order
            // arrives together, so the rows need not slide back to the old order first.
            setDrag(undefined);
            onChange(moved(item.id, place));
          }}
        >
          {row(item)}
        </Row>
      ))}
    </View>
  );
}

interface RowProps {
  height: number;
  place: number;
  lastPlace: number;
  isLifted: boolean;
  onOver: (place: number) => void;
  onDrop: (place: number) => void;
  children: ReactNode;
}

function Row({ height, place, lastPlace, isLifted, onOver, onDrop, children }: RowProps) {
  // Starts at the row's own offset, so that nothing slides in on the first render.
  const [top] = useState(() => new Animated.Value(place * height));
  /** `grip` is how far below the row's place in the list the finger lies on the page. */
  const hold = useRef<{ grip: number; over?: number }>({ grip: 0 });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Leaving during a press must not lift a row that is gone.
  useEffect(() => () => clearTimeout(timer.current), []);

  useEffect(() => {
    // The lifted row follows the finger, so an animation would pull against it. After the drop
    // `isLifted` changes, and the row glides from under the finger to its place.
    if (isLifted) return;
    Animated.timing(top, {
      toValue: place * height,
      duration: 150,
      useNativeDriver: false,
    }).start();
  }, [place, isLifted]);

  function hover(over: number) {
    // Reports only a change of place, not every movement. Before the lift `over` is undefined, so
    // the first call always reports, and that is what lifts the row.
    if (hold.current.over !== over) onOver(over);
    hold.current.over = over;
  }
  function press({ nativeEvent }: GestureResponderEvent) {
    // With rows of 60, a press at 300 on place 2 gives a grip of 180. Moving to 350 puts the top
    // at 170, and 170 / 60 rounds to place 3. The new object also clears `over` from an earlier
    // drag.
    hold.current = { grip: nativeEvent.pageY - place * height };
    timer.current = setTimeout(() => hover(place), LONG_PRESS);
  }
  function follow({ nativeEvent }: GestureResponderEvent) {
    // Until the long press has passed, movement does nothing.
    if (hold.current.over === undefined) return;
    const y = Math.min(Math.max(nativeEvent.pageY - hold.current.grip, 0), lastPlace * height);
    top.setValue(y);
    hover(Math.round(y / height));
  }
  function letGo() {
    // A short press ends here: the timer is stopped and, with `over` undefined, nothing is
    // dropped. A terminated gesture also drops the row at the last place it hovered over.
    clearTimeout(timer.current);
    if (hold.current.over !== undefined) onDrop(hold.current.over);
    hold.current.over = undefined;
  }

  return (
    <Animated.View
      role="listitem"
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={press}
      onResponderMove={follow}
      onResponderRelease={letGo}
      onResponderTerminate={letGo}
      {...withoutMenu}
      style={[styles.row, anyWay, isLifted && styles.lifted, { transform: [{ translateY: top }] }]}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { position: 'absolute', top: 0, left: 0, right: 0 },
  lifted: { zIndex: 1, boxShadow: '0 4px 16px rgba(33, 32, 54, 0.18)' },
});
