/** Purchases in the App Store. */
export class IosIAP {
  private static instance?: IosIAP;

  static getInstance() {
    IosIAP.instance ??= new IosIAP();
    return IosIAP.instance;
  }

  // TODO: both ask the store, once something can be bought there.
  async setupTransactionObserver() {}
  async restoreYub() {}
}
