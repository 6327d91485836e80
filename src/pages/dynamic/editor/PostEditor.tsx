import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { AtUser } from '@/components/cells/AtUserItem';
import * as placeMap from '@/components/map/Map';
import { useUploads } from '@/components/media/useUploads';
import type { ActionItem } from '@/components/overlays/ActionSheet';
import { useActionSheet } from '@/components/overlays/useActionSheet';
import { useDialog } from '@/components/overlays/useDialog';
import { useRequest } from '@/components/overlays/useRequest';
import { HeaderButton } from '@/components/page/HeaderButton';
import {
  HighLightInputBox,
  type HighLightInputHandle,
  MENTION_TYPE,
  type MentionItem,
} from '@/components/posts/HighLightInputBox';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import { usePickerAnswer } from '@/hooks/usePickerAnswer';
import { usePreventSwipeBack } from '@/hooks/usePreventSwipeBack';
import { Icon } from '@/icons/Icon';
import { keyboard } from '@/platform/keyboard';
import { useReloadQuestion } from '@/platform/reload';
import { apiCatalogue } from '@/services/api';
import { sendOnce } from '@/services/sendOnce';
import type { PublishPostParam } from '@/shared/api/types';
import { MOST_TOPICS } from '@/shared/postRules';
import { validate } from '@/shared/validate';
import { AddressPicker, ExtraInfoPicker } from './attachments';
import { BAR_HEIGHT, EditBar } from './EditBar';
import {
  type ChosenTopic,
  type Draft,
  type ExtraInfo,
  isSameTopic,
  MOST_BYTES,
  publishBodyOf,
} from './editorState';
import { ImagePicker } from './ImagePicker';

interface PostEditorProps {
  /** Linked from the start. */
  firstExtra?: ExtraInfo;
  /** The page that picks whom the post mentions. */
  mentionPage: 'FriendSearch' | 'AiteFriends';
  /** The pages that pick what the post is linked to. */
  linkPages: readonly {
    label: string;
    page: 'CommunitySearch' | 'ActivitySearch' | 'AssociatedActivities';
  }[];
  /** What this side sends besides the post itself. */
  extraBody?: Partial<PublishPostParam>;
  /** The post has been taken; one with media is reviewed first. */
  onPublished: (postId: number, hasMedia: boolean) => void;
}

const PICKER_DELAY_MS = 200;
/** The picker has made way by then. */
const FOCUS_DELAY_MS = 250;

const userMention = ({ userId, userNick }: AtUser): MentionItem => ({
  id: userId,
  content: `@${userNick}`,
  type: MENTION_TYPE.A,
});
const topicMention = ({ topicName }: ChosenTopic): MentionItem => ({
  id: `#${topicName}`,
  content: `#${topicName}`,
  type: MENTION_TYPE.T,
});

