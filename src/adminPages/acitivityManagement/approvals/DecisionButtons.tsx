import { StyleSheet } from 'react-native';
import { Button } from '@/components/form/Button';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';

interface Props {
  onRefuse: () => void;
  onAgree: () => void;
}

/** What stands in the foot bar of an application. */
export const DecisionButtons = ({ onRefuse, onAgree }: Props) => (
  <>
    <Button title="拒绝" look="outlined" containerStyle={styles.refuse} onPress={onRefuse} />
    <Button title="同意" containerStyle={styles.agree} onPress={onAgree} />
  </>
);

const styles = StyleSheet.create({
  refuse: { width: px(122), backgroundColor: colors.ground },
  agree: { width: px(202) },
});
