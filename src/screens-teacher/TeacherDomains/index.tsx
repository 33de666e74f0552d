/*
 * Sets up the shared GoodAtPage for fields, loading with loadFields, saving with setDomains and
 * passing six as the limit.
 */
import { setDomains } from '#/api/counsellors';
import { GoodAtPage } from '#/features/counsellors/GoodAtPage';
import { loadFields } from '#/features/counsellors/goodAt';

export default function TeacherDomains() {
  return (
    <GoodAtPage
      title="擅长领域"
      load={loadFields}
      save={setDomains}
      noneChosen="「请勾选擅长领域」"
      limit={{ most: 6, refusal: '「最多勾选六个擅长领域」' }}
    />
  );
}
