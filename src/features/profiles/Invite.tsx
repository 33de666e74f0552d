/*
 * Offers a tap target that shares a link through which a friend can fill in a profile. The
 * invitation is fetched when the component mounts and kept in a ref; a tap uses it, or fetches it
 * first if it is not there yet. The link, texts and pictures then go to the page through
 * `shareInvoke`, which does the sharing.
 */
import UserRoundPlus from 'lucide-react-native/icons/user-round-plus';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { inviteFillProfilesPic } from '#/api/profiles';
import { EvaluateType, useEvaluate } from '#/features/rating';
import { useWording } from '#/features/settings/useWording';
import { PopupType, type ShareOptions } from '#/features/sharing/options';
import { size } from '#/platform/windowSize';
import { getTokenInfo } from '#/session/tokenInfo';
import { ENV } from '#/shell/environment';
import { hideLoading, showLoading } from '#/shell/loading';
import { settings } from '#/shell/settings';
import { showToast } from '#/shell/toast';
import { Glyph } from '#/ui/Glyph';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { touch } from '#/ui/tokens';

interface Props {
  /** 1: a quiet line; 2: a bar as wide as the page. */
  type?: number;
  /** Gets what is to be shared, for the page's `SharePopup`. */
  shareInvoke: (request: ShareOptions) => void;
}

/**
 * In production the path becomes `/share_h52/index.html`, elsewhere `/share_h5/index.html`.
 */
const sharePage = `${settings.SHARE_PAGE_HOST}/share_h5${ENV === 'prod' ? '2' : ''}/index.html`;
const thumbnail = `${settings.PICTURE_HOST}/share/invite.png`;

/** The server draws the invitation's picture and gives it a number. */
function createInvitation() {
  const { openId, userId, unionId } = getTokenInfo();
  // The server reads the misspelt name.
  const inviter = { platfrom: 'app', openId, userId, unionId, timeStamp: Date.now(), ENV };
  // The inviter travels as JSON text inside a single parameter, not as separate fields.
  return inviteFillProfilesPic({ paramStr: JSON.stringify(inviter) });
}

/** Lets a friend fill in their own profile. */
export function Invite({ type = 1, shareInvoke }: Props) {
  const theme = useTheme();
  const { comment } = useWording();
  const { onEvaluateInit } = useEvaluate();
  // A ref, since nothing on screen depends on it. Once filled it serves all later taps, so sharing
  // twice sends the same invitation.
  const invitation = useRef<Awaited<ReturnType<typeof createInvitation>>['content']>(undefined);
  const isBar = type === 2;

  async function prepare() {
    // A request that got no answer has told the person so; the next tap asks again.
    const reply = await createInvitation().catch(() => undefined);
    // A tap may start a second request while the first is still under way. `??=` keeps whichever
    // answer arrives first, so the invitation doesn't change afterwards.
    if (reply?.content?.id) invitation.current ??= reply.content;
    // Lets the caller tell a request that failed (undefined) from an answer without an invitation,
    // which may carry a message.
    return reply;
  }
  useEffect(() => {
    // Other types draw nothing, so no invitation is created for them.
    if (type === 1 || isBar) void prepare();
  }, []);

  async function bindInvite() {
    reportBuryingPoint('invite_click', { type });
    if (!invitation.current) {
      showLoading();
      // `finally` takes the loading sign away whatever the outcome; `prepare` itself turns a
      // failed request into undefined.
      const reply = await prepare().finally(hideLoading);
      // Only for an answer without an id. After a failed request a toast here would be a second
      // message.
      if (reply && !invitation.current) showToast(reply.errorMsg);
    }
    // Still nothing to share: the tap ends here, and the next one starts a new request.
    if (!invitation.current) return;
    const { id, pic } = invitation.current;
    const url = `${sharePage}?id=${id}&empty=1`;
    const title = `告诉我你的${comment.astrology}配置，解锁我们的${comment.compatibility}指数`;
    const desc = `来澄观璐米，和我一起玩转${comment.astrology}、智慧${comment.tarot}、畅聊心事`;
    shareInvoke({
      type: PopupType.LINK,
      targetPage: { title, desc, url, poster: thumbnail },
      posterUrl: pic,
      shareContent: `${url} ${title}！`,
      // Passed along as a callback, so the rating step waits until the share popup calls it.
      onShare: () => onEvaluateInit(EvaluateType.InviteFriends),
    });
  }

  // This return has to stay below the hooks, which React needs to run in the same order on each
  // render.
  if (type !== 1 && !isBar) return null;
  return (
    <Touch
      onPress={bindInvite}
      style={isBar ? [styles.bar, { backgroundColor: theme.field }] : styles.line}
    >
      <UserRoundPlus size={size(isBar ? 18 : 14)} color={theme.actionText} strokeWidth={1.8} />
      <Text size={isBar ? 14 : 12} tone={isBar ? 'text' : 'second'} style={isBar && styles.grow}>
        邀请好友填档案
      </Text>
      {isBar && <Glyph name="forward" size={16} color={theme.third} />}
    </Touch>
  );
}

const styles = StyleSheet.create({
  line: {
    minHeight: touch,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(4),
  },
  bar: {
    height: size(48),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(8),
    paddingHorizontal: size(14),
    borderRadius: size(12),
  },
  grow: { flex: 1 },
});
