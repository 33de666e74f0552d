/** What the update service says of this application. With neither flag a newer script waits there. */
export interface UpdateInfo {
  upToDate?: boolean;
  /** This version of the application gets no scripts any more. */
  expired?: boolean;
}

/** A script package as it lies on the phone. */
export interface ScriptPackage {
  /** SHA-256 of the file, measured by the shell, in hexadecimal digits. */
  digest: string;
  /** Of the makers, over the same file: RSA with PKCS #1 v1.5 padding, in hexadecimal digits. */
  signature: string;
}

export interface UpdateService {
  check(appKey: string): Promise<UpdateInfo>;
  download(): Promise<ScriptPackage>;
  /** Restarts the application with the downloaded package. */
  apply(): void;
}

/** What stands before a SHA-256 digest in a signature. */
const digestHead = '3031300d060960864801650304020105000420';
const EXPONENT = 65537;

function power(base: bigint, exponent: number, modulus: bigint) {
  let result = BigInt(1);
  for (const bit of exponent.toString(2)) {
    result = (result * result) % modulus;
    if (bit === '1') result = (result * base) % modulus;
  }
  return result;
}

/** Whether the makers signed this very package. `publicKey` is the modulus of their key. */
export function isSigned({ digest, signature }: ScriptPackage, publicKey: string) {
  const isHex = (text: string) => /^[\da-f]+$/i.test(text);
  // A short key would be no protection.
  if (!isHex(publicKey) || publicKey.length < 512) return false;
  if (!/^[\da-f]{64}$/i.test(digest) || !isHex(signature)) return false;
  const modulus = BigInt(`0x${publicKey}`);
  const signed = BigInt(`0x${signature}`);
  if (signed >= modulus) return false;

  // The whole block is compared: whoever only searches it for the digest can be deceived.
  const tail = `00${digestHead}${digest.toLowerCase()}`;
  const block = `0001${'f'.repeat(publicKey.length - 4 - tail.length)}${tail}`;
  return power(signed, EXPONENT, modulus) === BigInt(`0x${block}`);
}
