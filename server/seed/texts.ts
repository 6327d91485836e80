export const hotWords = ['徒步', '桌游', '夜跑', '读书', '街拍', '露营', '陶艺', '乐队'];

interface Answer {
  question: string;
  answer: string;
  imgList?: string[];
}

/** The help centre: each type's questions, and what opens behind each. */
export const helpTypes: { issueType: string; questions: { question: string; answers: Answer[] }[] }[] = [
  {
    issueType: '报名与退款',
    questions: [
      {
        question: '如何报名活动？',
        answers: [
          {
            question: '如何报名活动？',
            answer: '打开活动页面，点击底部的“立即报名”，选择票种和数量，填写报名信息后付款。',
            imgList: ['/picture/trail/help.png', '/picture/concert/help.png', '/picture/islands/help.png'],
          },
          { question: '名额满了怎么办？', answer: '主办方开启候补后可以排队，有人退出时会按顺序自动补位。' },
        ],
      },
      {
        question: '报名后可以退款吗？',
        answers: [
          {
            question: '报名后可以退款吗？',
            answer: '每个活动的退款规则写在活动页面上。在规则允许的时间内，可在“我的票夹”中自行退票。',
          },
        ],
      },
      {
        question: '退款多久到账？',
        answers: [{ question: '退款多久到账？', answer: '款项会原路返回，一般在 1 至 3 个工作日内到账。' }],
      },
      {
        question: '防鸽费用什么时候退回？',
        answers: [
          {
            question: '防鸽费用什么时候退回？',
            answer: '到场验票后退回；有条件的防鸽费用需要提交完成凭证，由主办方审核后退回。',
          },
        ],
      },
    ],
  },
  {
    issueType: '账号与圈子',
    questions: [
      {
        question: '如何更换手机号？',
        answers: [
          {
            question: '如何更换手机号？',
            answer: '在“我的”页面打开右上角的菜单，进入“账号安全”，点击手机号码即可更换。',
          },
        ],
      },
      {
        question: '如何完成实名认证？',
        answers: [
          {
            question: '如何完成实名认证？',
            answer:
              '在“我的”页面打开右上角的菜单，进入“实名认证”，上传身份证正反面，审核结果会通过系统通知告诉您。',
          },
        ],
      },
      {
        question: '怎样创建自己的圈子？',
        answers: [
          {
            question: '怎样创建自己的圈子？',
            answer: '在“我的”页面的菜单中切换身份至发起者，点击“创建圈子”，填写名称和头像即可。',
          },
        ],
      },
      {
        question: '关注圈子为什么需要审核？',
        answers: [
          {
            question: '关注圈子为什么需要审核？',
            answer: '圈子主可以设置关注条件。提交申请后，结果会在“圈子通知”中告诉您。',
          },
        ],
      },
    ],
  },
];
