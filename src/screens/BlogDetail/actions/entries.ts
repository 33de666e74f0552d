/*
 * Defines the actions the sheet can offer for a post or a comment, and picks those that fit one
 * opening of it. A long press hands over a request whose fields are also part of the sheet's
 * parameters. entriesFor filters one fixed table by them, so the entries stand in the table's
 * order, whatever the order of the codes or numbers asked for.
 */
import Aperture from 'lucide-react-native/icons/aperture';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Reply from 'lucide-react-native/icons/reply';
import Trash from 'lucide-react-native/icons/trash';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import type { Id } from '#/api/calls';
import type { ReplyTarget } from '#/features/community/composer/useCommonDrawer';
import { day } from '#/ui/tokens';

/** The two for sharing are the shell's names of those channels. */
export enum ActionCode {
  WeChat = 'wx',
  WeChatMoment = 'wx_circle',
  Reply = 'reply',
  Complaint = 'complaint',
  Delete = 'delete',
}

export enum ActionType {
  MORE = 'more',
  COMMONT = 'comment',
}

export interface ActionEntry {
  code: ActionCode;
  label: string;
  icon: typeof Reply;
  color: string;
  /** By which a comment's `actionList` names it. */
  actionNum: number;
}

/** What a long press on a comment or a reply hands to the page. */
export interface CommentActionRequest {
  /** The first-level comment, also of a reply. */
  commentId: Id;
  /**
   * Set only when a reply was pressed. The panel then deletes or reports this one, and not the
   * first-level comment in commentId.
   */
  secondCommentId?: Id;
  actionOpts: number[];
  isSelfCommon: boolean;
  replyName?: string | null;
  replyCb?: ReplyTarget['cb'];
  deleteCb?: (deleted: { commentId: Id }) => void;
}

export interface ActionPanelParams extends Partial<CommentActionRequest> {
  type: ActionType;
  postId: Id;
  isSelfPost: boolean;
  blogImgUrls?: string[];
  blogTitle?: string;
  blogContent?: string;
}

// biome-ignore format: a table
export const allEntries: ActionEntry[] = [
  { code: ActionCode.WeChat, label: '微信', icon: MessageCircle, color: day.good, actionNum: 4 },
  { code: ActionCode.WeChatMoment, label: '朋友圈', icon: Aperture, color: day.good, actionNum: 5 },
  { code: ActionCode.Reply, label: '回复', icon: Reply, color: day.action, actionNum: 3 },
  { code: ActionCode.Complaint, label: '投诉', icon: TriangleAlert, color: day.warm, actionNum: 2 },
  { code: ActionCode.Delete, label: '删除', icon: Trash, color: day.danger, actionNum: 1 },
];

/**
 * For a comment, Reply is offered even if actionOpts does not name it. With actionOpts [1] the
 * result is Reply and Delete, with an empty list Reply alone.
 */
export function entriesFor({ type, isSelfPost, actionOpts = [] }: ActionPanelParams) {
  if (type === ActionType.COMMONT)
    return allEntries.filter(
      ({ code, actionNum }) => code === ActionCode.Reply || actionOpts.includes(actionNum),
    );
  // A post offers deletion to its author and a complaint to anybody else, never both, so its sheet
  // has three entries.
  const last = isSelfPost ? ActionCode.Delete : ActionCode.Complaint;
  const codes = [ActionCode.WeChat, ActionCode.WeChatMoment, last];
  return allEntries.filter(({ code }) => codes.includes(code));
}
