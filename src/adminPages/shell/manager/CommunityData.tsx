import { useNavigation } from '@react-navigation/native';
import { useMemoizedFn } from 'ahooks';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { Figures } from '@/components/page/Figures';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useCurrentCommunity } from '@/hooks/useCurrentCommunity';
import { useLoadInFront } from '@/hooks/useLoadInFront';
import { apiCatalogue, isOk } from '@/services/api';
import { cardStyles } from './cardStyles';

/** Until they are known. */
const unknown = {
  communityPageviewsStr: '-',
  memberNumberStr: '-',
  activityNumStr: '-',
  salesVolumeStr: '-',
  volumeTradeStr: '-',
};

/** The community's figures in short. */
export const CommunityData = memo(function CommunityData() {
  const { communityId } = useCurrentCommunity();
  const { navigate } = useNavigation();
  const [data, setData] = useState(unknown);
  const load = useMemoizedFn(async () => {
    const reply = await apiCatalogue.queryCommunityInfo({ communityId });
    if (isOk(reply)) setData(reply.data);
  });
  useLoadInFront(() => void load());

  const figures = [
    { label: '浏览量', value: data.communityPageviewsStr },
    { label: '粉丝数', value: data.memberNumberStr },
    { label: '活动数', value: data.activityNumStr },
    { label: '销量', value: data.salesVolumeStr },
    { label: '交易额', value: data.volumeTradeStr },
  ];
  return (
    <View style={cardStyles.card}>
      <MenuListCell
        title="圈子数据"
        titleStyle={textStyles.title}
        value="查看详情"
        isLinkLittle
        showBorder
        onClick={() => navigate('CommunityDataDetails')}
      />
      <Figures items={figures} perRow={3} valueStyle={styles.value} style={styles.figures} />
    </View>
  );
});

const styles = StyleSheet.create({
  figures: { marginTop: px(15) },
  value: { fontFamily: 'DIN Alternate' },
});
