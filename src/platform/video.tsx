import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { isAudioHeld } from './heldAudio';
import { Picture } from './picture';

export interface VideoProps {
  uri: string;
  /** Shows until the video plays, and for good when it cannot. */
  poster: string;
  paused?: boolean;
}

/** Fills its parent and plays by itself: in a loop, silent, without controls. */
export function SilentVideo(props: VideoProps) {
  // Even a muted player sets up the phone's sound anew, and a live room would fall silent.
  return isAudioHeld() ? <Picture uri={props.poster} fit="cover" /> : <Video {...props} />;
}

function Video({ uri, poster, paused }: VideoProps) {
  const [hasFrame, setHasFrame] = useState(false);
  const player = useVideoPlayer(uri, (created) => {
    created.loop = true;
    created.muted = true;
    // The background music goes on.
    created.audioMixingMode = 'mixWithOthers';
  });
  useEffect(() => {
    if (paused) player.pause();
    else player.play();
  }, [player, paused]);

  return (
    <>
      <VideoView
        player={player}
        nativeControls={false}
        contentFit="cover"
        // Android's usual surface ignores its parent's round corners.
        surfaceType="textureView"
        onFirstFrameRender={() => setHasFrame(true)}
        style={StyleSheet.absoluteFill}
      />
      {!hasFrame && <Picture uri={poster} fit="cover" />}
    </>
  );
}
