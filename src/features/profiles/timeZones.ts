interface TimeZoneRow {
  name: string;
  /** Hours from UTC. */
  tz: string;
}

export const timeZoneList: readonly TimeZoneRow[] = [
  { name: '西十一区：美国夏威夷', tz: '-11.00' },
  { name: '西十区：美国夏威夷', tz: '-10.00' },
  { name: '西九区：美国阿拉斯加地区', tz: '-9.00' },
  { name: '西八区：土阿莫土群岛', tz: '-8.00' },
  { name: '西七区：美国西部洛杉矶', tz: '-7.00' },
  { name: '西六区：墨西哥（美国中部）', tz: '-6.00' },
  { name: '西五区：美国东部', tz: '-5.00' },
  { name: '西四区：巴拉圭', tz: '-4.00' },
  { name: '西三区：巴西', tz: '-3.00' },
  { name: '西二区：亚述尔群岛', tz: '-2.00' },
  { name: '西一区：冰岛', tz: '-1.00' },
  { name: '0区：英格兰 ', tz: '0.00' },
  { name: '东一区：意大利', tz: '1.00' },
  { name: '东二区：土耳其', tz: '2.00' },
  { name: '东三区：沙特', tz: '3.00' },
  { name: '东四区：土库曼斯坦', tz: '4.00' },
  { name: '东五区：印度', tz: '5.00' },
  { name: '东六区：斯里兰卡', tz: '6.00' },
  { name: '东七区：泰国', tz: '7.00' },
  { name: '东八区：中国', tz: '8.00' },
  { name: '东九区：日本', tz: '9.00' },
  { name: '东十区：巴布亚新几内亚', tz: '10.00' },
  { name: '东十一区：所罗门群岛', tz: '11.00' },
  { name: '东十二区：斐济', tz: '12.00' },
];

/** What counts where no zone is given. */
export const CHINA = '8.00';

/**
 * The row that stands for a zone, -1 if none does. Zones with half an hour are shown as the whole
 * hour below them, also west of Greenwich.
 */
export function timeZoneIndex(zone: string | number | null | undefined) {
  const hours = Math.floor(Number(zone === '' || zone == null ? CHINA : zone));
  return timeZoneList.findIndex(({ tz }) => Number(tz) === hours);
}
