/*
 * Lists the entries as rows and carries out a pressed one in one of three ways: it runs the
 * entry's action, opens its route with the fixed parameters, or first asks for parameters in the
 * dialog. Typed text has to be JSON.
 */
import ChartPie from 'lucide-react-native/icons/chart-pie';
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { Card } from '#/ui/Card';
import { Row } from '#/ui/Row';
import { Screen } from '#/ui/Screen';
import { day } from '#/ui/tokens';
import { actions, entries, type JumpEntry } from './entries';
import { ParamInputDialog, type ParamInputHandle } from './ParamInputDialog';

/**
 * Errors are caught and logged here, so a route that throws leaves this page usable.
 */
function open(route: string, params: object = {}) {
  try {
    NavigationService.navigate(route, params);
  } catch (error) {
    logger.error('[QuickToTargetPage]', error);
  }
}

function openTyped(route: string, text: string) {
  try {
    // Malformed or empty text makes `JSON.parse` throw, which leads to the toast. The text `null`
    // is valid JSON and becomes an empty object. Errors of the navigation do not get here, as
    // `open` catches them.
    open(route, JSON.parse(text) ?? {});
  } catch {
    showToast('参数格式错误');
  }
}

/** Opens pages directly, for developers. */
export default function CustomBar() {
  const dialog = useRef<ParamInputHandle>(null);

  function goPage({ type, params, isHandleIptParams }: JumpEntry) {
    // Actions go first, so an entry that has one ignores its `params`.
    const action = actions[type];
    if (action) return action();
    if (!isHandleIptParams) return open(type, params);
    dialog.current?.show({
      message: JSON.stringify(params),
      onSubmit: (text) => openTyped(type, text),
    });
  }

  return (
    <Screen title="自定义页面跳转" scroll>
      <Card rows style={styles.list}>
        {entries.map((entry) => (
          <Row
            key={entry.title}
            title={entry.title}
            icon={<ChartPie size={size(20)} color={day.action} strokeWidth={1.6} />}
            onPress={() => goPage(entry)}
          />
        ))}
      </Card>
      <ParamInputDialog ref={dialog} />
    </Screen>
  );
}

const styles = StyleSheet.create({ list: { marginTop: size(8) } });
