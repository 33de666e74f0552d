import { MASK, toLogText } from '#/shell/mask';
import type { PayRequest } from './types';

/** As JSON text, without what the buyer asks a counsellor and the birth data that go with it. */
export function requestForLog(request: PayRequest) {
  const { extraParams } = request;
  if (!extraParams?.content) return toLogText(request);
  return toLogText({ ...request, extraParams: { ...extraParams, content: MASK } });
}
