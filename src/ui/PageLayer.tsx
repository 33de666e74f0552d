import {
  Fragment,
  type ReactNode,
  useContext,
  useId,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { type OnPageProps, type PageLayerProps, pageLayers } from './pageLayers';
import { FixedTheme } from './theme';

type Place = (id: string, layer?: ReactNode, isNew?: boolean) => void;

const Layers = pageLayers<Place>();
export const usePageLayers = () => useContext(Layers);

/**
 * Lets what is declared deep inside a page (`OnPage`) cover the whole of it. Navigators put one
 * around each page, with `isFocused`; a `Screen` brings its own where there is none.
 */
export function PageLayer({
  children,
  isFocused,
  hasHeader = false,
  isOverPages = false,
}: PageLayerProps) {
  const above = usePageLayers();
  const [layers, setLayers] = useState<Record<string, ReactNode>>({});
  const value = useMemo(
    () => ({
      place: (id: string, layer?: ReactNode, isNew?: boolean) =>
        setLayers((all) => {
          const { [id]: _, ...others } = all;
          return { ...(isNew ? others : all), [id]: layer };
        }),
      isFocused: isFocused ?? above?.isFocused ?? (() => true),
      hasHeader,
      isOverPages: isOverPages || Boolean(above?.isOverPages),
    }),
    [isFocused, above?.isFocused, hasHeader, isOverPages, above?.isOverPages],
  );
  return (
    <Layers value={value}>
      {children}
      <View style={[StyleSheet.absoluteFill, { zIndex: 100 }]} pointerEvents="box-none">
        {Object.entries(layers).map(([id, layer]) => (
          <Fragment key={id}>{layer}</Fragment>
        ))}
      </View>
    </Layers>
  );
}

/** A phone can't draw a view elsewhere than in its parent, so the page is handed the element. */
export function OnPage({ children, isShown = true }: OnPageProps) {
  const place = useContext(Layers)?.place;
  const theme = useContext(FixedTheme);
  const id = useId();
  const wasShown = useRef(false);
  useLayoutEffect(() => {
    const isNew = isShown && !wasShown.current;
    wasShown.current = isShown;
    place?.(id, <FixedTheme value={theme}>{children}</FixedTheme>, isNew);
  }, [place, children, theme, isShown]);
  useLayoutEffect(() => () => place?.(id), [place]);
  return place ? null : children;
}
