import { day } from '#/ui/tokens';

/** Birth charts stand on warm paper, by day and by night. */
export const paper = {
  ...day,
  page: '#FBF4EA',
  raised: '#FBF8F3',
  field: '#B07A3A14',
  line: '#F2EADF',
  text: '#2B2420',
  second: '#7C7068',
  third: '#A1968D',
  action: '#DC934F',
  /** The same amber, dark enough to be read. */
  actionText: '#A9601C',
};
