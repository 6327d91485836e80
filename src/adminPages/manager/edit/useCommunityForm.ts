import { useState } from 'react';
import { storePicture, usePictureUpload } from '@/components/media/usePictureUpload';
import type { CommunityEditInfo } from '@/shared/api/types';

/** The community that a form is about, until it is saved. */
export function useCommunityForm(initial: CommunityEditInfo) {
  const [communityInfo, setCommunityInfo] = useState(initial);
  const { offerPictures } = usePictureUpload(storePicture);

  const change = (fields: Partial<CommunityEditInfo>) =>
    setCommunityInfo((known) => ({ ...known, ...fields }));
  const handleSelectImage = (target: 'communityProfilePictureUrl' | 'communityBackgroundPictureUrl') =>
    offerPictures((url) => change({ [target]: url }));

  return { communityInfo, change, handleSelectImage };
}

export type CommunityForm = ReturnType<typeof useCommunityForm>;

/** What is asked where there is nothing to save yet. */
export const exitQuestion = {
  title: '确认要退出编辑？',
  confirmText: '确定',
  cancelText: '取消',
  overlayClose: true,
} as const;
