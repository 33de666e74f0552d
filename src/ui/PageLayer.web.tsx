/*
 * Gives a page an empty view on top of its children and lets `OnPage` draw into that view through
 * a portal. `PageLayer` keeps the view's element in state, so that its arrival redraws what waits
 * for it, and passes it down by context. What a layer isn't told about focus or lying over pages
 * it takes from the one above.
 */
import { useContext, useMemo, useState } from 'react';
import { createPortal } from 'react-dom';
import { StyleSheet, View } from 'react-native';
import { type OnPageProps, type PageLayerProps, pageLayers } from './pageLayers';

const Layers = pageLayers<HTMLElement | null>();
export const usePageLayers = () => useContext(Layers);

export function PageLayer({
  children,
  isFocused,
  hasHeader = false,
  isOverPages = false,
}: PageLayerProps) {
  const above = usePageLayers();
  const [place, setPlace] = useState<HTMLElement | null>(null);
  const value = useMemo(
    () => ({
      place,
      isFocused: isFocused ?? above?.isFocused ?? (() => true),
      hasHeader,
      isOverPages: isOverPages || Boolean(above?.isOverPages),
    }),
    [place, isFocused, above?.isFocused, hasHeader, isOverPages, above?.isOverPages],
  );
  return (
    <Layers value={value}>
      {children}
      <View
        ref={(view) => setPlace(view as unknown as HTMLElement | null)}
        style={[StyleSheet.absoluteFill, { zIndex: 100 }]}
        pointerEvents="box-none"
      />
    </Layers>
  );
}

/** What is drawn last is put last, so there is no need to look at `isShown`. */
export function OnPage({ children }: OnPageProps) {
  const layers = useContext(Layers);
  // Outside a layer the children are drawn where they stand. Inside one, nothing appears until the
  // element is there.
  if (!layers) return children;
  return layers.place && createPortal(children, layers.place);
}
