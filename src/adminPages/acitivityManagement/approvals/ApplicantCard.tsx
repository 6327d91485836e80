import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/form/Button';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Tap } from '@/platform/tap';
import { Card } from '../Card';
import { PersonLine } from '../PersonLine';
import { isNoticed } from './useDecision';

interface Applicant {
  userAvatarUrl: string;
  userNick: string;
  verified?: boolean;
}

interface CardProps {
  applicant: Applicant;
  /** Stands below the name. */
  fenloCode?: string;
  /** At the right of the name. */
  note?: string;
  onPress?: () => void;
  children: ReactNode;
}

/** What a participant wants decided, below who it is. */
export function ApplicantCard({ applicant, fenloCode, note, onPress, children }: CardProps) {
  const card = (
    <Card style={styles.card}>
      <PersonLine
        userAvatarUrl={applicant.userAvatarUrl}
        userNick={applicant.userNick}
        verified={applicant.verified}
        fenloCode={fenloCode}
        note={!!note && <Text style={styles.note}>{note}</Text>}
        style={styles.head}
      />
      {children}
    </Card>
  );
  // Its pictures are buttons of their own.
  return onPress ? (
    <Tap tabIndex={0} onPress={onPress}>
      {card}
    </Tap>
  ) : (
    card
  );
}

export const CardButtons = ({ onRefuse, onAgree }: { onRefuse: () => void; onAgree: () => void }) => (
  <View style={styles.buttons}>
    <Button
      title="拒绝"
      look="outlined"
      textColor={colors.alert}
      containerStyle={[styles.button, styles.refuse]}
      textStyle={styles.buttonText}
      onPress={() => isNoticed() && onRefuse()}
    />
    <Button
      title="同意"
      containerStyle={styles.button}
      textStyle={styles.buttonText}
      onPress={() => isNoticed() && onAgree()}
    />
  </View>
);

const styles = StyleSheet.create({
  card: { marginTop: px(12), marginHorizontal: px(15) },
  head: {
    paddingBottom: px(12),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  note: { fontSize: px(13), color: colors.brand },
  buttons: { marginTop: px(15), flexDirection: 'row', justifyContent: 'flex-end', gap: px(12) },
  button: { width: px(76), height: px(32) },
  refuse: { borderColor: colors.alert },
  buttonText: { fontSize: px(13) },
});
