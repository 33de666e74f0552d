import { NavigationService } from '#/navigation/service';

/**
 * Opens an agreement as a page of its own. Without the key a web page that has led to the purchase
 * would come back in its place, with the agreement in it.
 */
export const openAgreementPage = ({ url, title }: { url: string; title?: string }) =>
  NavigationService.navigate({
    name: 'WebViewContainer',
    key: url,
    params: { uri: encodeURIComponent(url), title },
  });
