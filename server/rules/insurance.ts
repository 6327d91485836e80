import type { InsuranceGroup, InsuranceVO } from '../../src/shared/api/types';
import type { ActivityGroup } from '../base/tables';
import { absolute } from '../base/urls';

// What the insurer offers for activities.

/** An offer, with what it pays for. */
const product = (
  insuranceId: number,
  insuranceName: string,
  insurancePrice: number,
  ...covers: string[]
) => ({
  offer: { insuranceId, insuranceName, insurancePrice },
  covers,
});

const products = {
  city: product(1, '城市活动意外险', 1, '意外身故伤残最高10万元', '意外医疗最高1万元', '猝死保障最高5万元'),
  sport: product(2, '运动健身意外险', 2, '意外身故伤残最高10万元', '意外医疗最高2万元', '猝死保障最高10万元'),
  outdoor: product(
    3,
    '户外运动意外险',
    3,
    '意外身故伤残最高20万元',
    '意外医疗最高2万元',
    '猝死保障最高10万元',
  ),
  risk: product(
    4,
    '高风险运动意外险',
    8,
    '意外身故伤残最高50万元',
    '意外医疗最高5万元',
    '紧急救援最高10万元',
  ),
};

const groups: [name: string, projects: [name: string, product: keyof typeof products][]][] = [
  [
    '户外运动',
    [
      ['徒步登山', 'outdoor'],
      ['露营', 'outdoor'],
      ['骑行', 'outdoor'],
      ['溯溪、攀岩', 'risk'],
    ],
  ],
  [
    '体育健身',
    [
      ['跑步', 'sport'],
      ['球类', 'sport'],
      ['游泳', 'sport'],
    ],
  ],
  [
    '城市休闲',
    [
      ['桌游、聚会', 'city'],
      ['手工、读书', 'city'],
      ['摄影、参观', 'city'],
    ],
  ],
];

let lastTypeId = 0;
const catalogue = groups.map(([insuranceActivityTypeName, projects]) => ({
  insuranceActivityTypeName,
  insuranceVOList: projects.map(([name, kind]): InsuranceVO => {
    const { offer, covers } = products[kind];
    return {
      ...offer,
      insuranceActivityTypeId: ++lastTypeId,
      insuranceActivityTypeName: name,
      insuranceIntroduce: covers.join('，'),
      insuranceIntroduceImg: `/picture/outdoor/insurance${offer.insuranceId}_750x1000.png`,
    };
  }),
}));

export const allInsurance = (): InsuranceGroup[] =>
  catalogue.map((group) => ({
    ...group,
    insuranceVOList: group.insuranceVOList.map((entry) => ({
      ...entry,
      insuranceIntroduceImg: absolute(entry.insuranceIntroduceImg),
    })),
  }));

const entries = catalogue.flatMap(({ insuranceVOList }) => insuranceVOList);

type Choice = Pick<ActivityGroup, 'insuranceActivityTypeId' | 'insuranceId'>;

export const insuranceChosen = ({ insuranceActivityTypeId, insuranceId }: Choice) =>
  entries.find(
    (entry) => entry.insuranceActivityTypeId === insuranceActivityTypeId && entry.insuranceId === insuranceId,
  );

/** What a participant is offered. */
export const insuranceOffered = (choice: Choice) => insuranceChosen(choice) ?? (entries[0] as InsuranceVO);
