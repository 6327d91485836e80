import { StyleSheet, View } from 'react-native';
import { SearchInput } from '@/components/form/SearchInput';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useTyped } from '@/hooks/useTyped';
import type { PageProps } from '@/navigation/types';
import { MemberList } from './members/MemberList';

export type Params = { communityId: number };

/** Everybody in a community, and a search among them. */
export default function CommunityMembers({ route }: PageProps<Params>) {
  const { communityId } = route.params;
  const [text, setText] = useTyped();
  return (
    <Container backgroundColor={colors.ground}>
      <Header title="圈子成员" />
      <View style={styles.search}>
        <SearchInput placeholderText="搜索圈子成员" onChangeText={setText} />
      </View>
      <View style={styles.lists}>
        <MemberList communityId={communityId} />
        {!!text && (
          // The list of all members waits underneath.
          <View style={styles.found}>
            <MemberList communityId={communityId} text={text} />
          </View>
        )}
      </View>
    </Container>
  );
}

const styles = StyleSheet.create({
  search: { paddingVertical: px(10), paddingHorizontal: px(15) },
  lists: { flex: 1, paddingHorizontal: px(15) },
  found: { ...StyleSheet.absoluteFill, paddingHorizontal: px(15), backgroundColor: colors.ground },
});
