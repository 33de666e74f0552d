import { randomUUID } from 'node:crypto';
import { addYears } from 'date-fns/addYears';
import type { ArchiveProfile } from '#/api/profiles';
import type { Person, State } from '../server/state';

/** A report about one profile or a pair. It has its ids from the moment it is first offered. */
export interface Report {
  /** 1 the year, 2 career, 3 love, 4 wealth, 5 a pair. */
  reportType: number;
  /** 0 for a pair. */
  year: number;
  /** Names a report of types 1 to 4. */
  uuid: string;
  /** Names a report about a pair. */
  compositeDetailId: number;
  /** A copy, as they were at the payment: a later change of a profile changes no report. */
  profiles: ArchiveProfile[];
  /** Missing while it is only on offer. Whether it is written or has expired follows from this. */
  paidAt?: number;
}

export type BoughtReport = Report & { paidAt: number };

declare module '../server/state' {
  interface Person {
    reports: Report[];
  }
}

export const ABOUT_TWO = 5;
export const WRITING_TIME = 8000;
const VALID_YEARS = 3;

export const isBought = (report: Report): report is BoughtReport => report.paidAt !== undefined;

export const isWritten = (report: Report) =>
  isBought(report) && Date.now() - report.paidAt >= WRITING_TIME;

export const endOf = ({ paidAt }: BoughtReport) => addYears(paidAt, VALID_YEARS).getTime();

/** A report about a pair never does. */
export const hasExpired = (report: Report) =>
  isBought(report) && report.reportType !== ABOUT_TWO && Date.now() > endOf(report);

/** The newest first. */
export const boughtBy = ({ reports }: Person) =>
  reports.filter(isBought).sort((one, other) => other.paidAt - one.paidAt);

const idsOf = (profiles: ArchiveProfile[]) => String(profiles.map(({ id }) => id).sort());

/** The one report of its kind about these profiles, in either order; a new one after deletion or expiry. */
export function reportAbout(
  state: State,
  person: Person,
  { reportType, year, profiles }: Pick<Report, 'reportType' | 'year' | 'profiles'>,
): Report {
  const known = person.reports.find(
    (report) =>
      report.reportType === reportType &&
      report.year === year &&
      idsOf(report.profiles) === idsOf(profiles) &&
      !hasExpired(report),
  );
  if (known) return known;
  const report = {
    reportType,
    year,
    uuid: randomUUID(),
    compositeDetailId: state.nextId(),
    profiles: structuredClone(profiles),
  };
  person.reports.push(report);
  return report;
}

/** Why a report that was looked for among its buyer's cannot be sold as goods of this type, if so. */
export function saleRefusal(report: Report | undefined, reportType: number) {
  if (report?.reportType !== reportType) return '报告不存在，请刷新页面重新购买';
  return isBought(report) ? '该报告已购买，无需重复支付' : undefined;
}

export function markPaid(buyer: Person, report: Report): BoughtReport {
  report.profiles = report.profiles.map((offered) =>
    structuredClone(buyer.profiles.find(({ id }) => id === offered.id) ?? offered),
  );
  return Object.assign(report, { paidAt: Date.now() });
}

export function removeReport(person: Person, report: Report) {
  person.reports = person.reports.filter((other) => other !== report);
}
