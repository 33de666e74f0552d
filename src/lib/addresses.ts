/** Scheme, host and port of an address; empty when it has none. */
export function originOf(address: string) {
  try {
    const { origin } = new URL(address);
    return origin === 'null' ? '' : origin;
  } catch {
    return '';
  }
}

export const isWebAddress = (address: string) => /^https?:\/\//i.test(address);

/** Whoever opens a web page hands over its address encoded. One with a bare "%" is meant as it stands. */
export function decodeAddress(address: string) {
  try {
    return decodeURIComponent(address);
  } catch {
    return address;
  }
}
