/*
 * Asks for the scale of an activity and the number of its people, and hands both back through the
 * route. The number is held as the text that was typed and becomes a number on saving. `save`
 * serves both the button and the check for unsaved changes on leaving; it closes the page after
 * `peopleFault` has found nothing wrong.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FormBox, InputFiled } from '@/components/form/Forms';
import { useKeepChanges } from '@/components/overlays/useKeepChanges';
import { Container } from '@/components/page/Container';
import { FootBar, FootButton } from '@/components/page/FootBar';
import { FormScroll } from '@/components/page/FormScroll';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { useToast } from '@/fe-design/toast/useToast';
import type { PageProps } from '@/navigation/types';
import { peopleFault } from '@/shared/activityRules';
import { ActivitySize } from '@/shared/api/types/authoring';
import { SeletTab } from './parts/SeletTab';

/** How large a session is. */
export interface People {
  /** An `ActivitySize`. */
  activitySizeType: number;
  ticketNum: number;
}

export type Params = {
  activitySizeType?: number;
  /** 0 before it was set. */
  ticketNum?: number | string;
  callback?(people: People): void;
};

/**
 * The lines are there to be read; on saving, `peopleFault` gets the chosen value together with the
 * number.
 */
const sizes = [
  { value: ActivitySize.SMALL, title: '小型活动', lines: ['人数<200人'] },
  { value: ActivitySize.LAEGE, title: '大型活动', lines: ['人数≥200人'] },
];
const notes = [
  '1.活动规模选择后不可更改；',
  '2.根据《治安管理处罚条例》规定，线下活动人数超过200人以上，活动主办方需向由县区级公安局报备；',
  '3.超过3000人以上，活动主办方需向地市级公安局报备。',
];

/** Sets for how many people a session is. */
export default function ActivityNumber({ route, navigation }: PageProps<Params>) {
  const { ticketNum, callback } = route.params;
  const { toast } = useToast();
  // Stays undefined until a card is tapped, if the route brought no size.
  const [activitySizeType, setActivitySizeType] = useState(route.params.activitySizeType);
  // Kept in a state without a setter, as the fixed point for telling changes. 120 and "120" both
  // give "120"; 0, an empty string and undefined give an empty field, so no 0 has to be deleted
  // before typing.
  const [initial] = useState(Number(ticketNum) ? String(ticketNum) : '');
  const [people, setPeople] = useState(initial);
  const [isWrong, setIsWrong] = useState(false);

  // May run with an empty number: the button is disabled then, but leaving the page can call it as
  // well. That is why the check stands here and not with the button. A fault marks the field,
  // shows its text and keeps the page open.
  const save = () => {
    const fault = peopleFault(activitySizeType, people);
    setIsWrong(!!fault);
    if (fault) return toast(fault);
    // Reached when no fault was found. The text "120" goes out as the number 120, and an unset
    // size as SMALL, since `People` requires one.
    callback?.({ activitySizeType: activitySizeType ?? ActivitySize.SMALL, ticketNum: Number(people) });
    navigation.goBack();
  };
  // Compares values, not edits: going from 120 to 130 and back to 120 leaves nothing to save.
  const { leave } = useKeepChanges({
    hasChanges: people !== initial || activitySizeType !== route.params.activitySizeType,
    save,
    overlayClose: true,
  });

  return (
    <Container backgroundColor={colors.groundPage}>
      <Header title="人数设置" goBack={leave} />
      <FormScroll contentContainerStyle={styles.content}>
        <SeletTab name="活动规模" cards={sizes} selected={activitySizeType} onSelect={setActivitySizeType} />
        <FormBox>
          <InputFiled
            label="活动人数"
            placeholder="请填写"
            keyboardType="number-pad"
            defalutValue={people}
            isWrong={isWrong}
            onChange={(_valid, text: string) => {
              // Trimmed, so that spaces alone count as empty and leave the button disabled.
              setPeople(text.trim());
              // The mark goes at the first keystroke; the new number is judged at the next save.
              setIsWrong(false);
            }}
          />
        </FormBox>
        <View style={styles.notes}>
          <Text style={textStyles.strong}>提示</Text>
          {notes.map((note) => (
            <Text key={note} style={styles.note}>
              {note}
            </Text>
          ))}
        </View>
      </FormScroll>
      <FootBar>
        <FootButton title="保存" disabled={!people} look={people ? 'full' : 'grey'} onPress={save} />
      </FootBar>
    </Container>
  );
}

const styles = StyleSheet.create({
  content: { paddingVertical: px(15), gap: px(15) },
  notes: { marginHorizontal: px(30), gap: px(6) },
  note: { ...textStyles.note, lineHeight: px(19) },
});
