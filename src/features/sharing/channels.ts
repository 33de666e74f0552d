/*
 * Lists the share channels with their looks, in the order in which they are drawn. The list for
 * posters and the list for links are both built around `apps`, so a change there reaches both
 * views. A pressed channel is known by its `type` alone.
 */
import Aperture from 'lucide-react-native/icons/aperture';
import BookHeart from 'lucide-react-native/icons/book-heart';
import Download from 'lucide-react-native/icons/download';
import Image from 'lucide-react-native/icons/image';
import Link from 'lucide-react-native/icons/link';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import MessagesSquare from 'lucide-react-native/icons/messages-square';
import Radio from 'lucide-react-native/icons/radio';
import type { ComponentType } from 'react';
import { day } from '#/ui/tokens';
import { ShareType } from './options';

export interface Channel {
  icon: ComponentType<{ size?: number; color?: string; strokeWidth?: number }>;
  color: string;
  title: string;
  /**
   * Also the React key in the grid, so a type may occur only once in a list.
   */
  type: ShareType;
}

const apps: Channel[] = [
  { icon: MessageCircle, color: day.good, title: '微信', type: ShareType.WECHAT },
  { icon: Aperture, color: day.good, title: '朋友圈', type: ShareType.PENG_YOU_QUAN },
  { icon: Radio, color: day.warm, title: '微博', type: ShareType.WE_BO },
  { icon: MessagesSquare, color: day.cool, title: 'QQ', type: ShareType.QQ },
  { icon: BookHeart, color: day.danger, title: '小红书', type: ShareType.XIAO_HONG_SHU },
];

/**
 * For a poster: saving stands first, where the row begins before it is scrolled.
 */
export const shareAppImgList: Channel[] = [
  { icon: Download, color: day.action, title: '存到手机', type: ShareType.DOWNLOAD },
  ...apps,
];

/**
 * For a link: five apps, then the way to the poster and copying, seven in all; at five to a row
 * the last two stand in a second one.
 */
export const shareList: Channel[] = [
  ...apps,
  { icon: Image, color: day.action, title: '分享图片', type: ShareType.SHAREIMG },
  { icon: Link, color: day.action, title: '复制链接', type: ShareType.LINK },
];
