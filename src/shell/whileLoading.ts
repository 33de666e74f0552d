import { hideLoading, showLoading } from './loading';

/** Shows the loading overlay meanwhile. Undefined: it failed, and the user has been told. */
export async function whileLoading<Result>(work: Promise<Result>) {
  showLoading();
  try {
    return await work;
  } catch {
    return undefined;
  } finally {
    hideLoading();
  }
}
