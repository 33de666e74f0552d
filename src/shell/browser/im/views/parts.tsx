/*
 * Holds the small pieces that the views are built from, and the hook that ties them to the shared
 * memory. Most only draw their props; Offline reads memory itself, and Cover also listens for the
 * back key while it is mounted.
 */
import type { LucideIcon } from 'lucide-react-native';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import { type ComponentProps, type ReactNode, useEffect, useSyncExternalStore } from 'react';
import { onBackKey } from '#/platform/backKey.web';
import { memory, watch } from '../memory';

/**
 * React redraws only when memory returns a different object than before, so a change made in
 * place, like a draft, redraws nothing.
 */
export const useMemory = () => useSyncExternalStore(watch, memory);

/**
 * The type comes before the props, so a caller can still override it.
 */
export const Button = (props: ComponentProps<'button'>) => <button type="button" {...props} />;

export const Icon = ({ of: Drawing, size = 22 }: { of: LucideIcon; size?: number }) => (
  <Drawing size={size} color="currentColor" strokeWidth={1.8} aria-hidden />
);

export const IconButton = (props: { icon: LucideIcon; label: string; onPress(): void }) => (
  <Button className="im-icon-button" aria-label={props.label} onClick={props.onPress}>
    <Icon of={props.icon} size={24} />
  </Button>
);

export const Back = ({ onPress }: { onPress(): void }) => (
  <IconButton icon={ChevronLeft} label="返回" onPress={onPress} />
);

export const Portrait = ({ src }: { src?: string }) => (
  <img className="im-portrait" src={src} alt="" draggable={false} />
);

/**
 * Nothing is drawn for 0 or a missing count; 99 is shown as it is, 100 as 99+.
 */
export const Count = ({ of = 0 }: { of?: number }) =>
  of > 0 && <span className="im-count">{of > 99 ? '99+' : of}</span>;

export const Empty = ({ icon, children }: { icon: LucideIcon; children: ReactNode }) => (
  <div className="im-empty">
    <span>
      <Icon of={icon} size={30} />
    </span>
    {children}
  </div>
);

export const Waiting = () => <span className="im-spinner" role="progressbar" aria-label="加载中" />;

export const Offline = () =>
  useMemory().isOffline && <p className="im-offline">网络连接已断开，正在重新连接…</p>;

interface CoverProps {
  label: string;
  className: string;
  onClose(): void;
  children: ReactNode;
}

/** Lies over its view until a tap anywhere, or the back key. */
export function Cover({ label, className, onClose, children }: CoverProps) {
  // Registers once and keeps the onClose of the first render, so onClose must not rely on values
  // that change later.
  useEffect(
    () =>
      onBackKey(() => {
        onClose();
        return true;
      }, 'popup'),
    [],
  );
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: Escape is the back key.
    <div className={`im-cover ${className}`} role="dialog" aria-label={label} onClick={onClose}>
      {children}
    </div>
  );
}
