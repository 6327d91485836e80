/*
 * Draws the pin that both map screens put on their map, and passes on when its picture has loaded.
 */
import { StyleSheet } from 'react-native';
import { px } from '@/fe-design/px';
import { Picture } from '@/platform/picture';
import marker from './marker.png';

export const UserMarker = ({ onLoad }: { onLoad?: () => void }) => (
  <Picture source={marker} contentFit="contain" onLoad={onLoad} style={styles.pin} />
);

const styles = StyleSheet.create({ pin: { width: px(28), height: px(44) } });
