import { hmac } from '@noble/hashes/hmac.js';
import { sha1 } from '@noble/hashes/legacy.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';
import { appendFile, postForm } from '@/platform/filePart';
import { getRequestid } from '@/services/api/http';
import { baseUrl, uploadSettings } from '@/services/config';
import { guid } from '@/services/guid';
import { serverNow } from '@/services/serverClock';
import { signInState } from '@/services/storage/signInState';
import type { ApiResult } from '@/shared/api/types';
import { SUCCESS } from '@/shared/api/types/records';

export interface UploadFile {
  uri: string;
  /** The media type as the picker gave it. */
  type?: string;
  fileName?: string;
}

export interface UploadResult {
  url: string;
  uri: string;
  /** The file's place in the batch. */
  index: number;
  uuid: string;
}

const HOUR_MS = 3_600_000;
/** The storage takes no larger file. */
export const MOST_BYTES = 104_857_600;
/** An attempt that hangs would hold one of the batch's places for ever; a long video may take its time. */
const ATTEMPT_LIMIT_MS = { picture: 120_000, video: 900_000 };

export const getPolicyBase64 = () =>
  btoa(
    JSON.stringify({
      expiration: new Date(serverNow() + uploadSettings.timeout * HOUR_MS).toISOString(),
      conditions: [['content-length-range', 0, MOST_BYTES]],
    }),
  );

export const getSignature = (policy: string) =>
  btoa(String.fromCharCode(...hmac(sha1, utf8ToBytes(uploadSettings.AccessKeySecret), utf8ToBytes(policy))));

const isVideo = ({ type = '' }: UploadFile) => type.split('/')[0] === 'video';

/** Unique also among uploads that start in the same moment on many phones. */
const objectName = () => `${Date.now()}${String(Math.floor(Math.random() * 1e9)).padStart(9, '0')}`;

async function uploadForm(file: UploadFile) {
  const key = isVideo(file) ? `unchecked_media/${objectName()}.mp4` : `${objectName()}.png`;
  const policy = getPolicyBase64();
  const form = new FormData();
  form.append('key', key);
  form.append('name', guid());
  form.append('policy', policy);
  form.append('OSSAccessKeyId', uploadSettings.OSSAccessKeyId);
  form.append('success_action_status', '200');
  form.append('signature', getSignature(policy));
  await appendFile(form, {
    uri: file.uri,
    type: isVideo(file) ? 'video/mp4' : 'image/jpeg',
    name: file.fileName ?? '',
  });
  return { key, form };
}

/** Posts a form. The "Content-Type" is left to the platform, which alone knows the boundary. */
async function post(url: string, form: FormData, limit: number, headers?: Record<string, string>) {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), limit);
  try {
    return await postForm(url, form, { headers, signal: abort.signal });
  } finally {
    clearTimeout(timer);
  }
}

/** Stores one file and gives its address. */
export async function uploadImage({ file }: { file: UploadFile }): Promise<string> {
  const [endpoint, limit] = isVideo(file)
    ? [uploadSettings.uploadVideoUrl, ATTEMPT_LIMIT_MS.video]
    : [uploadSettings.uploadImageUrl, ATTEMPT_LIMIT_MS.picture];
  const { key, form } = await uploadForm(file);
  const { status } = await post(endpoint, form, limit);
  if (status !== 200) throw undefined;
  return endpoint + key;
}

/** Hands one picture to the back end, which keeps it private; rejects with the text of a refusal. */
export async function uploadImageToWX({ file }: { file: UploadFile }) {
  const { form } = await uploadForm(file);
  const url = `${baseUrl}/app/fileUpload/uploadPicWithMediaId`;
  const headers = { 'fenlo-token': signInState.token, requestid: getRequestid(file) };
  const reply = await post(url, form, ATTEMPT_LIMIT_MS.picture, headers)
    .then((response) => response.json() as Promise<ApiResult<{ privateUrl: string; mediaId: string }>>)
    .catch(() => undefined);
  if (reply?.errorCode !== SUCCESS) throw reply?.msg;
  return reply.data;
}

interface Entry {
  uuid: string;
  index: number;
  file: UploadFile;
  isUpload: boolean;
  errLen: number;
}

/** Stores a batch of files, some at a time, and reports each one as it arrives. It starts when it is made. */
export class uploadFiles {
  private allFiles: Entry[] = [];
  private uploading: Entry[] = [];
  private readonly uploadSuccess: UploadResult[] = [];
  private readonly maxUploadErrorLength = 5;
  private readonly filesLength: number;

