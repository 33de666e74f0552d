import type { MicroChange } from '#/api/live';
import { type Coupon, spend, usableCoupon } from '../world/coupons';
import { book } from '../world/ledger';
import { ANONYMOUS, type LinkRecord, priceOf } from './records';
import type { Applicant, Room } from './room';

export const TRIAL_SECONDS = 30;
const WARNING_SECONDS = 60;
/** So long the phones have to free the seat themselves once the coins are gone. */
const GRACE = 5000;

const RECHARGED = 3;
export const RUNNING_LOW = 4;
const USED_UP = 5;

/** The clock and the bill of the guest on the seat: the trial, then the coupon, then coins. */
export class Link {
  readonly record: LinkRecord;
  readonly isForShow: boolean;
  status?: number;
  private readonly coupon?: Coupon;
  /** The balance at the last look. */
  private coins: number;
  /** At which second the coins ended, and when that was noticed. */
  private usedUp?: { second: number; at: number };

  constructor(
    private readonly room: Room,
    { userId, type, couponId, isForShow = false }: Applicant,
  ) {
    const { state, live } = room;
    this.isForShow = isForShow;
    this.record = {
      liveMicrophoneId: isForShow ? 0 : state.nextId(),
      liveId: live.liveId,
      hostId: live.hostId,
      guestId: userId,
      type,
      price: priceOf(live, type),
      startedAt: Date.now(),
      seconds: 0,
      couponSeconds: 0,
      cost: 0,
    };
    if (!isForShow) state.world.links.push(this.record);
    this.coupon = usableCoupon(this.guest, couponId);
    this.coins = this.guest.coins;
  }

  get elapsed() {
    return Math.floor((Date.now() - this.record.startedAt) / 1000);
  }

  get isOverdue() {
    return this.usedUp !== undefined && Date.now() - this.usedUp.at >= GRACE;
  }

  get microChange(): MicroChange {
    return {
      currentTime: Date.now(),
      microPhoneStartTime: this.record.startedAt,
      tryMicroPhoneSeconds: TRIAL_SECONDS,
      isUseFreeVoucher: this.coupon ? 1 : 0,
      freeVoucherSeconds: this.coupon?.seconds ?? 0,
      microCouponText: this.coupon && '连麦券时长',
      microPhoneTimeStatus: this.status,
    };
  }

  announce() {
    this.room.announce('micro_info', this.microChange);
  }

  /** Looks at the clock and at the real balance, and tells the room when the state changes. */
  check() {
    if (!this.advance()) return;
    this.announce();
    this.room.state.keep();
  }

  /** As if the link had begun so much earlier. */
  skip(seconds: number) {
    this.record.startedAt -= seconds * 1000;
    this.advance();
    this.announce();
  }

  end() {
    if (this.isForShow) return;
    const { record, guest } = this;
    this.spendCoupon();
    record.seconds = Math.min(this.elapsed, this.lastSecond);
    const afterTrial = Math.max(0, record.seconds - TRIAL_SECONDS);
    record.couponSeconds = Math.min(afterTrial, this.coupon?.seconds ?? 0);
    const hundredths = Math.round(((afterTrial - record.couponSeconds) * record.price * 100) / 60);
    record.cost = Math.max(0, Math.min(hundredths / 100, guest.coins));
    if (record.cost)
      book(guest, record.type === ANONYMOUS ? '1v1匿名连麦' : '公开连麦', -record.cost);
    this.room.state.keep();
  }

  private get guest() {
    return this.room.state.byId(this.record.guestId)!;
  }

  private get lastSecond() {
    if (this.usedUp) return this.usedUp.second;
    const affordable = Math.floor(
      (Math.round(this.guest.coins * 100) * 60) / (this.record.price * 100),
    );
    return TRIAL_SECONDS + (this.coupon?.seconds ?? 0) + affordable;
  }

  /** Whether there is a new state to tell. */
  private advance() {
    if (this.isForShow || this.usedUp) return false;
    this.spendCoupon();
    const hasRecharged = this.guest.coins > this.coins;
    this.coins = this.guest.coins;
    const left = this.lastSecond - this.elapsed;

    if (left <= 0) {
      this.usedUp = { second: this.lastSecond, at: Date.now() };
      this.status = USED_UP;
    } else if (hasRecharged) this.status = RECHARGED;
    else if (left <= WARNING_SECONDS && this.status !== RUNNING_LOW) this.status = RUNNING_LOW;
    else return false;
    return true;
  }

  private spendCoupon() {
    if (this.coupon?.status !== 1 || this.elapsed < TRIAL_SECONDS) return;
    spend(this.coupon);
    this.record.couponKind = this.coupon.kind;
    this.room.state.keep();
  }
}
