import { reportBuryingPoint } from '#/analytics';
import type { Id } from '#/api/calls';
import { type GuideRecommendation, recommendCounselor } from '#/api/home';
import { runEvery } from '#/platform/backgroundTimer';
import { onLogout } from '#/session/logout';

type Consultant = NonNullable<GuideRecommendation['consultantInfo']>;

/** Nothing shows, and a recommendation may be asked for. */
export const IDLE = -2;
/** Nothing shows and none may: it was closed, or an answer is on its way. */
const CLOSED = -1;

const TICK = 50;
/** The user first gets a moment to look around. */
const DELAY = 2000;

/** Asks for a counsellor to recommend and counts the offer down, with or without the card. */
class HomeGuideManager {
  /** From 0 on: the seconds that the card still shows. */
  count = IDLE;
  private updateCount?: (count: number) => void;
  /** Stops the countdown. */
  private interval?: () => void;
  /** Time passes by the clock: a sleeping phone misses turns of the countdown. */
  private tickedAt = 0;
  private _pause = false;
  config?: GuideRecommendation;
  /** Goes up with every `close` and `reset`: an answer to an earlier round is too late. */
  private round = 0;

  /** A card has come, or its user has changed. Gives back what takes the card away. */
  init(userId: Id | undefined, updateCount: (count: number) => void) {
    this.updateCount = updateCount;
    let timer: ReturnType<typeof setTimeout> | undefined;
    if (userId) {
      this.reset();
      this.resume();
      timer = setTimeout(() => void this.start(), DELAY);
    } else {
      this.close();
      this.pause();
    }
    return () => {
      clearTimeout(timer);
      if (this.updateCount === updateCount) this.updateCount = undefined;
    };
  }

  reset() {
    this.end(IDLE);
  }

  close() {
    this.end(CLOSED);
  }

  pause() {
    this._pause = true;
  }

  resume() {
    this._pause = false;
  }

  async start() {
    if (this.count !== IDLE) return;
    this.count = CLOSED;
    const { round } = this;
    // Without an answer there is nobody to recommend.
    const answer = await recommendCounselor().catch(() => null);
    if (round !== this.round) return;
    if (!answer?.consultantInfo?.countdown) {
      this.count = IDLE;
      return;
    }
    this.config = answer;
    this.show(answer.consultantInfo.countdown);
    this.tickedAt = Date.now();
    this.interval = runEvery(TICK, () => this.tick());
    this.point(answer.consultantInfo);
  }

  point({ userId, nickname, liveId, liveTitle, labelOfLive }: Consultant) {
    reportBuryingPoint('belichtung_melden', {
      counselor_user_id: userId,
      counselor_name: nickname,
      live_id: liveId,
      live_title: liveTitle,
      live_label: labelOfLive,
      location: '首页底部弹窗',
    });
  }

  private tick() {
    const passed = Date.now() - this.tickedAt;
    this.tickedAt += passed;
    if (this._pause) return;
    const left = this.count - passed / 1000;
    if (left < 0) this.close();
    else this.show(left);
  }

  private end(count: number) {
    this.round += 1;
    this.interval?.();
    this.interval = undefined;
    this.show(count);
  }

  private show(count: number) {
    this.count = count;
    this.updateCount?.(count);
  }
}

export const homeGuideManager = new HomeGuideManager();

onLogout(() => homeGuideManager.close());
