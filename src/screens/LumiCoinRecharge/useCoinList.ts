/*
 * Joins the coin packages with the balance from the store for the recharge screen. The packages
 * are loaded on mounting and whenever fetchCoinList is called; the balance is asked for separately
 * through whenCoinKnown.
 */
import { useEffect } from 'react';
import { useCoinPackages } from '#/features/payments/useCoinPackages';
import { useAppSelector } from '#/store';
import { whenCoinKnown } from '#/store/known';
import { useOnSight } from '#/ui/hooks/useOnSight';

/**
 * Accepts a place strictly between 0 and count. With 5 packages, 1 to 4 pass, while -1, 0 and 5
 * give undefined.
 */
const preselect = (place: number, count: number) =>
  place > 0 && place < count ? place : undefined;

export function useCoinList() {
  const { lumiCoinBalance, isBalanceKnown } = useAppSelector((state) => state.lumiCoin);
  const { load, ...packages } = useCoinPackages(preselect);
  // Takes no arguments, so nothing that a caller passes, such as a press event, reaches load.
  const fetchCoinList = () => load();
  useEffect(() => void fetchCoinList(), []);
  useOnSight(whenCoinKnown);
  // Until the balance is known the text '--' stands in for it, so a shown 0 is a real balance. The
  // field is therefore not always a number.
  return { ...packages, lumiCoinBalance: isBalanceKnown ? lumiCoinBalance : '--', fetchCoinList };
}
