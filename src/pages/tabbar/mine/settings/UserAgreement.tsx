import { StyleSheet, Text } from 'react-native';
import { px } from '@/fe-design/px';
import type { PageProps } from '@/navigation/types';
import { legalText, Pragraph } from './legal/blocks';
import { LegalPage, type LegalPageParams } from './legal/LegalPage';
import * as agreement from './legal/userAgreement';

export type Params = LegalPageParams;

export default function UserAgreement(props: PageProps<Params>) {
  return (
    <LegalPage title="用户使用协议" {...props}>
      <Text style={styles.updated}>更新日期：{agreement.updated}</Text>
      <Text style={styles.notice}>特别提示</Text>
      <Pragraph style={styles.light}>{legalText(agreement.notice)}</Pragraph>
      <Text style={[styles.notice, styles.bold]}>目录</Text>
      <Pragraph style={styles.light}>{legalText(agreement.contents.join('\n\n'))}</Pragraph>
      {agreement.sections.map((section) => (
        <Pragraph key={section.slice(0, 20)} style={styles.light}>
          {legalText(section)}
        </Pragraph>
      ))}
    </LegalPage>
  );
}

const styles = StyleSheet.create({
  updated: { marginBottom: px(10), fontSize: px(16), fontWeight: 'bold', color: '#1A1A1A' },
  notice: { fontSize: px(14), lineHeight: px(20), fontWeight: '300', color: '#1A1A1A', textAlign: 'center' },
  bold: { fontWeight: 'bold' },
  light: { fontWeight: '300' },
});
