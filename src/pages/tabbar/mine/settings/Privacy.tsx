/*
 * Lays out the privacy policy from the texts of the `policy` module, with two tables set between
 * its runs of paragraphs. The order of the elements is the order of the document.
 */
import { StyleSheet, Text } from 'react-native';
import { Br, KeyText, legalText, Pragraph, Table } from '@/components/page/legalText';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { PageProps } from '@/navigation/types';
import { LegalPage, type LegalPageParams } from './legal/LegalPage';
import * as policy from './legal/privacyPolicy';

export type Params = LegalPageParams;

/**
 * The first 20 characters of a text serve as its key, so two texts within one list must differ
 * somewhere in them; those that begin alike would share a key.
 */
const blocks = (texts: readonly string[]) =>
  texts.map((text) => <Pragraph key={text.slice(0, 20)}>{legalText(text)}</Pragraph>);

/**
 * The page's props go on to LegalPage whole, because it reads `onGoback` from the route when the
 * page closes.
 */
export default function Privacy(props: PageProps<Params>) {
  return (
    <LegalPage title="隐私条例" {...props}>
      <Text style={styles.top}>芬洛隐私政策与用户协议</Text>
      <Text style={styles.top}>更新日期：{policy.updated}</Text>
      <KeyText style={styles.part}>第一部分 隐私政策</KeyText>
      <Pragraph>{legalText(policy.introduction)}</Pragraph>
      <Br />
      <Pragraph>{legalText(policy.notice)}</Pragraph>
      {blocks(policy.collection)}
      <Table th={['权限名称', '使用场景', '调用路径']} tr={policy.permissions} />
      {blocks(policy.beforeServices)}
      <Table
        th={['sdk', '第三方公司名称', '共享类型', '共享信息', '使用目的', '共享方式', '隐私链接']}
        tr={policy.services}
      />
      {blocks(policy.afterServices)}
    </LegalPage>
  );
}

const styles = StyleSheet.create({
  top: { ...textStyles.title, marginBottom: px(10) },
  part: { ...textStyles.body, lineHeight: px(20), textAlign: 'center' },
});
