import type { ReportSummary } from '#/api/reports';
import { type Area, post } from '../area';

const cover = (name: string) => `/pictures/report/${name}.svg`;

const onSale = (year: number): ReportSummary[] => [
  {
    id: 1,
    reportType: 1,
    picUrl: cover('年运'),
    badgeUrl: '/pictures/report-badge/热卖.svg',
    tagColor: '#E34D59',
    title: `${year}年度运势`,
    briefInfo: '十二个月，一步一步看',
    price: 1990,
    basePrice: 3990,
    unlockNumber: 23_560,
  },
  {
    id: 5,
    reportType: 5,
    picUrl: cover('缘分'),
    title: '缘分深度解读',
    briefInfo: '两个人为什么会这样相处',
    price: 990,
    basePrice: 1990,
    unlockNumber: 11_500,
  },
  {
    id: 3,
    reportType: 3,
    picUrl: cover('桃花'),
    title: '桃花报告',
    briefInfo: '会遇见谁，在什么时候',
    price: 1200,
    basePrice: 2400,
    unlockNumber: 8642,
  },
];

export const reports: Area = {
  person: () => ({ reports: [] }),
  routes: [
    post<{ year: number }>('/annual-report/list', ({ body }) => ({ reports: onSale(body.year) })),
  ],
};
