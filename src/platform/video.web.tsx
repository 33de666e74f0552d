import { type CSSProperties, useEffect, useRef } from 'react';
import type { VideoProps } from './video';

/** A plain element: the library leaves a refused start uncaught, and knows no poster. */
export function SilentVideo({ uri, poster, paused }: VideoProps) {
  const element = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    const video = element.current;
    if (paused || !video) return;
    // A dead address, or a browser that saves power: the poster stays.
    video.play().catch(() => {});
    return () => video.pause();
  }, [uri, paused]);

  return <video ref={element} src={uri} poster={poster} muted loop playsInline style={filling} />;
}

const filling: CSSProperties = {
  width: '100%',
  height: '100%',
  objectFit: 'cover',
  pointerEvents: 'none',
};
