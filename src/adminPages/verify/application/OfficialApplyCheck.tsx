/*
 * Turns the application form into titled sections of read-only rows. Which sections appear depends
 * on the type: a personal application shows one identity card, an enterprise shows its licence,
 * legal person and beneficiary, and an agent is added on top of that. Bank, payee and contact
 * sections close the list in each case. The sections are first gathered as plain data and drawn in
 * one pass at the end, so their order in the array is their order on screen.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { textStyles } from '@/fe-design/textStyles';
import { IDCardValidity } from '@/shared/api/types';
import { type ApplyForm, VerifyTypeCellType } from './form';
import { Section } from './parts';

const { PERSONAL, AGENT } = VerifyTypeCellType;

type Row = [title: string, value: string | undefined];

/**
 * With LONG, the end date is ignored: a begin of "2015.03.01" gives "2015.03.01-长期" whatever end
 * holds.
 */
const periodText = (begin: string, end: string, validity: number) =>
  `${begin}-${validity === IDCardValidity.LONG ? '长期' : end}`;

/**
 * The title doubles as the React key, so it must be unique within its section; "起止时期" may recur
 * because each one sits in a different section. An undefined or empty value shows as "无" in the
 * hint colour.
 */
const Rows = ({ rows }: { rows: readonly Row[] }) =>
  rows.map(([title, value]) => (
    <View key={title} style={styles.row}>
      <Text style={styles.title}>{title}</Text>
      <Text numberOfLines={3} style={[styles.value, !value && styles.missing]}>
        {value || '无'}
      </Text>
    </View>
  ));

interface Props {
  type: VerifyTypeCellType;
  form: ApplyForm;
  communityName?: string;
}

/** All that is about to be sent, to be read once more. */
export const OfficialApplyCheck = memo(function OfficialApplyCheck({ type, form, communityName }: Props) {
  // Because of memo, an edit shows here only when it arrives in a new form object; a form changed
  // in place would leave the old rows standing.
  const { userInfoData: user, enterpriseData: enterprise, contactData: contact } = form;
  const isPersonal = type === PERSONAL;
  // The beneficiary's type uses the same enum as the application. AGENT here means somebody other
  // than the legal person, and only then do the beneficiary's own rows appear.
  const hasOtherOwner = user.beneficiaryType === AGENT;
  const sections: [title: string, rows: Row[]][] = isPersonal
    ? [
        [
          '身份证信息',
          [
            ['官V类型', '个人认证'],
            ['姓名', user.username],
            ['身份证号', user.idCard],
            ['身份证有效期', periodText(user.starttime, user.endtime, user.velidity)],
          ],
        ],
      ]
    : [
        [
          '企业类型',
          [
            ['官V类型', '企业认证'],
            ['申请人', type === AGENT ? '代理人' : '法人'],
            ['企业类型', enterprise.enterpriseType],
          ],
        ],
        [
          '营业执照信息',
          [
            ['社会信用代码', enterprise.enterpriseCode],
            ['企业名称', enterprise.enterpriseName],
            ['成立日期', enterprise.date],
          ],
        ],
        [
          '法人信息',
          [
            ['法人姓名', user.username],
            ['法人身份证', user.idCard],
            ['起止时期', periodText(user.starttime, user.endtime, user.velidity)],
            ['居住地', user.idCardAddress],
          ],
        ],
        [
          '受益人信息',
          [
            ['受益人', hasOtherOwner ? '不是法人' : '法人'],
            ...(hasOtherOwner
              ? ([
                  ['受益人姓名', user.beneficiaryUsername],
                  ['受益人身份证', user.beneficiaryIdCard],
                  [
                    '起止时期',
                    periodText(user.beneficiaryStarttime, user.beneficiaryEndtime, user.beneficiaryVelidity),
                  ],
                  ['居住地', user.beneficiaryAddress],
                ] satisfies Row[])
              : []),
          ],
        ],
      ];
  // The agent comes after the enterprise sections and before the bank, so this push has to stay
  // between the two.
  if (type === AGENT)
    sections.push([
      '代理人信息',
      [
        ['代理人姓名', user.agentName],
        ['代理人身份证', user.agentIDCard],
        ['起止时期', periodText(user.agentStarttime, user.agentEndtime, user.agentVelidity)],
      ],
    ]);
  // These close the list for each type; only the bank section's title differs. The city parts are
  // joined by a space, so ["广东", "深圳"] reads "广东 深圳", and an empty list gives an empty string,
  // which the row shows as "无".
  sections.push(
    [
      isPersonal ? '认证人银行卡信息' : '对公账户银行信息',
      [
        ['账户名', user.accountName],
        ['银行卡账号', user.account],
        ['银行', user.bank],
        ['开户行所属省市', user.city.join(' ')],
      ],
    ],
    ['收款方信息', [['收款方名称', communityName]]],
    [
      '联系方式',
      [
        ['手机号', contact.phone],
        ['邮箱', contact.email],
        ['微信号', contact.wxAccount],
      ],
    ],
  );
  return sections.map(([title, rows]) => (
    <Section key={title} title={title}>
      <Rows rows={rows} />
    </Section>
  ));
});

const styles = StyleSheet.create({
  row: {
    minHeight: px(44),
    paddingVertical: px(12),
    paddingHorizontal: px(18),
    flexDirection: 'row',
    gap: px(8),
  },
  title: { ...textStyles.body, width: px(104), lineHeight: px(20) },
  value: { ...textStyles.body, flex: 1, lineHeight: px(20) },
  missing: { color: colors.textHint },
});
