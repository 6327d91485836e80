/*
 * Collects what an enterprise must give about itself: its type, a picture of its licence, and the
 * code, name and founding date printed on it. The values live in the shared form and each control
 * hands back only the fields it changes; local state merely says whether the type wheel or the
 * date picker is open. For an application by an agent, the authorisation letter is asked for
 * between the type and the licence.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DateTimePicker } from '@/components/form/DateTimePicker';
import { dayText, momentOf } from '@/components/form/DateTimePicker/days';
import { PictureField } from '@/components/form/PictureField';
import { WheelPicker } from '@/components/form/WheelPicker';
import { usePictureUpload } from '@/components/media/usePictureUpload';
import { useDialog } from '@/components/overlays/useDialog';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import licence from '../../../../assets/verify/licence.png';
import { storePaper } from '../papers';
import { useApplyForm } from './ApplyFormContext';
import { VerifyTypeCellType } from './form';
import { OfficialApplyLetter } from './OfficialApplyLetter';
import { InputRow, LinkRow, Place, Section } from './parts';

/**
 * Months count from zero, so 9 is October: the earliest day on offer is 1 October 1949, in local
 * time.
 */
const FOUNDED_EARLIEST = new Date(1949, 9, 1).getTime();
/**
 * The wheel needs an entry for "nothing chosen", while the form stores an empty string for it. The
 * two are translated on the way in and on the way out, so this text never gets into the form from
 * here.
 */
const NOT_CHOSEN = '请选择';
const enterpriseTypes = [NOT_CHOSEN, '企业'];

const explanation =
  '需严格按照营业执照填写。如个体工商户营业执照无企业名称时（包括**、“无字号”或者空等情况），请以“个体户+经营者姓名”的形式填写。如：个体户周小山';

/** The enterprise, as its business licence names it. */
export function OfficialApplyEnterprise() {
  const { verifyType, form, handleEnterpriseChange: change } = useApplyForm();
  const data = form.enterpriseData;
  const [isChoosingType, setIsChoosingType] = useState(false);
  const [isPickingDate, setIsPickingDate] = useState(false);
  // An upload yields a url, a local url and a media id. The licence stores all three in one
  // change, so that they go on describing the same picture.
  const { offerPictures } = usePictureUpload(storePaper);
  const { dialogShow, dialogHide } = useDialog();

  const handleShowDialog = () =>
    dialogShow({
      decText: explanation,
      // Rendering nothing in place of the cancel button leaves the explanation with a single
      // button, which closes it.
      renderCancel: () => null,
      confirmText: '我知道了',
      comfirm: dialogHide,
    });

  // The licence shows its local copy first and falls back to the uploaded url, for instance when a
  // form comes without a local one. The badge gets a size only once businessLicense is filled;
  // until then it is 0. Both pickers are mounted only while open, so each opening starts from the
  // value in the form.
  return (
    <>
      <Section title="企业类型">
        <LinkRow
          place="enterpriseType"
          title="企业类型"
          value={data.enterpriseType}
          onPress={() => setIsChoosingType(true)}
        />
      </Section>
      {isChoosingType && (
        <WheelPicker
          data={enterpriseTypes}
          selected={[data.enterpriseType || NOT_CHOSEN]}
          wheelNames={['企业类型']}
          overlayClose={false}
          onConfirm={([name = '']) => {
            // The wheel hands over a list with one entry per wheel; the default covers an empty
            // list.
            setIsChoosingType(false);
            // Confirming "请选择" stores an empty string, which clears an earlier choice, while "企业"
            // is stored as it is.
            change({ enterpriseType: name === NOT_CHOSEN ? '' : name });
          }}
          onCancel={() => setIsChoosingType(false)}
        />
      )}
      {verifyType === VerifyTypeCellType.AGENT && <OfficialApplyLetter />}
      <Section title="上传营业执照扫描件">
        <Place place="businessLicense">
          <View style={styles.licence}>
            <PictureField
              name="营业执照"
              uri={data.businessLicenseLocal || data.businessLicense}
              empty={licence}
              width={px(163)}
              height={px(116)}
              badgeSize={data.businessLicense ? px(24) : 0}
              onPress={() =>
                offerPictures(({ url, localUrl, mediaId }) =>
                  change({
                    businessLicense: url,
                    businessLicenseLocal: localUrl,
                    businessLicenseMediaId: mediaId,
                  }),
                )
              }
            />
            <Text style={styles.caption}>请上传无水印的完整证件</Text>
          </View>
        </Place>
      </Section>
      <Section title="营业执照信息" onHelp={handleShowDialog}>
        <InputRow
          place="enterpriseCode"
          isCode
          title="社会信用代码"
          placeholder="请输入统一社会信用代码"
          maxLength={30}
          value={data.enterpriseCode}
          onChange={(enterpriseCode) => change({ enterpriseCode })}
        />
        <InputRow
          place="enterpriseName"
          title="企业名称"
          placeholder="请输入企业名称"
          maxLength={60}
          value={data.enterpriseName}
          onChange={(enterpriseName) => change({ enterpriseName })}
        />
        <LinkRow place="date" title="成立日期" value={data.date} onPress={() => setIsPickingDate(true)} />
      </Section>
      {isPickingDate && (
        <DateTimePicker
          mode="date"
          title="成立日期"
          value={momentOf(data.date) ?? Date.now()}
          earliest={FOUNDED_EARLIEST}
          latest={Date.now()}
          onConfirm={(moment) => {
            // The picker works in moments and the form in text: momentOf reads the stored day,
            // with today as the start if there is none, and dayText writes the chosen one back.
            setIsPickingDate(false);
            change({ date: dayText(moment) });
          }}
          onCancel={() => setIsPickingDate(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  licence: { alignItems: 'center', paddingTop: px(14), paddingBottom: px(12) },
  caption: { ...textStyles.hint, marginTop: px(8) },
});
