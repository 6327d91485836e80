import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { growsFreely } from '@/platform/largeText';

interface RunProps {
  children?: ReactNode;
  style?: StyleProp<TextStyle>;
}

/** A block of flowing text. */
export const Pragraph = ({ children, style }: RunProps) => (
  <Text {...growsFreely} style={[styles.paragraph, style]}>
    {children}
  </Text>
);

/** A bold run: a heading or a key passage. */
export const KeyText = ({ children, style }: RunProps) => (
  <Text style={[styles.bold, style]}>{children}</Text>
);

/** Ends a line; a big one leaves an empty line behind it. */
export const Br = ({ big, style }: { big?: boolean; style?: StyleProp<TextStyle> }) => (
  <Text style={[styles.lineFeed, style]}>{big ? '\n\n' : '\n'}</Text>
);

const runKinds = /(\*\*[^*]+\*\*|__[^_]+__|##[^#]+##|\n\n|\n)/;

function runOf(run: string, index: number) {
  const inner = run.slice(2, -2);
  if (run === '\n' || run === '\n\n') return <Br key={index} big={run.length > 1} />;
  if (run.startsWith('**')) return <KeyText key={index}>{inner}</KeyText>;
  if (run.startsWith('##'))
    return (
      <KeyText key={index} style={styles.heading}>
        {inner}
      </KeyText>
    );
  if (run.startsWith('__'))
    return (
      <KeyText key={index} style={styles.underlined}>
        {inner}
      </KeyText>
    );
  return run;
}

/**
 * Legal text as it is written in the documents: `**bold**`, `__bold and underlined__`, `##larger heading##`,
 * and the line feeds that the reader shall see.
 */
export const legalText = (text: string) => text.trim().split(runKinds).map(runOf);

interface TableProps {
  th: readonly string[];
  tr?: readonly (readonly string[])[];
}

const Row = ({ cells, isHeader = false }: { cells: readonly string[]; isHeader?: boolean }) => (
  <View style={styles.row}>
    {cells.map((text, column) => (
      <View key={column} style={[styles.cell, column > 0 && styles.ruleLeft, !isHeader && styles.bodyCell]}>
        <Text style={styles.cellText}>{text}</Text>
      </View>
    ))}
  </View>
);

export const Table = ({ th, tr = [] }: TableProps) => (
  <View style={styles.table}>
    <Row cells={th} isHeader />
    {tr.map((cells) => (
      <Row key={cells[0]} cells={cells} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  paragraph: { marginVertical: px(6), fontSize: px(12), lineHeight: px(20), color: colors.text },
  bold: { fontWeight: 'bold' },
  heading: { fontSize: px(14) },
  underlined: { textDecorationLine: 'underline' },
  lineFeed: { fontSize: px(12) },
  table: { width: '100%', borderWidth: 0.5, borderColor: colors.text },
  row: { flexDirection: 'row' },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  ruleLeft: { borderLeftWidth: 0.5, borderColor: colors.text },
  bodyCell: { padding: px(4), borderTopWidth: 0.5, borderColor: colors.text },
  cellText: { width: '100%', fontSize: px(12), lineHeight: px(20), color: colors.text, textAlign: 'center' },
});
