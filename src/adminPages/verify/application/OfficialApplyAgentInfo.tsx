/*
 * Edits the agent's part of the application: name, card number, validity and pictures of both card
 * sides. Values are read from the shared form context, and each edit goes back there as a patch of
 * the fields concerned, so this section keeps no state.
 */
import { IDCardType } from '../useUploadIDCard';
import { useApplyForm } from './ApplyFormContext';
import { OfficialApplyIDCard } from './OfficialApplyIDCard';
import { InputRow, Section } from './parts';
import { ValidityRows } from './ValidityRows';

/** Who applies in the legal person's place. */
export function OfficialApplyAgentInfo() {
  const { form, handleUserFormChange: change } = useApplyForm();
  // The period handler fills in whichever end was not changed from this data: given just an end,
  // it sends the stored begin along with it. Passing undefined therefore cannot clear a date.
  const data = form.userInfoData;
  // A local picture is preferred for display, with the uploaded address as the fallback. Address,
  // local path and media id change in one patch, so they keep describing the same picture.
  return (
    <>
      <Section title="代理人信息" tip="需和当前芬洛账号实名认证信息一致">
        <InputRow
          place="agentName"
          title="代理人姓名"
          placeholder="请输入姓名"
          maxLength={30}
          value={data.agentName}
          onChange={(agentName) => change({ agentName })}
        />
        <InputRow
          place="agentIDCard"
          isCode
          title="代理人身份证"
          placeholder="请输入身份证号"
          maxLength={30}
          value={data.agentIDCard}
          onChange={(agentIDCard) => change({ agentIDCard })}
        />
        <ValidityRows
          places={{ begin: 'agentStarttime', end: 'agentEndtime' }}
          validity={data.agentVelidity}
          period={{ begin: data.agentStarttime, end: data.agentEndtime }}
          onValidityChange={(agentVelidity) => change({ agentVelidity })}
          onPeriodChange={({ begin = data.agentStarttime, end = data.agentEndtime }) =>
            change({ agentStarttime: begin, agentEndtime: end })
          }
        />
      </Section>
      <OfficialApplyIDCard
        title="上传代理人身份证照片"
        owner="代理人"
        place="agentFront"
        front={data.agentFrontLocal || data.agentFront}
        obverse={data.agentObverseLocal || data.agentObverse}
        onChange={(side, { url, localUrl, mediaId }) =>
          change(
            side === IDCardType.FRONT
              ? { agentFront: url, agentFrontLocal: localUrl, agentFrontMediaId: mediaId }
              : { agentObverse: url, agentObverseLocal: localUrl, agentObverseMediaId: mediaId },
          )
        }
      />
    </>
  );
}
