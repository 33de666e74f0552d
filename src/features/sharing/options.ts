/** The two views of a share sheet. */
export enum PopupType {
  IMAGE = 'image',
  LINK = 'link',
}

/** Where to; the first five are also the shell's names. */
export enum ShareType {
  WECHAT = 'wx',
  PENG_YOU_QUAN = 'wx_circle',
  WE_BO = 'weibo',
  QQ = 'qq',
  XIAO_HONG_SHU = 'xiaohongshu',
  /** Copies the text, no more. */
  LINK = 'link',
  /** Saves the poster, no more. */
  DOWNLOAD = 'download',
  /** Goes on to the poster. */
  SHAREIMG = 'share_img',
}

export interface TargetPage {
  linkType?: string;
  title?: string | null;
  desc?: string | null;
  url?: string | null;
  poster?: string | null;
}

/** What is to be shared. Web pages send one too, without the functions. */
export interface ShareOptions {
  /** The poster for "image", else the link. */
  type?: `${PopupType}`;
  /** A picture on the server, or a captured one. */
  posterUrl?: string;
  /** What every channel of the link view copies. */
  shareContent?: string;
  targetPage?: TargetPage;
  /** Channels to leave out. */
  hideTypes?: `${ShareType}`[];
  /** "live": the link goes to WeChat only. */
  scene?: string;
  /** After something was shared, not after saving or copying. */
  onShare?: (type: ShareType) => void;
  onClose?: () => void;
  /** In place of the panel's own way back. */
  handleCloseModel?: () => void;
  /** Without effect. */
  useProvider?: boolean;
}
