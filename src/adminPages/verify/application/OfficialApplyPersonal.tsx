/*
 * Shows the part of the application that concerns identity and money: one identity card with its
 * details, the owner and agent parts where the kind of applicant needs them, then the bank
 * account. The rows here read form.userInfoData from the context and hand back only the fields
 * that changed, so they keep no values of their own. The kind of applicant picks the wording and
 * the extra parts; the card's fields are the same for a person and a legal person.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { CityPicker, type CityPickerHandle } from '@/components/form/CityPicker';
import { useRequest } from '@/components/overlays/useRequest';
import { apiCatalogue } from '@/services/api';
import { IDCardType } from '../useUploadIDCard';
import { useApplyForm } from './ApplyFormContext';
import { VerifyTypeCellType } from './form';
import { OfficialApplyAgentInfo } from './OfficialApplyAgentInfo';
import { OfficialApplyBeneficiary } from './OfficialApplyBeneficiary';
import { OfficialApplyIDCard } from './OfficialApplyIDCard';
import { InputRow, LinkRow, Section } from './parts';
import { ValidityRows } from './ValidityRows';

const { PERSONAL, AGENT } = VerifyTypeCellType;

/**
 * Left out for an agent, who applies with the card of another person.
 */
const SAME_AS_ACCOUNT = '需和当前芬洛账号实名认证信息一致';
/**
 * Wording only: both sets label the same fields. An agent's application uses the enterprise set
 * too, as the card asked for there is still the legal person's.
 */
const texts = {
  person: {
    photos: '上传身份证照片',
    owner: '认证人',
    identity: '身份证信息',
    name: '认证人姓名',
    number: '身份证号',
    bank: '认证人银行卡信息',
    accountName: '需与身份证姓名一致',
  },
  enterprise: {
    photos: '上传法人身份证照片',
    owner: '法人',
    identity: '法人认证人信息',
    name: '法人姓名',
    number: '法人身份证号',
    bank: '对公账户银行信息',
    accountName: '需与营业执照的企业名称一致',
  },
};

/** Who answers for the application, and the bank account on which the money arrives. */
export function OfficialApplyPersonal() {
  const { verifyType, form, handleUserFormChange: change } = useApplyForm();
  const data = form.userInfoData;
  // Covers LEGAL and AGENT alike; the checks ask both for an owner and a home address.
  const isEnterprise = verifyType !== PERSONAL;
  const text = isEnterprise ? texts.enterprise : texts.person;

  // Both photos share the place front, where the checks report a card that lacks either side. A
  // picture on this phone is preferred; the stored one serves when there is no local one.
  // onPeriodChange brings only the end that was picked, so the defaults fill in the other: with {
  // end: '2030/05/20' } the begin stays data.starttime.
  return (
    <>
      <OfficialApplyIDCard
        title={text.photos}
        owner={text.owner}
        place="front"
        front={data.frontLocalUrl || data.front}
        obverse={data.obverseLocalUrl || data.obverse}
        onChange={(side, { url, localUrl, mediaId }) =>
          change(
            side === IDCardType.FRONT
              ? { front: url, frontLocalUrl: localUrl, frontMediaId: mediaId }
              : { obverse: url, obverseLocalUrl: localUrl, obverseMediaId: mediaId },
          )
        }
      />
      <Section title={text.identity} tip={verifyType === AGENT ? undefined : SAME_AS_ACCOUNT}>
        <InputRow
          place="username"
          title={text.name}
          placeholder="请输入姓名"
          maxLength={30}
          value={data.username}
          onChange={(username) => change({ username })}
        />
        <InputRow
          place="idCard"
          isCode
          title={text.number}
          placeholder="请输入身份证号"
          maxLength={18}
          value={data.idCard}
          onChange={(idCard) => change({ idCard })}
        />
        <ValidityRows
          places={{ begin: 'starttime', end: 'endtime' }}
          validity={data.velidity}
          period={{ begin: data.starttime, end: data.endtime }}
          onValidityChange={(velidity) => change({ velidity })}
          onPeriodChange={({ begin = data.starttime, end = data.endtime }) =>
            change({ starttime: begin, endtime: end })
          }
        />
        {isEnterprise && (
          <InputRow
            place="idCardAddress"
            title="居住地"
            placeholder="请输入身份证上的地址"
            value={data.idCardAddress}
            onChange={(idCardAddress) => change({ idCardAddress })}
          />
        )}
      </Section>
      {isEnterprise && <OfficialApplyBeneficiary />}
      {verifyType === AGENT && <OfficialApplyAgentInfo />}
      <BankAccount title={text.bank} accountNameHint={text.accountName} />
    </>
  );
}

/**
 * Reads the form itself, so only the wording comes from the parent. Spaces are taken out of the
 * account number on each change: '1234 5678' is kept as '12345678'.
 */
function BankAccount({ title, accountNameHint }: { title: string; accountNameHint: string }) {
  const { form, handleUserFormChange: change } = useApplyForm();
  const { accountName, account, bank, city } = form.userInfoData;
  const { navigate } = useNavigation();
  const cities = useRef<CityPickerHandle>(null);
  const { request } = useRequest();

  const chooseCity = async (names: string[]) => {
    // Province and city only; a third name would be dropped. ['广东省', '深圳市'] is asked for as
    // '广东省-深圳市'.
    const place = names.slice(0, 2);
    const reply = await request(() => apiCatalogue.queryBankAddressCode({ name: place.join('-') }));
    // Names and code go in together, since the row shows the names while the checks look at the
    // code. Without a reply both keep their former values and still match.
    if (reply) change({ city: place, bankAddressCode: reply.data });
  };

  return (
    <Section title={title}>
      <InputRow
        place="accountName"
        title="账户名"
        placeholder={accountNameHint}
        maxLength={600}
        value={accountName}
        onChange={(text) => change({ accountName: text })}
      />
      <InputRow
        place="account"
        title="银行卡账号"
        placeholder="请输入银行卡号"
        keyboardType="number-pad"
        value={account}
        onChange={(text) => change({ account: text.replaceAll(' ', '') })}
      />
      <LinkRow
        place="bank"
        title="银行"
        value={bank}
        onPress={() => navigate('BankListPage', { updateBank: (name) => change({ bank: name }) })}
      />
      <LinkRow
        place="city"
        title="开户行所属省市"
        value={city.join(' ')}
        onPress={() => cities.current?.open()}
      />
      <CityPicker ref={cities} initCity={city} confirm={(names) => void chooseCity(names)} />
    </Section>
  );
}