/** Writes a post: a text with mentions and topics, pictures or a video, a place and a link. */
export function PostEditor({ firstExtra, mentionPage, linkPages, extraBody, onPublished }: PostEditorProps) {
  const navigation = useNavigation();
  const { top, bottom } = useSafeAreaInsets();
  const { toast } = useToast();
  const { request } = useRequest();
  const { dialogShow, dialogHide } = useDialog();
  const { actionSheetShow, actionSheetHide } = useActionSheet();
  const input = useRef<HighLightInputHandle>(null);
  const [draft, setDraft] = useState<Draft>({
    text: '',
    atUser: [],
    topic: [],
    extra: firstExtra,
  });
  const { text, atUser, topic, address, extra } = draft;
  const change = (facts: Partial<Draft>) => setDraft((known) => ({ ...known, ...facts }));
  const uploads = useUploads();
  const hasContent = text.trim() !== '' || uploads.media.length > 0;

  const [keyboardHeight, setKeyboardHeight] = useState(0);
  useEffect(() => keyboard.watch(({ height }) => setKeyboardHeight(height)), []);
  useFocusEffect(keyboard.letOverlap);

  usePreventSwipeBack();
  useReloadQuestion(() => hasContent);

  const writeOn = () => setTimeout(() => input.current?.focus(), FOCUS_DELAY_MS);
  const isAskingForUsers = usePickerAnswer('addUser', (users) => {
    const left = atUser.filter(({ userId }) => !users.some((user) => user.userId === userId));
    input.current?.removeMentions(left.map(({ userId }) => userId));
    input.current?.addMentions(users.map(userMention));
    change({ atUser: users });
    writeOn();
  });
  const isAskingForLink = usePickerAnswer('addExtraInfo', (chosen) => change({ extra: chosen }));

  const onTopicChoose = (chosen: ChosenTopic) => {
    Keyboard.dismiss();
    writeOn();
    if (topic.some((known) => isSameTopic(known, chosen))) return;
    if (topic.length >= MOST_TOPICS) return toast('最多添加五个话题');
    change({ topic: [...topic, chosen] });
    input.current?.addMention(topicMention(chosen));
  };

  const onTextChange = (next: string) => {
    if (validate.getByteLen(next) > MOST_BYTES) toast('文字内容太长啦');
    change({ text: next });
  };
  /** Whoever is edited away is no longer mentioned. */
  const onDeleteMention = (removed: MentionItem[]) =>
    setDraft((known) => ({
      ...known,
      atUser: known.atUser.filter(({ userId }) => !removed.some(({ id }) => id === userId)),
      topic: known.topic.filter(({ topicName }) => !removed.some(({ id }) => id === `#${topicName}`)),
    }));

  const openLinks = () => {
    const items: ActionItem[] = linkPages.map(({ label, page }, i) => ({
      id: i + 1,
      label,
      onPress: () => {
        actionSheetHide();
        isAskingForLink.current = true;
        navigation.navigate(page);
      },
    }));
    actionSheetShow({ actionItems: items, actionTextColor: colors.text, onCancel: actionSheetHide });
  };
  const openPlaces = async () => {
    const place = await placeMap.open();
    if (place) change({ address: place });
  };

  const publish = async () => {
    if (!hasContent) return toast('文字内容或图片不能为空哦！');
    const media = uploads.finish();
    if (!media) return;
    const reply = await request(() =>
      sendOnce(apiCatalogue.publishPost, { ...publishBodyOf(draft, media), ...extraBody }),
    );
    if (reply) onPublished(reply.data, media.length > 0);
  };

  const leave = () => {
    Keyboard.dismiss();
    if (!hasContent) return navigation.goBack();
    dialogShow({
      title: '确认退出么',
      confirmText: '退出',
      overlayClose: false,
      comfirm: () => {
        dialogHide();
        navigation.goBack();
      },
    });
  };

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.header}>
        <Pressable role="button" aria-label="关闭" hitSlop={px(12)} style={styles.side} onPress={leave}>
          <Icon name="$icon_delect" size={px(20)} />
        </Pressable>
        <Text role="heading" style={styles.title}>
          发动态
        </Text>
        <View style={styles.side}>
          <HeaderButton title="发布" look={hasContent ? 'full' : 'grey'} onPress={() => void publish()} />
        </View>
      </View>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        // It ends where the bar begins, so that the line being written stays in sight.
        style={{ marginBottom: BAR_HEIGHT + Math.max(keyboardHeight, bottom) }}
        contentContainerStyle={styles.body}
      >
        <HighLightInputBox
          ref={input}
          isLong
          maxLength={MOST_BYTES}
          placeholder="输入文字内容，在正文中可以直接@好友，可以直接#话题哦..."
          onChangeText={onTextChange}
          onDeleteMention={onDeleteMention}
        />
        <ImagePicker uploads={uploads} />
        <AddressPicker address={address} onRemove={() => change({ address: undefined })} />
        <ExtraInfoPicker extra={extra} onRemove={() => change({ extra: undefined })} />
      </ScrollView>
      <EditBar
        textLength={validate.getByteLen(text.trim())}
        onTopicChoose={onTopicChoose}
        onMention={() => {
          isAskingForUsers.current = true;
          setTimeout(() => navigation.navigate(mentionPage, { atUser }), PICKER_DELAY_MS);
        }}
        onLink={openLinks}
        onPlace={() => void openPlaces()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  header: { height: px(44), paddingHorizontal: px(15), flexDirection: 'row', alignItems: 'center' },
  side: { width: px(70) },
  title: { ...textStyles.pageTitle, flex: 1, textAlign: 'center' },
  body: { paddingTop: px(10), paddingBottom: px(20), paddingHorizontal: px(20), gap: px(14) },
});
