export const sectionTitles = {
  certificates: '资质证书',
  fields: '擅长领域',
  service: '咨询服务',
  reviews: '评价',
};

export type SectionName = keyof typeof sectionTitles;

export const sectionsOf = (isHuman: boolean): SectionName[] =>
  isHuman ? ['certificates', 'fields', 'service', 'reviews'] : ['fields', 'reviews'];

/**
 * Where the sections lie in the scrolled content. Tops are added up from heights: a browser says
 * nothing when a section is only moved.
 */
export interface Layout {
  sections: SectionName[];
  /** The top of the first one. */
  start: number;
  heights: Partial<Record<SectionName, number>>;
}

export const topOf = ({ sections, start, heights }: Layout, name: SectionName) =>
  sections.slice(0, sections.indexOf(name)).reduce((top, one) => top + (heights[one] ?? 0), start);

/** The section that is read `line` below the top of the screen; none beyond either end of the page. */
export function scrollJudge(layout: Layout, offset: number, line: number) {
  if (offset < 0) return undefined;
  return layout.sections.find(
    (name) => offset + line < topOf(layout, name) + (layout.heights[name] ?? 0),
  );
}
