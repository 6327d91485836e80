import { Linking, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Header } from '@/components/page/Header';
import { px } from '@/fe-design/px';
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
  page: { flex: 1, backgroundColor: 'white' },
  list: { paddingTop: px(10), paddingHorizontal: px(20), paddingBottom: px(41) },
  service: { marginBottom: px(24) },
  name: { marginBottom: px(6), fontSize: px(14), lineHeight: px(16), fontWeight: 'bold', color: '#1a1a1a' },
  text: { fontSize: px(12), lineHeight: px(18), fontWeight: '400', color: '#1a1a1a' },
});
