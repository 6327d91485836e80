import { expect, it } from 'vitest';
import type { StoredMedia } from '@/components/media/useUploads';
import { type Draft, ExtraInfoType, publishBodyOf } from './editorState';

it('sends mentions as ids, new topics as names, and files in the order of the grid', () => {
  const draft: Draft = {
    text: ' @小明 和 @小明明 去 #夜爬 #新路线 @小明 ',
    atUser: [
      { userId: 1, userNick: '小明' },
      { userId: 2, userNick: '小明明' },
    ],
    topic: [
      { id: 7, topicName: '夜爬' },
      { id: 0, topicName: '新路线', isNew: true },
    ],
    address: { id: 1, name: '塘朗山', address: '', location: '113.98,22.57', cityname: '', adname: '' },
    extra: {
      dataType: ExtraInfoType.Community,
      data: { communityId: 3, communityName: '', communityProfilePictureUrl: '' },
    },
  };
  const media: StoredMedia[] = [
    { uri: 'a', filename: '', width: 10.6, height: 20, url: '/a.png', type: 'image' },
    {
      uri: 'b',
      filename: '',
      width: 1,
      height: 2,
      url: '/b.mp4',
      coverUrl: '/b.png',
      type: 'video',
      playableDuration: 9.8,
    },
  ];
  expect(publishBodyOf(draft, media)).toMatchObject({
    postContent: '{1} 和 {2} 去 #夜爬 #新路线 @小明',
    atFriendsIds: [1, 2],
    topicIds: [7],
    topicName: ['新路线'],
    activityId: null,
    communityId: 3,
    postLocation: '塘朗山',
    postLongitude: 113.98,
    postLatitude: 22.57,
    picOrVideoFile: [
      { fileUrl: '/a.png', fileWidth: 10, fileType: 0, fileOrder: 0, videoTime: 0 },
      { fileUrl: '/b.mp4', videoCoverUrl: '/b.png', fileType: 1, fileOrder: 1, videoTime: 9 },
    ],
  });
});
