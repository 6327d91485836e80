/*
 * Shows two picture fields side by side, one for each side of an identity card, and lets the user
 * pick a photo for either. It stores nothing itself: the parent passes the two addresses and
 * receives each new paper together with the side it belongs to. The same component can therefore
 * serve any holder's card.
 */
import { StyleSheet, Text, View } from 'react-native';
import { PictureField } from '@/components/form/PictureField';
import { usePictureUpload } from '@/components/media/usePictureUpload';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import emblemSide from '../../../../assets/verify/id_card_back.png';
import portraitSide from '../../../../assets/verify/id_card_front.png';
import { type Paper, storePaper } from '../papers';
import { IDCardType } from '../useUploadIDCard';
import type { FormPlace } from './checks';
import { Place, Section } from './parts';

interface Props {
  title: string;
  /** Whose card it is, for those who can't see which one they are about to hand in. */
  owner: string;
  /**
   * Both sides share this one place in the form, so they are marked and found as a unit.
   */
  place: FormPlace;
  front: string;
  /**
   * The side with the national emblem; front is the one with the portrait.
   */
  obverse: string;
  onChange: (side: IDCardType, paper: Paper) => void;
}

/** The photos of both sides of somebody's identity card. */
export function OfficialApplyIDCard({ title, owner, place, front, obverse, onChange }: Props) {
  const { offerPictures } = usePictureUpload(storePaper);
  // Each entry ties a side to its name, present picture and sample image. The side goes back with
  // the upload, so a mismatch here would store a photo as the wrong side.
  const sides = [
    { side: IDCardType.FRONT, name: '人像面', uri: front, empty: portraitSide },
    { side: IDCardType.OBVERSE, name: '国徽面', uri: obverse, empty: emblemSide },
  ];
  // The badge has a size only when a picture is present. The owner goes into the field's name but
  // not into the visible caption, as the section title already stands above it.
  return (
    <Section title={title}>
      <Place place={place}>
        <View style={styles.sides}>
          {sides.map(({ side, name, uri, empty }) => (
            <View key={name}>
              <PictureField
                name={`${owner}身份证${name}`}
                uri={uri}
                empty={empty}
                width={px(146)}
                height={px(104)}
                badgeSize={uri ? px(24) : 0}
                onPress={() => offerPictures((paper) => onChange(side, paper))}
              />
              <Text style={styles.caption}>{name}</Text>
            </View>
          ))}
        </View>
      </Place>
    </Section>
  );
}

const styles = StyleSheet.create({
  sides: { flexDirection: 'row', justifyContent: 'space-evenly', paddingTop: px(14), paddingBottom: px(12) },
  caption: { ...textStyles.hint, marginTop: px(8), textAlign: 'center' },
});
