/*
 * Lists the registration numbers of the app, its algorithm and its model on one card, each as a
 * label above its value.
 */
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';

/** As registered for this build; the numbers stand for those of a deployment. */
const filings = [
  ['APP备案号', '沪ICP备2026000001号-1A'],
  ['算法名称', '澄观璐米对话生成合成算法'],
  ['算法备案号', '网信算备310100000000001260001号'],
  ['模型名称', '璐米解读大模型'],
  ['模型备案号', 'Shanghai-LuMi-202600000001'],
] as const;

/**
 * The label doubles as the React key, so two filings must not share one. Only the value is
 * selectable, which lets a person copy the number without its label.
 */
export default function ArchivalInformation() {
  return (
    <Screen scroll>
      <Card style={styles.card}>
        {filings.map(([label, value]) => (
          <View key={label} style={styles.filing}>
            <Text bold center>
              {label}
            </Text>
            <Text tone="second" center selectable>
              {value}
            </Text>
          </View>
        ))}
      </Card>
    </Screen>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: size(12), paddingVertical: size(28), gap: size(26) },
  filing: { gap: size(6) },
});
