import { useNavigation } from '@react-navigation/native';
import { useAtomValue } from 'jotai';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { gradients } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import { LinearGradient } from '@/platform/gradient';
import { Tap } from '@/platform/tap';
import { globalAtoms } from '@/services/atoms';

export interface UnionCommunity {
  communityId: number;
  communityName: string;
  communityProfilePictureUrl: string;
}

interface Props {
  style?: StyleProp<ViewStyle>;
  /** The community that the new post is linked to at first. */
  unionCommunity?: UnionCommunity | null;
  /** After publishing, the editor goes back to where it was opened. */
  isGoback?: boolean;
  updatePostNum?: () => void;
}

/** The floating button that opens the post editor. */
export function HoverBautton({ style, unionCommunity, isGoback, updatePostNum }: Props) {
  const navigation = useNavigation();
  const { toast } = useToast();
  const { inReview } = useAtomValue(globalAtoms.dynamicReviewAtom);
  const write = () => {
    if (inReview) return toast('动态发布中，请稍后');
    navigation.navigate('PublishDynamic', {
      unionCommunity,
      isGoback,
      updatePostNum: () => updatePostNum?.(),
    });
  };
  return (
    <Tap role="button" aria-label="发布动态" style={[styles.button, style]} onPress={write}>
      <LinearGradient colors={gradients.brand} style={styles.face}>
        <Icon name="$icon_post_write" size={px(24)} />
      </LinearGradient>
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: px(50),
    bottom: px(150),
    width: px(54),
    height: px(54),
    borderRadius: px(27),
    boxShadow: '0 6px 16px rgba(255, 141, 26, 0.35)',
  },
  face: { flex: 1, borderRadius: px(27), alignItems: 'center', justifyContent: 'center' },
});
