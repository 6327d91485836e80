import type { Handlers } from '../base/caller';
import { refuseIf } from '../base/refusal';
import { tables } from '../base/store';
import { absolute } from '../base/urls';
import { districtsOf, hotCities, provinces, regions } from '../rules/cities';
import { helpTypes } from '../seed/texts';

/** More than any type has questions. */
const QUESTION_IDS = 100;

export const places: Handlers<
  | 'getCity'
  | 'getCityVOList'
  | 'getRegionList'
  | 'getHotCitys'
  | 'getCityDistrictName'
  | 'getIssueTypeVOList'
  | 'getQusetionHomeVOList'
  | 'getQuestionVOList'
  | 'report'
> = {
  getCity: () => ({ longitude: 114.0579, latitude: 22.5431, city: '深圳市' }),
  getCityVOList: () => provinces,
  getRegionList: () => regions,
  getHotCitys: () => hotCities,
  getCityDistrictName: (_, { city }) => districtsOf(city ?? ''),

  getIssueTypeVOList: () => helpTypes.map(({ issueType }, i) => ({ issueTypeId: i + 1, issueType })),
  getQusetionHomeVOList: (_, { issueTypeId = 0 }) =>
    (helpTypes[Number(issueTypeId) - 1]?.questions ?? []).map(({ question }, i) => ({
      id: Number(issueTypeId) * QUESTION_IDS + i,
      question,
    })),
  getQuestionVOList: (_, { issueTypeId = 0 }) => {
    const id = Number(issueTypeId);
    const question = helpTypes[Math.floor(id / QUESTION_IDS) - 1]?.questions[id % QUESTION_IDS];
    return (question?.answers ?? []).map((answer) => ({
      ...answer,
      imgList: answer.imgList?.map(absolute),
    }));
  },

  // Most reasons need no words.
  report({ user }, { entityId, reportType, reportContentType, reportContent }) {
    refuseIf(!entityId || reportContentType === undefined, '请选择举报原因');
    tables.reports.insert({
      userId: user.userId,
      entityId: entityId ?? 0,
      reportType: reportType ?? 0,
      reportContentType: reportContentType ?? 0,
      reportContent: reportContent ?? '',
    });
  },
};
