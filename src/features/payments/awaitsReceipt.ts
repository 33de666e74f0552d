/**
 * The App Store has charged the buyer, but has no receipt to show the server yet. That is no failure:
 * the next restore delivers the goods. The message is for the buyer.
 */
export class AwaitsReceipt extends Error {
  constructor() {
    super('已付款，正在等待 App Store 确认，重新打开应用后到账，请勿重复购买');
  }
}
