import type { ActivityParamModel, InsuranceGroup, InsuranceVO } from '@/shared/api/types';

type Chosen = Pick<ActivityParamModel, 'insuranceActivityTypeId' | 'insuranceId'>;

/** The insurance that an activity offers, with the names by which the wheels find it. */
export function currentInsurance(insuranceData: readonly InsuranceGroup[], chosen: Chosen) {
  for (const { insuranceActivityTypeName, insuranceVOList } of insuranceData) {
    const entry = insuranceVOList.find(
      ({ insuranceActivityTypeId, insuranceId }) =>
        insuranceActivityTypeId === Number(chosen.insuranceActivityTypeId) &&
        insuranceId === Number(chosen.insuranceId),
    );
    if (entry) return { entry, names: [insuranceActivityTypeName, entry.insuranceActivityTypeName] };
  }
  return undefined;
}

/** The entry of a pair of names: its group's and its own. */
export const getInsuranceVOListByName = (
  insuranceData: readonly InsuranceGroup[],
  [groupName, entryName]: readonly string[],
) =>
  insuranceData
    .find(({ insuranceActivityTypeName }) => insuranceActivityTypeName === groupName)
    ?.insuranceVOList.find(({ insuranceActivityTypeName }) => insuranceActivityTypeName === entryName);

/** "安心户外险：￥5/天" */
export const insuranceTitle = ({ insuranceName, insurancePrice }: InsuranceVO) =>
  `${insuranceName}：￥${insurancePrice}/天`;
