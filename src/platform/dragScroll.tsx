import { type Ref, useImperativeHandle, useRef } from 'react';
import { Animated, type ScrollView, type ScrollViewProps } from 'react-native';
import { isAndroid } from './device';

export interface DragScrollProps extends ScrollViewProps {
  ref?: Ref<ScrollView>;
  /** Only a held finger or mouse takes the list above its `contentOffset`. */
  rests?: boolean;
}

/** A scroll view that begins at its `contentOffset`, can be dragged, and says when it is. */
export function DragScrollView({ ref, rests, ...props }: DragScrollProps) {
  const list = useRef<ScrollView>(null);
  const isPlaced = useRef(false);
  useImperativeHandle(ref, () => list.current!, []);

  /** Android applies the offset while there is nothing to scroll yet. */
  function place() {
    if (isAndroid && props.contentOffset && !isPlaced.current)
      list.current?.scrollTo({ ...props.contentOffset, animated: false });
    isPlaced.current = true;
  }
  // A tap on an iPhone's status bar would take a resting list all the way up, and leave it there.
  return (
    <Animated.ScrollView ref={list} scrollsToTop={!rests} onContentSizeChange={place} {...props} />
  );
}
