/*
 * Drives the agreement hook and its sheet together: a small screen hands the hook's state to the
 * sheet, and the tests act through the hook's functions or the sheet's buttons. Each render stores
 * the hook's latest result in a module variable, so it has to be read anew after every act.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { defaultConfig } from '#/session/defaultConfig';
import { mdRNEventEmitter } from '#/shell/testShell';
import { press, setUpDrawing, shown, wait } from '#/ui/testing';
import { AgreementModal, useAgreementModal } from './agreement';

const draw = setUpDrawing();
let gate: ReturnType<typeof useAgreementModal>;
function Screen() {
  gate = useAgreementModal([{ id: '1', title: '璐米币充值协议' }]);
  const { showAgreementPopup, closeModal, onAgree, agreementList } = gate;
  return (
    <AgreementModal
      visible={showAgreementPopup}
      onClose={closeModal}
      onAgree={onAgree}
      agreementList={agreementList}
    />
  );
}
/**
 * Sets both switches back first, because the tests share one settings object; a case names only
 * what differs.
 */
function open(brand: string, switches: Partial<typeof defaultConfig>) {
  mdRNEventEmitter.getAppParameter.mockReturnValue({ brand });
  Object.assign(defaultConfig, { hideForIosIAP: true, hideTarotAndAstroOnline: false }, switches);
  draw(<Screen />);
}

it.each([
  ['vivo', { hideTarotAndAstroOnline: true, hideForIosIAP: false }, true],
  ['HUAWEI', {}, true],
  ['HUAWEI', { hideTarotAndAstroOnline: true }, false],
  ['iPhone', {}, true],
  ['iPhone', { hideForIosIAP: false }, false],
])('on %s with %o the agreement counts as read: %s', (brand, switches, agreed) => {
  open(brand, switches);
  expect(gate.isAgreed).toBe(agreed);
});

it('asks for the agreement also where the settings come after the sheet', () => {
  open('iPhone', {});
  // Changed after the first drawing; setting the list then forces the render that picks it up.
  defaultConfig.hideForIosIAP = false;
  const pay = vi.fn();
  act(() => gate.setAgreementList([]));
  act(() => gate.ensureAgreed(pay));
  expect([pay.mock.calls.length, gate.showAgreementPopup]).toEqual([0, true]);
});

it('pays once, after the agreement, and only what was asked for last', async () => {
  open('iphone', { hideForIosIAP: false });
  const [first, pay] = [vi.fn(), vi.fn()];
  act(() => gate.ensureAgreed(first));
  expect(shown()).toContain('请详读并同意《璐米币充值协议》');
  press('取消');
  await wait(400);
  expect(shown()).toBe('');

  // The cancelled action still waits here, and this call replaces it, so the agreement runs only
  // the second.
  act(() => gate.ensureAgreed(pay));
  press('同意并继续');
  expect([first.mock.calls.length, pay.mock.calls.length]).toEqual([0, 1]);
  act(() => gate.ensureAgreed(pay));
  expect(pay).toHaveBeenCalledTimes(2);
  // A refusal overrides the earlier consent: the count stays at 2 and the sheet opens again.
  act(() => gate.disagree());
  act(() => gate.ensureAgreed(pay));
  expect([pay.mock.calls.length, gate.showAgreementPopup]).toEqual([2, true]);
});
