/** The screen that a pay sheet lies on. */
export interface SheetHost {
  setIsVisibleTarotPay: (visible: boolean) => void;
  navigation: { navigate(route: string, params?: object): void };
}
