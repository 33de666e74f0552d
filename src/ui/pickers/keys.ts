/*
 * Turns key presses into moves of one wheel. `press` sorts a key into a step, a jump to either end
 * or a digit, and reports whether it was used, so that unused keys keep their default action.
 * Digits gather in a ref, which lasts between renders without causing one.
 */
import { useRef } from 'react';

interface Wheel {
  count: number;
  text: (index: number) => string;
  choose: (index: number) => void;
  step: (rows: number) => void;
}

/** Digits that follow each other within this time are one number. */
const TYPING = 1000;

const steps: Record<string, number> = { ArrowUp: -1, ArrowDown: 1, PageUp: -5, PageDown: 5 };

/** A keyboard turns the wheel by its arrows, or names the row by its number. */
export function useKeys({ count, text, choose, step }: Wheel) {
  const typed = useRef({ digits: '', at: 0 });

  function type(digit: string) {
    const { digits, at } = typed.current;
    const now = Date.now();
    const number = now - at < TYPING ? digits + digit : digit;
    typed.current = { digits: number, at: now };
    const rows = Array.from({ length: count }, (_, index) => text(index));
    // By value first, so that 5 finds a row "05"; failing that by how a row begins, so that 20
    // already finds "2024". No match leaves the wheel alone, but the digits stay for the next key.
    const exact = rows.findIndex((row) => Number.parseInt(row, 10) === Number(number));
    const found = exact < 0 ? rows.findIndex((row) => row.startsWith(number)) : exact;
    if (found >= 0) choose(found);
  }

  function press(key: string) {
    const rows = steps[key];
    if (rows) step(rows);
    else if (key === 'Home') choose(0);
    else if (key === 'End') choose(count - 1);
    else if (/^\d$/.test(key)) type(key);
    else return false;
    return true;
  }

  return {
    tabIndex: 0 as const,
    onKeyDown(event: { key: string; preventDefault(): void }) {
      if (press(event.key)) event.preventDefault();
    },
  };
}
