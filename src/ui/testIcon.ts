/** What unit tests draw for an icon. */
export default () => null;
