import { Pressable, ScrollView, StyleSheet, Text } from 'react-native';
import { Image } from '@/components/media/Image';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { RecordState } from '@/components/page/RecordState';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useRecord } from '@/hooks/useRecord';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';

export type Params =
  | {
      /** Receives the name of the chosen bank. */
      updateBank?: (name: string) => void;
    }
  | undefined;

/** The banks to which a community's money can be sent. */
export default function BankListPage({ navigation, route }: PageProps<Params>) {
  const { data: banks, hasFailed, load } = useRecord(() => apiCatalogue.getAllBankItem());

  const choose = (name: string) => {
    route.params?.updateBank?.(name);
    navigation.goBack();
  };

  return (
    <Container>
      <Header title="开户银行" leftRender={() => <Icon name="$edit_community_close" size={px(20)} />} />
      {banks ? (
        <ScrollView style={styles.list} contentContainerStyle={styles.content}>
          {banks.map(({ name, icon }) => (
            <Pressable
              key={name}
              role="button"
              aria-label={name}
              style={({ pressed }) => [styles.bank, pressed && styles.pressed]}
              onPress={() => choose(name)}
            >
              <Image source={{ uri: icon }} style={styles.logo} />
              <Text style={styles.name}>{name}</Text>
            </Pressable>
          ))}
        </ScrollView>
      ) : (
        <RecordState hasFailed={hasFailed} load={load} />
      )}
    </Container>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, marginTop: px(15), backgroundColor: colors.ground },
  content: { paddingVertical: px(8) },
  bank: {
    height: px(44),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(13),
  },
  pressed: { backgroundColor: colors.groundBox },
  logo: { width: px(26), height: px(26) },
  name: { ...textStyles.body, fontSize: px(15) },
});
