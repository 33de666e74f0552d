interface Props {
  /** 1 tarot, 2 charts, 3 charts of two, 10 birth charts. */
  skills: number;
}

/** Will offer masters and counsellors of a skill. */
export const DepthConsultation = (_: Props) => null;
