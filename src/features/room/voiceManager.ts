type OnLevel = (level: number) => void;

/** How loud each member speaks, from 0 to 1. Levels go straight to their bars: the room is not redrawn. */
class VoiceLevels {
  private readonly cacheVoice = new Map<string, number>();
  private readonly cacheDispatch = new Map<string, OnLevel[]>();

  resetVoice(account: string, level: number) {
    this.cacheVoice.set(account, level);
    for (const callback of this.listenersOf(account)) callback(level);
  }

  /** Calls back at once with the last level, and then with every new one. */
  addVoiceListener(account: string, callback: OnLevel) {
    this.cacheDispatch.set(account, [...this.listenersOf(account), callback]);
    callback(this.cacheVoice.get(account) ?? 0);
    return {
      remove: () => {
        const others = this.listenersOf(account).filter((other) => other !== callback);
        this.cacheDispatch.set(account, others);
      },
    };
  }

  private listenersOf(account: string) {
    return this.cacheDispatch.get(account) ?? [];
  }
}

export const VoiceManager = new VoiceLevels();
