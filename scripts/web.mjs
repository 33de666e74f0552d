import { createHash } from 'node:crypto';
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { hurryStart } from './hurryStart.mjs';
import { bin, root, runNode } from './tools.mjs';

export const webFolder = join(root, '.build/web');
const stamp = join(root, '.build/web.stamp');

/** Everything that the finished application depends on. */
const sources = [
  'src',
  'public',
  'index.ts',
  'app.json',
  'package-lock.json',
  'metro.config.js',
  'babel.config.js',
  'tsconfig.json',
  'scripts/web.mjs',
  'scripts/hurryStart.mjs',
  '.env',
  '.env.local',
];

/** Contents, not dates: a checkout changes dates only. */
function fingerprint(env) {
  const hash = createHash('sha1').update(JSON.stringify(env));
  const add = (path) => {
    if (!existsSync(path) || /\.test\.tsx?$/.test(path)) return;
    hash.update(path);
    if (statSync(path).isDirectory())
      for (const name of readdirSync(path).sort()) add(join(path, name));
    else hash.update(readFileSync(path));
  };
  for (const source of sources) add(join(root, source));
  return hash.digest('hex');
}

/** Builds the web application into .build/web, unless the one there is made from the same sources. */
export async function buildWeb({ onStart = () => {}, signal } = {}) {
  const env = {
    EXPO_PUBLIC_BUILD_ENV: process.env.EXPO_PUBLIC_BUILD_ENV || 'prod',
    EXPO_PUBLIC_SETTINGS: process.env.EXPO_PUBLIC_SETTINGS || '',
  };
  const wanted = fingerprint(env);
  if (existsSync(webFolder) && existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return;

  onStart();
  const fresh = join(root, `.build/web-${process.pid}`);
  const old = `${fresh}-old`;
  mkdirSync(fresh, { recursive: true });
  try {
    await runNode([bin.expo, 'export', '-p', 'web', '--output-dir', fresh], {
      signal,
      // A real time here would void Metro's cache at every build; it is filled in below.
      env: { ...env, EXPO_PUBLIC_BUILD_TIME: timeMark, CI: '1' },
    });
    await finishScripts(fresh);
    rmSync(stamp, { force: true });
    // Not deleted in place: another start may be putting its own build there.
    if (existsSync(webFolder)) renameSync(webFolder, old);
    renameSync(fresh, webFolder);
    writeFileSync(stamp, wanted);
  } finally {
    for (const folder of [fresh, old]) rmSync(folder, { recursive: true, force: true });
  }
}

const timeMark = '0000-00-00T00:00:00.000Z';

/** Writes the time of the build into the scripts, and puts their compressed forms beside them. */
async function finishScripts(web) {
  const time = new Date().toISOString();
  const scripts = readScripts(web);
  hurryStart(web, scripts);
  await Promise.all(
    [...scripts].map(async ([address, code]) => {
      const file = join(web, address);
      const script = code.replaceAll(timeMark, time);
      writeFileSync(file, script);
      writeFileSync(`${file}.gz`, await promisify(gzip)(script));
      const params = { [constants.BROTLI_PARAM_QUALITY]: 6 };
      writeFileSync(`${file}.br`, await promisify(brotliCompress)(script, { params }));
    }),
  );
}

/** The code of each script, by its address. */
function readScripts(web) {
  const folder = '/_expo/static/js/web';
  const addresses = readdirSync(join(web, folder)).map((name) => `${folder}/${name}`);
  return new Map(addresses.map((address) => [address, readFileSync(join(web, address), 'utf8')]));
}
