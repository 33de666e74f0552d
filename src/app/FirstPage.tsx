import { Text, View } from 'react-native';

export default function FirstPage() {
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
      <Text>澄观璐米</Text>
    </View>
  );
}
