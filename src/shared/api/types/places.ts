/** An entry of the flat city list: a letter heading, or a city under it. */
export interface RegionListItem {
  pinyin: string;
  id?: number;
  name?: string;
  isHot?: boolean;
}

export interface Province {
  name: string;
  city: { name: string; area: string[] }[];
}

export interface IssueTypeVO {
  issueTypeId: number;
  issueType: string;
}

export interface QuestionHomeVO {
  id: number;
  question: string;
}

export interface QuestionVO {
  question: string;
  answer: string;
  imgList?: string[];
}

export interface PlacesReplies {
  getCity: { latitude: number; longitude: number; city: string };
  getCityVOList: Province[];
  getRegionList: RegionListItem[];
  getHotCitys: { name: string }[];
  getCityDistrictName: string[];
  getIssueTypeVOList: IssueTypeVO[];
  getQusetionHomeVOList: QuestionHomeVO[];
  getQuestionVOList: QuestionVO[];
  report: undefined;
}