  constructor(
    files: readonly UploadFile[],
    private readonly callback?: (result: UploadResult, isAllDone: boolean, results: UploadResult[]) => void,
    private readonly errorCallback?: (index: number) => void,
    private readonly maxLen = 3,
  ) {
    this.filesLength = files.length;
    if (files.length > 0) this.init(files);
  }

  private init(files: readonly UploadFile[]) {
    this.allFiles = files.map((file, index) => ({
      uuid: guid(),
      index,
      file,
      isUpload: false,
      errLen: 0,
    }));
    this.addUploading();
  }

  private addUploading() {
    for (const entry of this.allFiles.slice(0, this.maxLen - this.uploading.length)) {
      this.deleteAllFiles(entry.uuid);
      this.uploading.push(entry);
    }
    for (const entry of this.uploading) {
      if (entry.isUpload) continue;
      this.setIsUploading(entry.uuid, true);
      this.uploadFileToOssEvent(entry).then(
        (done) => this.succeeded(done),
        () => this.failed(entry),
      );
    }
  }

  private async uploadFileToOssEvent(entry: Entry) {
    return { ...entry, url: await uploadImage({ file: entry.file }) };
  }

  private succeeded({ uuid, index, url }: Entry & { url: string }) {
    this.deleteUploading(uuid);
    const result = { url, uri: url, index, uuid };
    this.uploadSuccess.push(result);
    this.uploadSuccess.sort((a, b) => a.index - b.index);
    // The next file goes on whatever the page does with this one.
    setTimeout(() => this.addUploading());
    this.callback?.(result, this.uploadSuccess.length === this.filesLength, this.uploadSuccess);
  }

  private failed({ uuid, index, errLen }: Entry) {
    if (errLen < this.maxUploadErrorLength) {
      this.setErrLen(uuid);
      this.setIsUploading(uuid, false);
    } else {
      this.deleteUploading(uuid);
      this.errorCallback?.(index);
    }
    this.addUploading();
  }

  private deleteAllFiles(uuid: string) {
    this.allFiles = this.allFiles.filter((entry) => entry.uuid !== uuid);
  }

  private deleteUploading(uuid: string) {
    this.uploading = this.uploading.filter((entry) => entry.uuid !== uuid);
  }

  private setErrLen(uuid: string) {
    for (const entry of this.uploading) if (entry.uuid === uuid) entry.errLen++;
  }

  private setIsUploading(uuid: string, value: boolean) {
    for (const entry of this.uploading) if (entry.uuid === uuid) entry.isUpload = value;
  }
}

/** Stores files and gives their addresses, in the files' order; nothing stands for one that couldn't be stored. */
export const uploadAll = (files: readonly UploadFile[]) =>
  new Promise<(string | undefined)[]>((resolve) => {
    const urls: (string | undefined)[] = files.map(() => undefined);
    let left = files.length;
    const end = (index: number, url?: string) => {
      urls[index] = url;
      left -= 1;
      if (left === 0) resolve(urls);
    };
    if (left === 0) return resolve(urls);
    new uploadFiles(
      files,
      ({ index, url }) => end(index, url),
      (index) => end(index),
    );
  });

const withoutQuery = (url: string) => url.split('?')[0];

function processed(url: unknown, process: string): string | undefined {
  if (url === undefined || url === null || url === '') return undefined;
  return typeof url === 'string' ? `${withoutQuery(url)}?x-oss-process=${process}` : '';
}

/** The address of a square thumbnail. */
export const getImageURI_square = (url: string | undefined | null, size: number) =>
  processed(url, `image/resize,m_fill,h_${size},w_${size}`);

/** The address of a compressed copy for display. */
export const getImageURI_compress = (url: string | undefined | null, style?: number) =>
  processed(url, `style/compress${style || 41}`);

const bucket = /^\w+:\/\/([^./:]+)/.exec(uploadSettings.uploadImageUrl)?.[1] ?? uploadSettings.uploadImageUrl;

/** Adds a suffix to the address of an uploaded picture; addresses from elsewhere stay as they are. */
export function ossImageUrlCompress(url: unknown, suffix: string): string {
  if (typeof url !== 'string') return '';
  // What is still on the phone, or held by the browser, has no smaller copy.
  return /^https?:/.test(url) && url.includes(bucket) ? withoutQuery(url) + suffix : url;
}
