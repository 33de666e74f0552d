// @vitest-environment node
import { createHash, generateKeyPairSync, sign } from 'node:crypto';
import { expect, test } from 'vitest';
import { isSigned } from './updates';

/**
 * The key leaves Node as base64url in a JWK and becomes hexadecimal digits, the form `isSigned`
 * takes: 2048 bits make 512 digits.
 */
const keys = (modulusLength: number) => {
  const { privateKey, publicKey } = generateKeyPairSync('rsa', { modulusLength });
  const modulus = Buffer.from(publicKey.export({ format: 'jwk' }).n!, 'base64url').toString('hex');
  return { privateKey, modulus };
};
const ours = keys(2048);
const theirs = keys(2048);
/**
 * 1024 bits make 256 digits, fewer than the 512 `isSigned` demands, so even a matching signature
 * by this key is refused.
 */
const short = keys(1024);

const script = Buffer.from('the new script');
const digest = createHash('sha256').update(script).digest('hex');
const signedBy = ({ privateKey }: typeof ours, algorithm = 'sha256') =>
  sign(algorithm, script, privateKey).toString('hex');

// Setting the first digit to 0 changes nothing in a digest that already starts with 0, so the row
// 'changed since' works out its expectation instead of stating false.
test.each([
  ['signed by us', { digest, signature: signedBy(ours) }, ours.modulus, true],
  ['signed by others', { digest, signature: signedBy(theirs) }, ours.modulus, false],
  [
    'changed since',
    { digest: digest.replace(/^./, '0'), signature: signedBy(ours) },
    ours.modulus,
    digest[0] === '0',
  ],
  [
    'signed for another digest',
    { digest, signature: signedBy(ours, 'sha512') },
    ours.modulus,
    false,
  ],
  ['not signed', { digest, signature: '' }, ours.modulus, false],
  ['in a build without a key', { digest, signature: signedBy(ours) }, '', false],
  [
    'signed with a key that is too short',
    { digest, signature: signedBy(short) },
    short.modulus,
    false,
  ],
])('a package %s', (_, given, key, genuine) => {
  expect(isSigned(given, key)).toBe(genuine);
});
