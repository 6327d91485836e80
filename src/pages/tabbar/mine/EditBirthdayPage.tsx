import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { DateTimePicker } from '@/components/form/DateTimePicker';
import { dayText, momentOf } from '@/components/form/DateTimePicker/days';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { HeaderButton } from '@/components/page/HeaderButton';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { ShownAge } from '@/shared/api/types';
import { starSignOf } from '@/shared/profileRules';
import { type ProfileFieldParams, useProfileCopy } from './useProfileCopy';

export type Params = ProfileFieldParams;

const EARLIEST = new Date(1949, 0, 1).getTime();
const USUAL = new Date(1993, 4, 20).getTime();

const shownFacts = [
  { type: ShownAge.AGE, label: '展示我的年龄' },
  { type: ShownAge.STAR_SIGN, label: '展示我的星座' },
];

/** The birthday, and what others get to know of it. */
export default function EditBirthdayPage(page: PageProps<Params>) {
  const { profile, change, save, leave } = useProfileCopy(page);
  const { userBirthday, showAgeType } = profile;
  const [isPicking, setIsPicking] = useState(false);

  const pick = (moment: number) => {
    const userBirthday = dayText(moment);
    change({ userBirthday, userConstellation: starSignOf(userBirthday) });
    setIsPicking(false);
  };

  return (
    <Container>
      <Header
        title="编辑生日"
        goBack={leave}
        rightRender={() => <HeaderButton onPress={() => void save()} />}
      />
      <View style={styles.card}>
        <MenuListCell
          title="我的生日"
          value={userBirthday?.replaceAll('/', '-')}
          isLink
          onClick={() => setIsPicking(true)}
        />
      </View>
      <Text style={styles.caption}>是否在我的主页展示</Text>
      <View role="radiogroup" style={styles.card}>
        {shownFacts.map(({ type, label }) => (
          <Pressable
            key={label}
            role="radio"
            aria-label={label}
            aria-checked={showAgeType === type}
            style={styles.choice}
            onPress={() => change({ showAgeType: type })}
          >
            <Text style={textStyles.body}>{label}</Text>
            <View style={styles.radio}>{showAgeType === type && <Icon name="$radio" size={px(18)} />}</View>
          </Pressable>
        ))}
      </View>
      {isPicking && (
        <DateTimePicker
          mode="date"
          title="选择生日"
          value={momentOf(userBirthday ?? '') ?? USUAL}
          earliest={EARLIEST}
          latest={Date.now()}
          onConfirm={pick}
          onCancel={() => setIsPicking(false)}
        />
      )}
    </Container>
  );
}

const styles = StyleSheet.create({
  card: {
    marginTop: px(15),
    marginHorizontal: px(15),
    borderRadius: px(10),
    overflow: 'hidden',
    backgroundColor: colors.ground,
  },
  caption: { ...textStyles.hint, marginTop: px(20), marginHorizontal: px(30) },
  choice: {
    height: px(52),
    paddingHorizontal: px(15),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  radio: {
    width: px(18),
    height: px(18),
    borderRadius: px(9),
    borderWidth: 1,
    borderColor: colors.line,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
