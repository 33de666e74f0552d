/** For a long-lived object whose popup draws it anew at every change. */
export class Listeners {
  protected listeners: (() => void)[] = [];

  /** Returns what ends it. */
  addListener = (listener: () => void) => {
    const entry = () => listener();
    this.listeners = [...this.listeners, entry];
    return () => {
      this.listeners = this.listeners.filter((other) => other !== entry);
    };
  };

  notifyListeners() {
    for (const listener of this.listeners) listener();
  }
}
