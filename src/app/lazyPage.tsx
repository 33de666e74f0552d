import { type ComponentType, lazy, useState } from 'react';

export type LoadPage = () => Promise<{ default: ComponentType }>;

/** The code of one page: on its way, or there. */
class PageCode {
  private loaded?: ComponentType;
  private waiting = this.newAttempt();

  constructor(private load: LoadPage) {}

  prepare = async () => {
    const code = await this.load();
    this.loaded = code.default;
    return code;
  };

  /** React keeps the failure of a `lazy` for good, so the next drawing needs a new one. */
  private newAttempt(): ComponentType {
    return lazy(() =>
      this.prepare().catch((error) => {
        this.waiting = this.newAttempt();
        throw error;
      }),
    );
  }

  get component() {
    return this.loaded ?? this.waiting;
  }
}

function Shown({ code, props }: { code: PageCode; props: object }) {
  const [Page] = useState(() => code.component);
  return <Page {...props} />;
}

/**
 * A page whose code is fetched when it is first drawn, or ahead by `prepare`. Code that is there
 * is drawn at once.
 */
export function lazyPage(load: LoadPage) {
  const code = new PageCode(load);
  return Object.assign((props: object) => <Shown code={code} props={props} />, {
    prepare: code.prepare,
  });
}
