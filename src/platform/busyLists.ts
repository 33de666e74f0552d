/** Lets long lists draw their further rows however busy the page is. A phone's lists do so anyway. */
export function drawListsWhileBusy() {}
