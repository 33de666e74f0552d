import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';

export const clamp = (value: number, least: number, most: number) =>
  Math.max(least, Math.min(most, value));

/** Seconds in which a wheel that was flung, or only moved on, loses two thirds of its speed. */
const FLUNG = 0.3;
const MOVED = 0.08;

interface Options {
  count: number;
  index: number;
  onChange: (index: number) => void;
}

/** A wheel's place, in rows. Whoever moves it says where it goes, and it comes to rest on a row. */
export function useGlide({ count, index, onChange }: Options) {
  const place = useRef(new Animated.Value(index)).current;
  const now = useRef(index);
  const goal = useRef(index);
  const [middle, setMiddle] = useState(index);
  const last = count - 1;

  useEffect(() => {
    const listener = place.addListener(({ value }) => {
      now.current = value;
      setMiddle(Math.round(value));
    });
    return () => {
      place.stopAnimation();
      place.removeListener(listener);
    };
  }, []);

  /** Slows down as a wheel does, so that a glide goes on as fast as the finger was. */
  function glide(row: number, slowing: number) {
    goal.current = clamp(Math.round(row), 0, last);
    const distance = Math.abs(goal.current - now.current);
    const time = slowing * Math.log(1 + distance / 0.01);
    const covered = (share: number) => 1 - Math.exp((-share * time) / slowing);
    Animated.timing(place, {
      toValue: goal.current,
      duration: time * 1000,
      easing: (share) => (distance ? covered(share) / covered(1) : 1),
      useNativeDriver: false,
    }).start();
  }

  function choose(row: number, slowing = MOVED) {
    glide(row, slowing);
    if (goal.current !== index) onChange(goal.current);
  }

  useEffect(() => {
    const shown = clamp(index, 0, last);
    if (shown !== goal.current) glide(shown, MOVED);
  }, [index, last]);

  return {
    place,
    /** The row that stands in the middle at this moment. */
    middle,
    /** Holds the wheel and tells where it stood. */
    hold() {
      place.stopAnimation();
      return now.current;
    },
    /** Follows the finger; beyond the ends only reluctantly. */
    follow(row: number) {
      const within = clamp(row, 0, last);
      place.setValue(within + (row - within) / 3);
    },
    /** Lets go at a speed in rows a second. */
    release: (speed: number) =>
      choose(now.current + speed * FLUNG, Math.abs(speed) * FLUNG > 1 ? FLUNG : MOVED),
    choose,
    /** By so many rows from where it is heading. */
    step: (rows: number) => choose(goal.current + rows),
  };
}
