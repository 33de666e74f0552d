/*
 * Keeps a small store of named texts for each person. Reading leaves out the names it does not
 * find, so the answer can be shorter than the request; saving turns values into text.
 */
import { type Area, post, refuse } from '../server/area';

declare module '../server/state' {
  interface Person {
    /** Settings kept on the server, as texts: "BLACK_MODE" is "1" by night and "2" by day. */
    settings: Record<string, string>;
  }
}

export const settings: Area = {
  person: () => ({ settings: { BLACK_MODE: '2' } }),
  routes: [
    post<{ settingFields: string[] }>('/lumi-user/user/settings/get', ({ person, body }) =>
      body.settingFields
        .filter((settingField) => settingField in person.settings)
        .map((settingField) => ({ settingField, settingValue: person.settings[settingField] })),
    ),
    post('/lumi-user/user/settings/save', ({ person, body }) => {
      const field = String(body.settingField);
      // Runs before anything is written. A missing field has become the text "undefined" by now
      // and fails for its lower-case letters.
      if (!/^[A-Z][A-Z_]*$/.test(field)) refuse('没有这项设置');
      person.settings[field] = String(body.settingValue);
      return true;
    }),
  ],
};
