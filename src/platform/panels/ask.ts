import { button, element, systemLayer } from './dom';

interface Choice<Value> {
  text: string;
  value: Value;
  look?: 'strong' | 'quiet' | 'danger';
}

interface Question<Value> {
  title: string;
  text?: string;
  /** Names and what they are: an order number, the channel of a share. */
  details?: [name: string, value: string][];
  picture?: string;
  /** Choices that stand in a list, with a note at their end. */
  rows?: { text: string; note: string; value: Value }[];
  choices: Choice<Value>[];
  /** What the back key answers. Without it a button must be pressed. */
  back?: { value: Value };
  /** Comes up from the lower edge instead of standing in the middle. */
  sheet?: boolean;
}

/** Shows a panel over everything and resolves with the value of what was pressed. */
export function ask<Value>(question: Question<Value>): Promise<Value> {
  const { title, text, details = [], picture, rows = [], choices, back, sheet } = question;
  return new Promise((resolve) => {
    const layer = systemLayer();

    const close = (value: Value) => {
      window.removeEventListener('keyup', onKey, true);
      shade.remove();
      resolve(value);
    };
    // Before anybody else hears it: the panel lies over open modals, which take Escape too.
    const onKey = (event: KeyboardEvent) => {
      if (event.key !== 'Escape' || layer.lastElementChild !== shade) return;
      event.stopImmediatePropagation();
      if (back) close(back.value);
    };

    const image = picture && element('img', 'system-picture');
    if (image) image.src = picture;

    const panel = element(
      'div',
      sheet ? 'system-panel system-sheet' : 'system-panel',
      element('h2', '', title),
      text && element('p', '', text),
      image || undefined,
      details.length > 0 &&
        element(
          'dl',
          '',
          ...details.map(([name, value]) =>
            element('div', '', element('dt', '', name), element('dd', '', value)),
          ),
        ),
      ...rows.map((row) =>
        button('system-row', () => close(row.value), row.text, element('span', '', row.note)),
      ),
      element(
        'div',
        sheet || choices.length > 2 ? 'system-choices system-column' : 'system-choices',
        ...choices.map((choice) =>
          button(`system-${choice.look ?? 'strong'}`, () => close(choice.value), choice.text),
        ),
      ),
    );
    panel.setAttribute('role', 'dialog');
    panel.setAttribute('aria-modal', 'true');
    panel.setAttribute('aria-label', title);

    const shade = element('div', 'system-shade', panel);
    layer.append(shade);
    window.addEventListener('keyup', onKey, true);
  });
}
