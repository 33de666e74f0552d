import { createContext } from 'react';

/** What the nearest page, or the modal around, offers to the modals declared in it. */
interface PageLayers<Place> {
  place: Place;
  /** False while another page covers this one. */
  isFocused(): boolean;
  /** The navigator draws a title bar over this page. */
  hasHeader: boolean;
  /** It lies over all pages, also over those opened later. */
  isOverPages: boolean;
}

export const pageLayers = <Place>() => createContext<PageLayers<Place> | undefined>(undefined);

export interface PageLayerProps {
  children: React.ReactNode;
  isFocused?: () => boolean;
  hasHeader?: boolean;
  isOverPages?: boolean;
}

export interface OnPageProps {
  children: React.ReactNode;
  /** Of several, the one that has turned true last lies on top. */
  isShown?: boolean;
}
