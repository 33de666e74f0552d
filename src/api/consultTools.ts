import { get } from './calls';

/** What a post may carry, and what help may be asked for. */
export interface ConsultTool {
  /** 1 cards, 2 chart, 3 fate, 4 birth chart. */
  type: number;
  name: string;
}

interface ConsultTools {
  consultTools: ConsultTool[];
}

let held: ConsultTools = {
  consultTools: ['卡牌', '星图', '缘分', '生辰'].map((name, index) => ({ type: index + 1, name })),
};

/** The tools as the server last named them; until then those that are built in. */
export const consultToolsStore = {
  getConsultTools: () => held,
  setConsultTools(tools: ConsultTools) {
    held = tools;
  },
};

export async function getConsultToolsApi() {
  const { content } = await get<ConsultTools | null>('/lumi-community/post/consult-tools');
  // The help page and the editor cannot be drawn without a list.
  if (content && Array.isArray(content.consultTools)) consultToolsStore.setConsultTools(content);
  return content;
}
