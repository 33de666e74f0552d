import type { Page } from '@playwright/test';
import type { phone } from '../src/shell/browser/phone';

type Handle = typeof phone;
type Name = Exclude<keyof Handle, 'os'>;

/**
 * `window.phone` of a page, for a test. Parameters travel as JSON; a page whose parameters hold
 * functions is opened with `page.evaluate(() => window.phone.open(…))`.
 */
export class Phone {
  constructor(readonly page: Page) {}

  /** Changes the device; the page starts again. */
  set = (...args: Parameters<Handle['set']>) => this.restart('set', args);
  /** Logs this number in; the page starts again. */
  login = (number: string) => this.restart('login', [number]);
  open = this.action('open');
  invoke = this.action('invoke');
  emit = this.action('emit');
  back = this.action('back');
  crash = this.action('crash');
  answer = this.action('answer');
  calls = this.action('calls');
  log = this.action('log');
  permission = this.action('permission');

  /**
   * Notifications off, and the home tab's question about that answered. Else it would ask or not,
   * depending on whether it is drawn before or after the start of push.
   */
  async refuseNotifications() {
    await this.permission('notifications', 'blocked');
    await this.page.evaluate(() =>
      localStorage.setItem('a/store/Notification_check_date', '2999-01-01'),
    );
  }

  private action<K extends Name>(name: K) {
    return async (...args: Parameters<Handle[K]>) => {
      await this.page.waitForFunction(() => 'phone' in window);
      const answer = await this.page.evaluate(
        ([name, args]) => (window.phone[name] as (...args: unknown[]) => unknown)(...args),
        [name, args as unknown[]] as const,
      );
      return answer as Awaited<ReturnType<Handle[K]>>;
    };
  }

  private async restart<K extends Name>(name: K, args: Parameters<Handle[K]>) {
    const started = this.page.waitForEvent('load');
    // The page may go away before the call has returned.
    const asked = this.action(name)(...args).catch((error: Error) => {
      if (!/navigation|destroyed/i.test(error.message)) throw error;
    });
    await Promise.all([started, asked]);
  }
}
