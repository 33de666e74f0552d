const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const naming = require('@expo/metro-config/build/serializer/computeChunkFilenames');
const { Chunk } = require('@expo/metro-config/build/serializer/serializeChunks');

const config = getDefaultConfig(__dirname);

// A release build writes the values of EXPO_PUBLIC_… into the transformed files, but Metro's cache
// doesn't know them: without this a build would repeat the values of the one before.
if (process.env.NODE_ENV === 'production') {
  const baked = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  config.cacheVersion = JSON.stringify(baked.sort());
}

/**
 * Libraries that import far more than they use, which a browser would read at every start:
 * which file, what it asks for, and what it gets from `src/platform/lighter/` instead.
 */
const lighter = [
  [/lucide-react-native.*Icon\.mjs$/, /^react-native-svg$/, 'iconShapes.ts'],
  [
    /@react-navigation.stack.*InteractionManager\.js$/,
    /^react-native(-web.*)?$/,
    'interactions.ts',
  ],
  [/react-native-web.*Animated\.js$/, /Animated(Flat|Section)List$/, 'noList.ts'],
];
config.resolver.resolveRequest = (context, name, platform) => {
  const fits = ([file, asked]) => asked.test(name) && file.test(context.originModulePath);
  const standIn = platform === 'web' && lighter.find(fits)?.[2];
  if (!standIn) return context.resolveRequest(context, name, platform);
  return { type: 'sourceFile', filePath: join(__dirname, 'src/platform/lighter', standIn) };
};

/**
 * The bundler puts every module that two `import()`s share into one file, and that file in front
 * of the first page: with a hundred lazy pages, nearly the whole application. Here each `import()`
 * gets a file with what it needs, except what is loaded by then on every way to it. What several
 * of them need gets a file of its own when it is large, and otherwise lies in each of theirs: the
 * copy of a module that arrives first counts.
 *
 * What it gains over the plain configuration with `inlineRequires`: the first page reads 118 KB of
 * compressed script instead of 576, the home tab 370 instead of 640. Inlined requires work beside
 * it, but stay off: a module that registers something when it loads (`provide`, `onLogout`) would
 * no longer load before it is needed.
 */
function splitByNeed({ chunks, chunksByPath }) {
  const common = [...chunks].find(({ name }) => name === '/__common.js');
  if (!common) return;
  const first = [...chunks].find(({ isEntry, sealed }) => isEntry && !sealed);
  const { graph, options } = first;

  const runtime = [...first.requiredChunks].find(({ name }) => /__expo-metro-runtime/.test(name));
  if (runtime) first.preModules = runtime.preModules;
  for (const chunk of [...chunks]) {
    chunk.requiredChunks.clear();
    if (chunk !== first && !chunk.sealed) chunks.delete(chunk);
  }

  const { needs, present } = followImports(first.deps, graph);
  const users = new Map();
  for (const [path, modules] of needs) {
    const entry = graph.dependencies.get(path);
    if (present.get(path).has(entry)) {
      chunksByPath.set(path, first);
      continue;
    }
    const chunk = new Chunk(path, new Set([entry]), graph, options, true);
    chunksByPath.set(path, chunk);
    chunks.add(chunk);
    for (const module of modules) {
      if (present.get(path).has(module)) continue;
      chunk.deps.add(module);
      users.set(module, [...(users.get(module) ?? []), chunk]);
    }
  }
  for (const shared of largeShares(users)) {
    const chunk = new Chunk(shared.modules[0].path, new Set(), graph, options, true);
    for (const module of shared.modules) chunk.deps.add(module);
    chunks.add(chunk);
    for (const user of shared.users) {
      for (const module of shared.modules) user.deps.delete(module);
      sharesOf.set(user, [...(sharesOf.get(user) ?? []), chunk]);
    }
  }
}

const LARGE = 40_000;
const sharesOf = new WeakMap();

/** What each `import()` needs, and what is present whenever it is reached. */
function followImports(firstModules, graph) {
  const lazy = /^(async|maybeSync|prefetch)$/;
  const dependencies = (module) =>
    [...module.dependencies.values()]
      .filter(({ absolutePath }) => graph.dependencies.has(absolutePath))
      .map(({ absolutePath, data }) => ({ path: absolutePath, type: data.data.asyncType }));
  const collect = (module, found = new Set()) => {
    if (found.has(module)) return found;
    found.add(module);
    for (const { path, type } of dependencies(module))
      if (!type) collect(graph.dependencies.get(path), found);
    return found;
  };

  const needs = new Map();
  const present = new Map();
  const steps = [{ modules: firstModules, before: new Set() }];
  for (const { modules, before } of steps) {
    const loaded = new Set([...before, ...modules]);
    const imports = [...modules].flatMap(dependencies).filter(({ type }) => lazy.test(type));
    for (const path of new Set(imports.map((target) => target.path))) {
      if (!needs.has(path)) needs.set(path, collect(graph.dependencies.get(path)));
      const known = present.get(path);
      const sure = known ? new Set([...known].filter((module) => loaded.has(module))) : loaded;
      if (known?.size === sure.size) continue;
      present.set(path, sure);
      steps.push({ modules: needs.get(path), before: sure });
    }
  }
  return { needs, present };
}

/** Modules that the same files need, where they weigh enough for a request of their own. */
function largeShares(usersOf) {
  const groups = new Map();
  for (const [module, users] of usersOf) {
    if (users.length < 2 || users.some(({ entries }) => entries.has(module))) continue;
    const key = users.map(({ name }) => name).join();
    if (!groups.has(key)) groups.set(key, { users, modules: [] });
    groups.get(key).modules.push(module);
  }
  const weight = ({ output }) => output.reduce((sum, { data }) => sum + data.code.length, 0);
  return [...groups.values()].filter(
    ({ modules }) => modules.reduce((sum, module) => sum + weight(module), 0) > LARGE,
  );
}

// A file's address names what has to come with it, "/a.js#/b.js": `src/platform/bundles` reads it.
const { getAsyncChunkTargets, getComputedPathsForAsyncDependencies } = Chunk.prototype;
Chunk.prototype.getAsyncChunkTargets = function (chunksByPath) {
  return new Set([...getAsyncChunkTargets.call(this, chunksByPath), ...(sharesOf.get(this) ?? [])]);
};
Chunk.prototype.getComputedPathsForAsyncDependencies = function (chunksByPath, names) {
  const paths = getComputedPathsForAsyncDependencies.call(this, chunksByPath, names);
  for (const path of Object.keys(paths ?? {}))
    for (const share of sharesOf.get(chunksByPath.get(path)) ?? [])
      paths[path] += `#/${names.get(share)}`;
  return paths;
};

const nameChunks = naming.precomputeChunkFilenames;
naming.precomputeChunkFilenames = (build) => {
  splitByNeed(build);
  return nameChunks(build);
};

module.exports = config;
