/*
 * Shows the community's name as the payee's, in a row that takes no input: the name stands in the
 * placeholder of a cell without a value. Place puts faults found for storeName under it, such as a
 * name that is too long, though the form itself holds no such field.
 */
import { StyleSheet } from 'react-native';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { Place, Section } from './parts';

/** Who receives what is paid for the community's activities: the community itself. */
export function OfficialApplyPayee() {
  const { community } = useCurrentCommunity();
  return (
    <Section title="收款方信息" tip="活动支付时向活动参与人展示">
      <Place place="storeName">
        <MenuListCell
          title="收款方名称"
          required
          placeholder={community.communityName}
          placeholderStyle={styles.name}
          style={styles.row}
        />
      </Place>
    </Section>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: px(48), marginHorizontal: 0, paddingVertical: 0, paddingHorizontal: px(18), gap: px(16) },
  name: { flexShrink: 1, color: colors.textMuted },
});
