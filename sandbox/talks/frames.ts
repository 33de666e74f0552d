import type { AiChatFrame, AiStage } from '#/api/readings';

/** What a master has to say. */
export interface Composed {
  paragraphs: string[];
  /** Goes with every piece of the text. */
  marks?: Pick<AiChatFrame, 'newStage' | 'chart_type' | 'chart_type_combined'>;
  /** Where the conversation stands afterwards. */
  nextStage?: AiStage;
}

export interface Answer extends Composed {
  /** How many of its frames have left. */
  sent: number;
}

const BREAK = '\n\n';
const lengths = [3, 5, 2, 4];

/** Two to six characters each, and no break is cut in two. */
function piecesOf(text: string) {
  const letters = [...text];
  const pieces: string[] = [];
  while (letters.length) {
    let length = lengths[pieces.length % lengths.length]!;
    const cutsBreak = letters[length - 1] === '\n' && letters[length] === '\n';
    if (cutsBreak || letters.length === length + 1) length += 1;
    pieces.push(letters.splice(0, length).join(''));
  }
  return pieces;
}

/** The same every time. Of the breaks between paragraphs every second lies across two frames. */
export function framesOf({ paragraphs, marks, nextStage }: Composed): AiChatFrame[] {
  const runs = [''];
  for (const [place, paragraph] of paragraphs.entries()) {
    if (place && place % 2 === 0) runs.push(`${runs.pop()}\n`, `\n${paragraph}`);
    else runs.push(`${runs.pop()}${place ? BREAK : ''}${paragraph}`);
  }
  return [
    ...runs.flatMap(piecesOf).map((message) => ({ message, ...marks })),
    { message: '', finish_reason: 'stop', newStage: nextStage },
  ];
}
