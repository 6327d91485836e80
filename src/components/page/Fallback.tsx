import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { Container } from './Container';

/** What stands where a page isn't ready to be drawn. */
export function Fallback() {
  return (
    <Container>
      <View style={styles.content}>
        <ActivityIndicator size="large" color="#FF923C" />
        <Text>页面加载中...</Text>
      </View>
    </Container>
  );
}

const styles = StyleSheet.create({ content: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
