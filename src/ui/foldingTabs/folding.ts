import { createContext, use, useEffect } from 'react';
import { Animated } from 'react-native';
import { nativeDriver } from '../styling';

type Scroll = (y: number, animated: boolean) => void;

/**
 * One header over several lists, each of which begins with room for it. The list in sight folds
 * it; the others follow as long as they have not been read beyond it.
 */
export class Folding {
  /** How far the list in sight is scrolled. */
  readonly offset = new Animated.Value(0);
  /** A finger or the mouse is scrolling. */
  isHeld = false;
  private readonly lists = new Map<string, { y: number; scroll: Scroll }>();

  constructor(
    readonly height: number,
    private focused: string,
  ) {}

  /** Returns what removes the list. */
  add(name: string, scroll: Scroll) {
    this.lists.set(name, { y: 0, scroll });
    return () => void this.lists.delete(name);
  }

  /** A list tells where it is. */
  note(name: string, y: number) {
    const list = this.lists.get(name);
    if (list) list.y = y;
  }

  moveTo(name: string, y: number) {
    this.lists.get(name)?.scroll(y, false);
    this.note(name, y);
    if (name === this.focused) this.offset.setValue(y);
  }

  /** A finger or the wheel on the header scrolls the list under it. */
  scrollBy(way: number) {
    this.moveTo(this.focused, Math.max(this.y + way, 0));
  }

  /** Before another list comes into sight. */
  align() {
    for (const [name, { y }] of this.lists)
      if (name !== this.focused && y <= this.height + 1) this.moveTo(name, this.folded);
  }

  focus(name: string) {
    this.align();
    const before = this.folded;
    this.focused = name;
    this.offset.setValue(before);
    // That list was read further down, so an open header has to go.
    if (this.folded !== before)
      Animated.timing(this.offset, {
        toValue: this.folded,
        duration: 200,
        useNativeDriver: nativeDriver,
      }).start();
  }

  /** A header that was left half way opens or shuts. */
  snap() {
    const { y, height } = this;
    if (this.isHeld || y <= 0 || y >= height - 1) return;
    this.lists.get(this.focused)?.scroll(y < height / 2 ? 0 : height, true);
  }

  private get y() {
    return this.lists.get(this.focused)?.y ?? 0;
  }

  private get folded() {
    return Math.min(Math.max(this.y, 0), this.height);
  }
}

interface Frame {
  folding: Folding;
  /** Of header and tab bar together. */
  topHeight: number;
  /** Of the whole tab view. */
  height: number;
}

export const FoldingContext = createContext<Frame | undefined>(undefined);
export const TabContext = createContext({ name: '', isFocused: true });

export function useFolding() {
  const frame = use(FoldingContext);
  if (!frame) throw new Error('This belongs inside FoldingTabs');
  return frame;
}

/** The tab that this is drawn in. */
export const useTab = () => use(TabContext);

/** Tells whether the header has moved up by at least so much: at first, and whenever that changes. */
export function useOnFolded(atLeast: number, listener: (isFolded: boolean) => void) {
  const { offset } = useFolding().folding;
  useEffect(() => {
    let isFolded = false;
    listener(isFolded);
    const id = offset.addListener(({ value }) => {
      if (isFolded === value >= atLeast) return;
      isFolded = !isFolded;
      listener(isFolded);
    });
    return () => offset.removeListener(id);
  }, [atLeast]);
}
