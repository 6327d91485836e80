import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { VerifiedPicture } from '@/components/cells/VerifiedPicture';
import { Button } from '@/components/form/Button';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Tap } from '@/platform/tap';
import { getImageURI_square } from '@/services/upload';
import { Card } from '../Card';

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
      <View style={styles.head}>
        <VerifiedPicture
          uri={getImageURI_square(applicant.userAvatarUrl, 100)}
          verified={applicant.verified}
          style={styles.avatar}
        />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={textStyles.strong}>
            {applicant.userNick}
          </Text>
          {fenloCode !== undefined && <Text style={textStyles.note}>ID：{fenloCode}</Text>}
        </View>
        {!!note && <Text style={styles.note}>{note}</Text>}
      </View>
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
      onPress={onRefuse}
    />
    <Button title="同意" containerStyle={styles.button} textStyle={styles.buttonText} onPress={onAgree} />
  </View>
);

const styles = StyleSheet.create({
  card: { marginTop: px(12), marginHorizontal: px(15) },
  head: {
    paddingBottom: px(12),
    flexDirection: 'row',
    alignItems: 'center',
    gap: px(10),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
  },
  avatar: { width: px(36), height: px(36), borderRadius: px(18) },
  texts: { flex: 1, gap: px(2) },
  note: { fontSize: px(13), color: colors.brand },
  buttons: { marginTop: px(15), flexDirection: 'row', justifyContent: 'flex-end', gap: px(12) },
  button: { width: px(76), height: px(32) },
  refuse: { borderColor: colors.alert },
  buttonText: { fontSize: px(13) },
});
