/** A report about one profile. */
export interface ReportKind {
  reportType: number;
  /** Stands on its cover. */
  short: string;
  /** The annual one has its year in front. */
  name: string;
  briefInfo: string;
  brief: string;
  /** Both in fen. */
  price: number;
  basePrice: number;
  buyers: number;
  /** The side of the fortune that scores its months; without one, the whole. */
  area?: string;
  /** Each is read from a house of the chart. */
  themes: [title: string, house: number][];
}

export const reportKinds: ReportKind[] = [
  {
    reportType: 1,
    short: '年运',
    name: '年度运势',
    briefInfo: '十二个月，一步一步看',
    brief:
      '从你的出生星图出发，把一年摊开来看：哪几个月适合往前走，哪几个月适合慢下来，力气又该花在哪里。',
    price: 1990,
    basePrice: 3990,
    buyers: 23_560,
    themes: [
      ['自我', 1],
      ['财富', 2],
      ['学业', 3],
      ['家庭', 4],
      ['爱情', 5],
      ['健康', 6],
      ['事业', 10],
      ['人际', 11],
    ],
  },
  {
    reportType: 2,
    short: '事业',
    name: '事业报告',
    briefInfo: '力气花在哪里，才不白费',
    brief:
      '你适合怎样做事，和谁一起做，又在什么时候争取。看清自己的长处，再决定是留下深耕，还是换一条路。',
    price: 1200,
    basePrice: 2400,
    buyers: 7315,
    area: '事业',
    themes: [
      ['事业方向', 10],
      ['做事方式', 6],
      ['合作伙伴', 7],
      ['成长空间', 9],
    ],
  },
  {
    reportType: 3,
    short: '桃花',
    name: '桃花报告',
    briefInfo: '会遇见谁，在什么时候',
    brief:
      '你怎样动心，怎样靠近，又需要一个怎样的人。单身的，看看该在哪几个月多出门；有伴的，看看何时适合谈心。',
    price: 1200,
    basePrice: 2400,
    buyers: 8642,
    area: '爱情',
    themes: [
      ['个人魅力', 1],
      ['心动方式', 5],
      ['理想伴侣', 7],
      ['亲密关系', 8],
    ],
  },
  {
    reportType: 4,
    short: '财富',
    name: '财富报告',
    briefInfo: '钱从哪里来，又往哪里去',
    brief:
      '你靠什么挣钱，又容易为什么花钱。认识自己和钱相处的习惯，把一年的进账与开销安排得从容一些。',
    price: 1200,
    basePrice: 2400,
    buyers: 6108,
    area: '财富',
    themes: [
      ['正财', 2],
      ['偏财', 8],
      ['家底', 4],
      ['人脉', 11],
    ],
  },
];

export const kindOf = (reportType: unknown) =>
  reportKinds.find((kind) => kind.reportType === Number(reportType));

export const titleOf = ({ area, name }: ReportKind, year: number) => (area ? name : year + name);
