/*
 * Lets a manager try out page colours on a sample page and hand the chosen key back to the opening
 * page. A press on a swatch changes only local state, which recolours the gradient and swaps the
 * sample; the key leaves the page when 设定 is pressed. The type of samples demands an entry for
 * each theme, so adding a theme means adding its name and picture here. React Native's Image is
 * imported as SamplePicture because the app's own Image draws the community's picture.
 */
import { useState } from 'react';
import {
  type ImageSourcePropType,
  Pressable,
  Image as SamplePicture,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { Image } from '@/components/media/Image';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { LinearGradient } from '@/platform/gradient';
import { getBackground, isTheme, themes } from '@/services/communityTheme';
import sample4B9FE3 from './assets/4B9FE3.png';
import sample26BF94 from './assets/26BF94.png';
import sample70B0BC from './assets/70B0BC.png';
import sample957BD1 from './assets/957BD1.png';
import sampleA2BD68 from './assets/A2BD68.png';
import sampleF09D4A from './assets/F09D4A.png';
import sampleF2888B from './assets/F2888B.png';

export interface Params {
  /** The key of the present colour. */
  theme?: string;
  /** The community's background picture. */
  imageUrl?: string;
  /**
   * Called with the chosen key when 设定 is pressed, not while colours are being tried out.
   */
  updateTheme?(key: string): void;
}

/** Each colour's name, and a community's page in it. The page is open where the community's own picture belongs. */
const samples: Record<(typeof themes)[number], { name: string; page: ImageSourcePropType }> = {
  A2BD68: { name: '草绿', page: sampleA2BD68 },
  '4B9FE3': { name: '天蓝', page: sample4B9FE3 },
  '26BF94': { name: '翠绿', page: sample26BF94 },
  '70B0BC': { name: '青灰', page: sample70B0BC },
  '957BD1': { name: '淡紫', page: sample957BD1 },
  F09D4A: { name: '橙色', page: sampleF09D4A },
  F2888B: { name: '粉色', page: sampleF2888B },
};

/** The colour of a community's page. */
export default function CommunityThemePage({ navigation, route }: PageProps<Params>) {
  const { theme = '', imageUrl, updateTheme } = route.params;
  // Starts as the given key, even one that isn't a known theme; in that case no swatch is checked
  // until one is pressed.
  const [chosen, setChosen] = useState(theme);
  // The lookup in samples needs a known key, so the preview falls back to F09D4A. Only the preview
  // does so: chosen keeps its own value.
  const shown = isTheme(chosen) ? chosen : 'F09D4A';

  // The gradient runs from the full colour to the same colour with an alpha of 00: F09D4A goes
  // from #F09D4A to #F09D4A00. Ending in the same hue lets it fade into the page ground without
  // passing through another tint.
  return (
    <View style={styles.page}>
      <LinearGradient colors={[`#${shown}`, `#${shown}00`]} style={styles.gradient} />
      <Header
        title="预览"
        customTitleColor={colors.textOnDark}
        customBgColor="rgba(0,0,0,0)"
        leftRender={() => <Icon name="$btn_common_back_white" size={px(20)} />}
      />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.preview}>
          <View style={styles.picture}>
            {!!imageUrl && <Image source={{ uri: imageUrl }} resizeMode="cover" style={styles.fill} />}
          </View>
          <SamplePicture source={samples[shown].page} style={styles.sample} />
        </View>
      </ScrollView>
      <View role="radiogroup" aria-label="主页背景色" style={styles.swatches}>
        {themes.map((key) => (
          <Pressable
            key={key}
            role="radio"
            aria-checked={key === chosen}
            aria-label={samples[key].name}
            style={[styles.swatch, { backgroundColor: getBackground(key)[0] }]}
            onPress={() => setChosen(key)}
          >
            {key === chosen && <Icon name="$icon_checkbox_active_1" size={px(16)} />}
          </Pressable>
        ))}
      </View>
      <FootBar>
        <FootButton title="返回" look="outlined" onPress={() => navigation.goBack()} />
        <FootButton
          title="设定"
          onPress={() => {
            // Hands back chosen and not shown, so the preview's fallback colour isn't reported as
            // if it had been picked.
            updateTheme?.(chosen);
            navigation.goBack();
          }}
        />
      </FootBar>
    </View>
  );
}

/**
 * The preview is a stack of two layers in a 285 by 532 frame. picture fills the top 285 by 285
 * with the community's own image, or a plain ground if there is none. sample is placed absolutely
 * over the whole frame and drawn later, so the image shows only through the open part of the
 * sample. Both must keep the frame's width to stay aligned.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.ground },
  gradient: { position: 'absolute', top: 0, left: 0, right: 0, height: px(630) },
  content: { alignItems: 'center', paddingBottom: px(16) },
  preview: { width: px(285), height: px(532), borderRadius: px(16), overflow: 'hidden' },
  picture: { width: px(285), height: px(285), backgroundColor: colors.groundPicture },
  fill: { width: '100%', height: '100%' },
  sample: { position: 'absolute', top: 0, left: 0, width: px(285), height: px(532) },
  swatches: {
    paddingVertical: px(14),
    paddingHorizontal: px(30),
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  swatch: {
    width: px(32),
    height: px(32),
    borderRadius: px(4),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
