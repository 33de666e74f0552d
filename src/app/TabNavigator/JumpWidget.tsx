/** Will choose the birth profiles that a link to a reading needs. */
export const JumpWidget = () => null;
