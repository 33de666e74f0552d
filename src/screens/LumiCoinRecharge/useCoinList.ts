import { useEffect } from 'react';
import { useCoinPackages } from '#/features/payments/useCoinPackages';
import { hideLoading, showLoading } from '#/shell/loading';
import { useAppSelector } from '#/store';

const preselect = (place: number, count: number) =>
  place > 0 && place < count ? place : undefined;

export function useCoinList() {
  const lumiCoinBalance = useAppSelector((state) => state.lumiCoin.lumiCoinBalance);
  const { load, ...packages } = useCoinPackages(preselect);

  async function fetchCoinList() {
    showLoading();
    await load();
    hideLoading();
  }
  useEffect(() => void fetchCoinList(), []);
  return { ...packages, lumiCoinBalance, fetchCoinList };
}
