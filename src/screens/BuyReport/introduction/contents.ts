import { ReportType } from '#/features/reports/reportTypes';

/** What is said of every report of one type. */
export interface Contents {
  reportType: number;
  heading: string;
  themes: string;
  months: string;
  /** Of its sample pictures, in their order. */
  sampleHeights: number[];
}

export const yearContents: Contents = {
  reportType: ReportType.YEAR,
  heading: '8大分项全景解析',
  themes: '报告将从8个维度解析未来指数，详细地说明对个人生活的重要性及影响范围。',
  months: '从1月到12月的详细解读，帮助你明确每月指数重点、内心状态与面临的挑战。',
  sampleHeights: [180, 233, 539, 583, 376],
};

/** Of a report about one side of life; nothing for any other type. `fate` is the word for love's luck. */
export function subjectContents(reportType: number, fate: string): Contents | undefined {
  const words: Record<number, [themes: string, monthly: string]> = {
    [ReportType.CAREER]: ['事业发展情况，深度洞察职场要素，引领你迈向事业新高度。', '事业'],
    [ReportType.LOVE]: [
      `${fate}情况，提供全方位的${fate}洞察，为你揭开爱情神秘面纱，引领幸福之路。`,
      fate,
    ],
    [ReportType.WEALTH]: [
      '财富格局情况，深度剖析财富密码，为你指引财富方向，开启财富新征程。',
      '正财偏财',
    ],
  };
  const [themes, monthly] = words[reportType] ?? [];
  if (!themes) return undefined;
  return {
    reportType,
    heading: '多角度详细解析',
    themes: `报告将从4个维度解析${themes}`,
    months: `从1月到12月的详细解读，帮助你明确每月${monthly}情况、影响因素与具体建议。`,
    sampleHeights: [82, 256, 588, 403],
  };
}
