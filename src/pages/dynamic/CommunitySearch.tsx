import { StyleSheet, View } from 'react-native';
import { CommunityCell } from '@/components/cells/CommunityCell';
import { px } from '@/fe-design/px';
import { apiCatalogue } from '@/services/api';
import type { CommunityRow } from '@/shared/api/types';
import { ExtraInfoType } from './editor/editorState';
import { LinkPicker } from './LinkPicker';

export type Params = undefined;

/** Links a community to the user's post. */
export default function CommunitySearch() {
  return (
    <LinkPicker<CommunityRow>
      title="关联圈子"
      placeholder="请输入关联的圈子"
      load={apiCatalogue.getPostCommunityList}
      rowKey={({ communityId }) => communityId}
      rowHeight={px(90)}
      renderRow={(community, searchText, pick) => (
        <View style={styles.row}>
          <CommunityCell communityInfo={community} searchText={searchText} toCommunity={pick} />
        </View>
      )}
      toExtra={(data) => ({ dataType: ExtraInfoType.Community, data })}
      notFound="暂时搜索不到相关结果哦~"
    />
  );
}

const styles = StyleSheet.create({ row: { paddingVertical: px(12), paddingHorizontal: px(15) } });
