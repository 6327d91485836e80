/*
 * Renders the service agreement as a title and a run of paragraphs, each passed through legalText
 * for its formatting. It takes no props, so memo spares this long text when the parent renders
 * again.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { legalText, Pragraph } from '@/components/page/legalText';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { agreement } from './agreement';

/** The service agreement, which is the whole first step. */
export const OfficialApplyAgreement = memo(function OfficialApplyAgreement() {
  return (
    <View style={styles.agreement}>
      <Text role="heading" style={textStyles.title}>
        芬洛官V服务协议
      </Text>
      {agreement.map((paragraph) => (
        <Pragraph key={paragraph} style={styles.paragraph}>
          {legalText(paragraph)}
        </Pragraph>
      ))}
    </View>
  );
});

/**
 * Paragraph margins are zeroed so that the gap of 15 alone sets the spacing.
 */
const styles = StyleSheet.create({
  agreement: { padding: px(20), gap: px(15) },
  paragraph: { marginVertical: 0 },
});
