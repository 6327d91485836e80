import { Linking, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { outsideServices, sharingLines } from './legal/outsideServices';

export type Params = undefined;

// Where no browser can open the address, it can still be selected and copied.
const openOutside = (url: string) => void Linking.openURL(url).catch(() => {});

/** Which outside services receive data of the app's users, and where to read what they do with it. */
export default function ThirdPartySharingPage() {
  return (
    <View style={styles.page}>
      <Header title="信息第三方共享清单" />
      <ScrollView contentContainerStyle={styles.list}>
        {outsideServices.map((service) => (
          <View key={service.name} style={styles.service}>
            <Text role="heading" style={styles.name}>
              {service.name}
            </Text>
            <Text selectable style={styles.text}>
              {sharingLines(service).join('\n')}
              {'\n隐私链接：'}
              <Text role="link" suppressHighlighting onPress={() => openOutside(service.privacyUrl)}>
                {service.privacyUrl}
              </Text>
            </Text>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  list: { paddingTop: px(10), paddingHorizontal: px(20), paddingBottom: px(41) },
  service: { marginBottom: px(24) },
  name: { ...textStyles.strong, marginBottom: px(6), lineHeight: px(16) },
  text: { fontSize: px(12), lineHeight: px(18), fontWeight: '400', color: colors.text },
});
