/*
 * Compares the estimated heights of list rows with sums of design sizes. Real text measuring is
 * replaced by a fake one, so the fixed parts of a card and its text can be told apart in the
 * result. Three of the estimators are covered: found cards, track rows and notices.
 */
import { expect, it, vi } from 'vitest';
import { px } from '@/fe-design/px';
import type { DynamicInfo } from '@/shared/api/types';
import type { AnswerNotice, PostNotice } from './DynamicCell/types';
import { heightEstimators } from './useLayoutService';

// Hoisted, so that the width is set before the imports run, `px` among them.
vi.hoisted(() => {
  // As wide as the design, so that its sizes stand as they are.
  document.documentElement.style.width = '375px';
});

const file = (fileType: number, fileWidth: number, fileHeight: number) => ({
  fileUrl: 'a',
  fileType,
  fileWidth,
  fileHeight,
});
const portrait = file(0, 3, 4);
const landscape = file(0, 4, 3);
const video = file(1, 4, 3);
const tallVideo = file(1, 3, 4);

/**
 * Each character counts 1000, far more than the other sizes, so 'ab' adds 2000.
 */
const estimators = heightEstimators(async (_width, _mostLines, text) => text.length * 1000);
/**
 * Converts each size by itself, as the estimators do; converting the sum could round differently.
 */
const total = (...sizes: number[]) => sizes.reduce((height, size) => height + px(size), 0);
const post = (changes: object) => ({ postContent: '', postContentType: 0, ...changes }) as DynamicInfo;

// The 50 is 14 + 36. Four pictures give 92 and twice 10; when the files are missing, one 10
// remains.
it.each([
  ['an empty post', {}, [50, 2, 23]],
  ['a text, measured', { postContent: 'ab' }, [50, 2, 23], 2000],
  ['pictures that are missing', { postContentType: 1 }, [50, 2, 23, 10]],
  ['one portrait picture', { postContentType: 1, postFiles: [portrait] }, [50, 2, 23, 163, 20]],
  ['one landscape picture', { postContentType: 1, postFiles: [landscape] }, [50, 2, 23, 130, 20]],
  ['four pictures', { postContentType: 1, postFiles: Array(4).fill(portrait) }, [50, 2, 23, 92, 20]],
  ['a landscape video', { postContentType: 2, postFiles: [video] }, [50, 2, 23, 140, 10]],
])('estimates a found card with %s', async (_case, changes, sizes, text = 0) => {
  expect(await estimators.getCellHeight(post(changes))).toBeCloseTo(total(...sizes) + text, 0);
});

// A row without a `postId` is a day, 32 high. For posts, 76 is 2 + 24 + 20 + 10 + 20, and a place
// adds 28 + 10.
it.each([
  ['a day', { postId: undefined }, [32]],
  ['a portrait video', { postId: 1, postContentType: 2, postFiles: [tallVideo] }, [76, 260, 12]],
  ['a place and a community', { postId: 1, postLocation: 'a', postCommunityInfo: {} }, [76, 38, 34]],
])("estimates a track's row with %s", async (_case, changes, sizes) => {
  expect(await estimators.getTrackCellHeight(post(changes))).toBeCloseTo(total(...sizes), 0);
});

it.each([
  ['about a post', { postInfo: { postStatus: 1 } }, 80],
  ['that answers a comment', { postInfo: { postStatus: 1 }, parentCommentInfo: {} }, 136],
  ['about a deleted post', { postInfo: { postStatus: 2 }, parentCommentInfo: {} }, 50],
  ['about a question', { activityInfo: {} }, 136],
])('estimates a notice %s', async (_case, changes, box) => {
  const notice = { commentContent: 'a', atFriendList: [{ userId: 1, userNick: 'b' }], ...changes };
  const height = await estimators.getCommentLikeHeigth(notice as PostNotice | AnswerNotice);
  expect(height).toBeCloseTo(total(102, box) + 5000, 0);
});
