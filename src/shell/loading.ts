const defaultText = '加载中...';

/** What draws the loading overlay; the application's root hands itself over while it is shown. */
interface LoadingOverlay {
  showLoading(text: string): void;
  hideLoading(): void;
}

let overlay: LoadingOverlay | null = null;

/** There is one overlay and no counting: one `hide` ends any number of `show`. */
export const LoadingService = {
  setLoadingRef(ref: LoadingOverlay | null) {
    overlay = ref;
  },
  show(text = defaultText) {
    overlay?.showLoading(text);
  },
  hide() {
    overlay?.hideLoading();
  },
};

export const showLoading = (text?: string) => LoadingService.show(text);
export const hideLoading = () => LoadingService.hide();

/** Hides the loading overlay, whatever its name says: the phone's toasts go by themselves. */
export const hideToast = hideLoading;
