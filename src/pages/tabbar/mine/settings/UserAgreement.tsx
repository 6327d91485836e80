/*
 * Lays out the user agreement from the texts of the `agreement` module: the date, a notice, the
 * table of contents and then the sections, in the order the module lists them.
 */
import { StyleSheet, Text } from 'react-native';
import { legalText, Pragraph } from '@/components/page/legalText';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import type { PageProps } from '@/navigation/types';
import { LegalPage, type LegalPageParams } from './legal/LegalPage';
import * as agreement from './legal/userAgreement';

export type Params = LegalPageParams;

/**
 * Passes its props on whole, since LegalPage calls the route's `onGoback` when the page closes.
 */
export default function UserAgreement(props: PageProps<Params>) {
  // The contents are one paragraph whose entries are joined by an empty line, while each section
  // is a paragraph of its own. A section's key is its first 20 characters, so no two sections may
  // begin with the same 20.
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

/**
 * `bold` must come after `notice` in a style array: the later weight wins over the 300 of
 * `notice`.
 */
const styles = StyleSheet.create({
  updated: { ...textStyles.title, marginBottom: px(10) },
  notice: {
    fontSize: px(14),
    lineHeight: px(20),
    fontWeight: '300',
    color: colors.text,
    textAlign: 'center',
  },
  bold: { fontWeight: 'bold' },
  light: { fontWeight: '300' },
});
