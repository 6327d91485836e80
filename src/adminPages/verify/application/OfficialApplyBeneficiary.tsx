/*
 * Asks whether the legal person is also the beneficiary and, if not, gathers the other person's
 * card pictures, name, number, validity and address. The answer and the details live in the shared
 * form context, where each edit is sent as a patch of the fields concerned. The help button opens
 * a dialog that explains who counts as a beneficiary.
 */
import { StyleSheet } from 'react-native';
import { useDialog } from '@/components/overlays/useDialog';
import { px } from '@/fe-design/px';
import { IDCardType } from '../useUploadIDCard';
import { useApplyForm } from './ApplyFormContext';
import { VerifyTypeCellType } from './form';
import { OfficialApplyIDCard } from './OfficialApplyIDCard';
import { ChoiceRow, InputRow, Section } from './parts';
import { ValidityRows } from './ValidityRows';

/**
 * The verification types are reused as answers here: LEGAL means that the legal person is the
 * beneficiary, and AGENT stands for anybody else. Neither says which kind of verification is being
 * applied for.
 */
const owners = [
  { value: VerifyTypeCellType.LEGAL, name: '是法人' },
  { value: VerifyTypeCellType.AGENT, name: '不是法人' },
];

/**
 * Line breaks in this template string are part of the text, and so would be any indentation, which
 * is why its lines start at the margin.
 */
const explanation = `当法人不是受益所有人时，需填写其他受益所有人信息。
受益所有人需符合至少以下条件之一：
1. 直接或者间接拥有超过25%公司股权或者表决权的自然人。
2. 通过人事、财务等其他方式对公司进行控制的自然人。
3. 公司的高级管理人员，包括公司的经理、副经理、财务负责人、上市公司董事会秘书和公司章程规定的其他人员。`;

/** Who owns the enterprise: its legal person, or somebody else with an identity card of their own. */
export function OfficialApplyBeneficiary() {
  const { form, handleUserFormChange: change } = useApplyForm();
  const data = form.userInfoData;
  const { dialogShow, dialogHide } = useDialog();

  // The dialog just informs, so its icon and cancel renderers return null and the confirm handler
  // does no more than hide it.
  const handleShowDialog = () =>
    dialogShow({
      title: '受益人',
      titleStyle: styles.title,
      decText: explanation,
      decTextStyle: styles.explanation,
      customStyles: styles.dialog,
      iconRender: () => null,
      renderCancel: () => null,
      confirmText: '我知道了',
      comfirm: dialogHide,
    });

  // The details show for any answer other than LEGAL, an unset one included. Choosing LEGAL hides
  // them but patches beneficiaryType alone, so whatever was entered is not cleared by this choice.
  // For the period, a missing end is taken from the stored data: a new begin is sent together with
  // the old end.
  return (
    <>
      <Section title="受益人信息" onHelp={handleShowDialog}>
        <ChoiceRow
          title="受益人"
          choices={owners}
          value={data.beneficiaryType}
          onChange={(beneficiaryType) => change({ beneficiaryType })}
        />
      </Section>
      {data.beneficiaryType !== VerifyTypeCellType.LEGAL && (
        <>
          <OfficialApplyIDCard
            title="上传受益人身份证照片"
            owner="受益人"
            place="beneficiaryFront"
            front={data.beneficiaryFrontLocal || data.beneficiaryFront}
            obverse={data.beneficiaryObverseLocal || data.beneficiaryObverse}
            onChange={(side, { url, localUrl, mediaId }) =>
              change(
                side === IDCardType.FRONT
                  ? {
                      beneficiaryFront: url,
                      beneficiaryFrontLocal: localUrl,
                      beneficiaryFrontMediaId: mediaId,
                    }
                  : {
                      beneficiaryObverse: url,
                      beneficiaryObverseLocal: localUrl,
                      beneficiaryObverseMediaId: mediaId,
                    },
              )
            }
          />
          <Section title="受益人身份证信息">
            <InputRow
              place="beneficiaryUsername"
              title="受益人姓名"
              placeholder="请输入姓名"
              maxLength={30}
              value={data.beneficiaryUsername}
              onChange={(beneficiaryUsername) => change({ beneficiaryUsername })}
            />
            <InputRow
              place="beneficiaryIdCard"
              isCode
              title="受益人身份证"
              placeholder="请输入身份证号"
              maxLength={18}
              value={data.beneficiaryIdCard}
              onChange={(beneficiaryIdCard) => change({ beneficiaryIdCard })}
            />
            <ValidityRows
              places={{ begin: 'beneficiaryStarttime', end: 'beneficiaryEndtime' }}
              validity={data.beneficiaryVelidity}
              period={{ begin: data.beneficiaryStarttime, end: data.beneficiaryEndtime }}
              onValidityChange={(beneficiaryVelidity) => change({ beneficiaryVelidity })}
              onPeriodChange={({ begin = data.beneficiaryStarttime, end = data.beneficiaryEndtime }) =>
                change({ beneficiaryStarttime: begin, beneficiaryEndtime: end })
              }
            />
            <InputRow
              place="beneficiaryAddress"
              title="居住地"
              placeholder="请输入身份证上的地址"
              maxLength={60}
              value={data.beneficiaryAddress}
              onChange={(beneficiaryAddress) => change({ beneficiaryAddress })}
            />
          </Section>
        </>
      )}
    </>
  );
}

/**
 * The dialog has a fixed size, so a longer explanation needs more height. With 20 of padding on
 * either side, 295 of its width of 335 are left for the text.
 */
const styles = StyleSheet.create({
  dialog: { width: px(335), height: px(338), paddingHorizontal: px(20) },
  title: { fontWeight: 'bold' },
  explanation: { marginTop: px(9), fontSize: px(12), lineHeight: px(18), textAlign: 'left' },
});
