/*
 * Shows the terms of deletion and lets the user go on only once every confirmation is ticked.
 * Meanwhile the user's remaining rights are fetched. `submitVerify` brings the two together: a
 * missing tick gives a toast, rights worth using open the popup, and otherwise the way leads
 * straight to the page for the reasons. From the popup the user can still go on, or turn back to
 * the tab 'Mine'.
 */
import ChevronsDown from 'lucide-react-native/icons/chevrons-down';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { queryUserRightV2, type UserRight } from '#/api/masters';
import { CheckRow } from '#/features/account/CheckRow';
import { useWording } from '#/features/settings/useWording';
import { RoomUtils } from '#/navigation/roomUtils';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { fade } from '#/ui/tokens';
import { RightsPopup } from './RightsPopup';
import { Terms } from './Terms';

/** How much of each kind of right is worth a reminder: questions of two kinds, and healing minutes. */
const worthUsing: Record<number, number> = { 1: 1, 2: 1, 3: 5 };

/**
 * A right counts from its threshold upwards: type 3 with 4 left is passed over, with 5 it is worth
 * a reminder. A type missing from the table is measured against infinity and so never counts.
 */
const isWorthUsing = ({ rightType, rightNum }: UserRight) =>
  rightNum >= (worthUsing[rightType] ?? Number.POSITIVE_INFINITY);

export default function AccountDeactivationAgreement() {
  const { tarot } = useWording().comment;
  const [checkboxResult, setCheckboxResult] = useState<string[]>([]);
  // Stays false until the reply is in, so going on before that happens without the reminder.
  const [hasRights, setHasRights] = useState(false);
  const [asking, setAsking] = useState(false);

  // Runs once per mount. One right worth using is enough, and a reply without content counts as
  // none.
  useEffect(() => {
    queryUserRightV2()
      .then(({ content }) => setHasRights(Boolean(content?.some(isWorthUsing))))
      .catch(() => {}); // Then nobody is reminded, and the way is free.
  }, []);

  // Built inside the component because the wording for `tarot` comes from a hook. The keys are
  // what `checkboxResult` stores, so they must differ from one another.
  const confirmations = [
    {
      key: 'a',
      label: '个人资料清除',
      description: '清除用户头像、昵称、出生日期、性别、档案信息vip信息。',
    },
    {
      key: 'b',
      label: '权益及财产放弃',
      description: `账户下的全部权益（包括但不限于璐米币、初阶${tarot}师权益、高阶${tarot}师权益、星座学者权益、聊愈权益）均已结清、清空、或自愿放弃；账号内所有交易已完成或已自愿放弃。`,
    },
    { key: 'c', label: '对注销行为带来的后果自行承担责任' },
  ];
  // Comparing lengths is enough, because `toggle` never stores a key twice and is only called with
  // keys from the list above. A further confirmation is thereby required without any change here.
  const isSelectAgree = checkboxResult.length === confirmations.length;

  // Works from the latest keys and not from those of the last render, so two quick ticks do not
  // overwrite each other.
  const toggle = (key: string) =>
    setCheckboxResult((keys) =>
      keys.includes(key) ? keys.filter((other) => other !== key) : [...keys, key],
    );

  // The popup is closed first, so it is not still open if the user comes back to this page. When
  // there was no popup, this changes nothing.
  const goOn = () => {
    setAsking(false);
    NavigationService.navigate('AccountDeactivationReason');
  };
  const useRights = () => {
    setAsking(false);
    RoomUtils.backTabs({ screen: 'Mine' });
  };
  // The ticks come before the rights, so the popup never opens over an incomplete form. `ReadOn`
  // calls this too, which is how the toast about missing ticks can appear.
  const submitVerify = () => {
    if (!isSelectAgree) showToast('勾选全部协议方可注销');
    else if (hasRights) setAsking(true);
    else goOn();
  };

  // The bottom shows the real button only with all three ticks set; taking one away brings
  // `ReadOn` back at once.
  return (
    <Screen
      scroll
      bottom={
        isSelectAgree ? (
          <Button title="申请注销" onPress={submitVerify} />
        ) : (
          <ReadOn onPress={submitVerify} />
        )
      }
    >
      <Terms />
      <Text bold style={styles.heading}>
        在提交注销申请前,请确认并勾选以下内容:
      </Text>
      <Card rows>
        {confirmations.map(({ key, label, description }) => (
          <CheckRow
            key={key}
            label={label}
            checked={checkboxResult.includes(key)}
            onToggle={() => toggle(key)}
          >
            <Text bold>{label}</Text>
            {description && (
              <Text size={12} tone="second">
                {description}
              </Text>
            )}
          </CheckRow>
        ))}
      </Card>
      <RightsPopup
        visible={asking}
        onClose={() => setAsking(false)}
        onUse={useRights}
        onLeave={goOn}
      />
    </Screen>
  );
}

/** Stands in for the button as long as something is not ticked yet. */
function ReadOn({ onPress }: { onPress: () => void }) {
  const theme = useTheme();
  return (
    <Touch onPress={onPress} style={[styles.readOn, { backgroundColor: fade(theme.action, 0.14) }]}>
      <Text size={16} bold tone="action">
        查看全部并勾选
      </Text>
      <ChevronsDown size={size(18)} color={theme.actionText} />
    </Touch>
  );
}

const styles = StyleSheet.create({
  heading: { marginTop: size(20), marginBottom: size(10), marginHorizontal: size(2) },
  readOn: {
    height: size(48),
    borderRadius: size(24),
    flexDirection: 'row',
    gap: size(6),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
