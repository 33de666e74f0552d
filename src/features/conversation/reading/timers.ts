interface Waiting<Argument, Result> {
  argument: Argument;
  result: Promise<Result>;
}

/** Timers that end together. */
export class Timers {
  private readonly running = new Set<ReturnType<typeof setTimeout>>();
  private isStopped = false;

  /** Gives back what cancels it. */
  after(ms: number, run: () => void) {
    if (this.isStopped) return () => {};
    const cancel = () => {
      clearTimeout(timer);
      this.running.delete(timer);
    };
    const timer = setTimeout(() => {
      cancel();
      run();
    }, ms);
    this.running.add(timer);
    return cancel;
  }

  /** After `stop` it never ends, and what waits for it is dropped. */
  wait = (ms: number) => new Promise<void>((resolve) => this.after(ms, resolve));

  /** Runs at once, or with the latest argument at the end of the pause; all who wait hear that result. */
  throttle<Argument, Result>(ms: number, run: (argument: Argument) => Result | Promise<Result>) {
    let pause: Promise<void> | undefined;
    let waiting: Waiting<Argument, Result> | undefined;

    const start = async (argument: Argument) => {
      waiting = undefined;
      pause = this.wait(ms).then(() => {
        if (!waiting) pause = undefined;
      });
      return run(argument);
    };

    return (argument: Argument): Promise<Result> => {
      if (!pause) return start(argument);
      const next: Waiting<Argument, Result> = waiting ?? {
        argument,
        result: pause.then(() => start(next.argument)),
      };
      waiting = Object.assign(next, { argument });
      return next.result;
    };
  }

  stop() {
    this.isStopped = true;
    for (const timer of this.running) clearTimeout(timer);
    this.running.clear();
  }
}
