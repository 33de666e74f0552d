/**
 * Nothing was delivered for this order, and yet it is no failure: the App Store has the money. Unless
 * the message says otherwise it has no receipt to show the server yet, and the next restore delivers
 * the goods. The message is for the buyer.
 */
export class AlreadyPaid extends Error {
  constructor(message = '已付款，正在等待 App Store 确认，重新打开应用后到账，请勿重复购买') {
    super(message);
  }
}
