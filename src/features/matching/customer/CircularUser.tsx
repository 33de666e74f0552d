/*
 * Animates a decorative ring of faces. One effect holds the working list in a local array, changes
 * it by timers and copies it into state after each change, so a redraw follows although the
 * entries themselves are mutated in place. Each visible entry is drawn in two nested animations,
 * the inner one growing it in and the outer one fading it out. Leaving the screen ends the
 * interval and the pending timers.
 */
import { Image } from 'expo-image';
import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Moving } from '#/ui/Moving';
import { day, fade } from '#/ui/tokens';
import { anyOf, createNewImagePosition, type FloatingAvatar, getImagePosition } from './ring';

const PLACES = 11;
const FADE_OUT = 1000;

const arriving = [
  { at: 0, opacity: 0, scale: 0.8 },
  { at: 0.6, opacity: 0.6, scale: 1.2 },
  { at: 1, opacity: 1, scale: 1 },
];
const leaving = [
  { at: 0, opacity: 1 },
  { at: 1, opacity: 0 },
];

/** One face more every two seconds; once the ring is full, one in place of another. */
function useFloatingAvatars(avatars: string[]) {
  const [shown, setShown] = useState<FloatingAvatar[]>([]);
  useEffect(() => {
    let all: FloatingAvatar[] = [];
    let nextId = 0;
    const timers = new Set<ReturnType<typeof setTimeout>>();
    // The timer takes itself out of the set when it fires, so the cleanup finds only those still
    // pending. `change` must run before the copy, or the redraw would miss it.
    const after = (ms: number, change: () => unknown) => {
      const timer = setTimeout(() => {
        timers.delete(timer);
        change();
        setShown([...all]);
      }, ms);
      timers.add(timer);
    };
    const add = (delay: number, replaced?: FloatingAvatar) => {
      const avatar = createNewImagePosition(nextId++, avatars, all, replaced);
      // Listed at once though not yet visible, so the next call already sees this entry in `all`,
      // and the entry counts towards PLACES.
      all.push(avatar);
      after(delay, () => Object.assign(avatar, { visible: true }));
    };

    // Three faces are listed at the start and one more at each tick, so the eleventh comes with
    // the eighth tick, after 16 seconds. From the ninth on, faces are replaced.
    function animationCycle() {
      if (all.length < PLACES) return add(100);
      const replaced = anyOf(all.filter(({ visible }) => visible));
      if (!replaced) return;
      add(100, replaced);
      after(700, () => Object.assign(replaced, { isLeaving: true }));
      // Dropped only when its fade is over. That is 1700 ms after the tick, so the list has gone
      // from 12 back to 11 before the next tick at 2000 ms.
      after(700 + FADE_OUT, () => {
        all = all.filter((one) => one !== replaced);
      });
    }

    for (const delay of [500, 1000, 1500]) add(delay);
    const cycle = setInterval(animationCycle, 2000);
    return () => {
      clearInterval(cycle);
      for (const timer of timers) clearTimeout(timer);
    };
  }, []);
  return shown.filter(({ visible }) => visible);
}

/** Counsellors' faces that come and go around one in the middle. */
export const CircularUser = memo(function CircularUser({ avatars }: { avatars: string[] }) {
  const floating = useFloatingAvatars(avatars);
  return (
    <View style={styles.box} aria-hidden>
      <View style={[circle(168), styles.line]}>
        <View style={[circle(112), styles.line, styles.middle]}>
          <View style={[circle(56), styles.centre]}>
            <Image source={avatars.at(-1)} style={circle(48)} />
          </View>
        </View>
        {floating.map((avatar) => (
          <Moving
            key={avatar.id}
            frames={leaving}
            to={Number(Boolean(avatar.isLeaving))}
            ms={FADE_OUT}
            style={[styles.floating, getImagePosition(avatar)]}
          >
            <Moving frames={arriving} from={0} to={1} ms={800}>
              <Image
                source={avatar.imageUrl || undefined}
                style={[circle(avatar.size), styles.face]}
              />
            </Moving>
          </Moving>
        ))}
      </View>
    </View>
  );
});

/**
 * Has to stand above `styles`, which calls it while the module loads.
 */
const circle = (across: number) =>
  ({
    width: size(across),
    height: size(across),
    borderRadius: size(across / 2),
    alignItems: 'center',
    justifyContent: 'center',
  }) as const;

const styles = StyleSheet.create({
  box: { ...circle(200), marginTop: size(10) },
  line: { borderWidth: size(2), borderColor: fade(day.action, 0.12) },
  middle: { backgroundColor: fade(day.action, 0.05) },
  centre: { borderWidth: size(2), borderColor: day.action, backgroundColor: day.card },
  floating: { position: 'absolute' },
  face: { backgroundColor: day.chosen },
});
