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
 * The bundler puts every module that two `import()`s share into one file, and that file in front
 * of the first page: with a hundred lazy pages, nearly the whole application. Here each `import()`
 * gets a file with all it needs, except what is loaded by then on every way to it. A module may
 * so lie in several files; the one that arrives first counts.
 */
function splitByNeed({ chunks, chunksByPath }) {
  const common = [...chunks].find(({ name }) => name === '/__common.js');
  if (!common) return;
  const first = [...chunks].find(({ isEntry, sealed }) => isEntry && !sealed);
  const { graph, options } = first;

  const collect = (module, found = new Set()) => {
    if (!module || found.has(module)) return found;
    found.add(module);
    for (const { absolutePath, data } of module.dependencies.values())
      if (absolutePath && !data.data.asyncType)
        collect(graph.dependencies.get(absolutePath), found);
    return found;
  };
  const lazyIn = (modules) =>
    [...modules].flatMap((module) =>
      [...module.dependencies.values()]
        .filter(
          ({ absolutePath, data }) =>
            absolutePath && /^(async|maybeSync|prefetch)$/.test(data.data.asyncType),
        )
        .map(({ absolutePath }) => absolutePath),
    );

  const needs = new Map();
  const present = new Map();
  const waiting = [{ modules: first.deps, before: new Set() }];
  for (const { modules, before } of waiting) {
    const loaded = new Set([...before, ...modules]);
    for (const path of new Set(lazyIn(modules))) {
      if (!needs.has(path)) needs.set(path, collect(graph.dependencies.get(path)));
      const known = present.get(path);
      const sure = known ? new Set([...known].filter((module) => loaded.has(module))) : loaded;
      if (known?.size === sure.size) continue;
      present.set(path, sure);
      waiting.push({ modules: needs.get(path), before: sure });
    }
  }

  const runtime = [...first.requiredChunks, ...common.requiredChunks].find(
    ({ name }) => name === '/__expo-metro-runtime.js',
  );
  if (runtime) first.preModules = runtime.preModules;
  for (const chunk of [...chunks]) {
    chunk.requiredChunks.clear();
    if (chunk !== first && !chunk.sealed) chunks.delete(chunk);
  }
  for (const [path, modules] of needs) {
    const entry = graph.dependencies.get(path);
    const isThere = present.get(path).has(entry);
    const chunk = isThere ? first : new Chunk(path, new Set([entry]), graph, options, true);
    chunksByPath.set(path, chunk);
    if (isThere) continue;
    for (const module of modules) if (!present.get(path).has(module)) chunk.deps.add(module);
    chunks.add(chunk);
  }
}

const nameChunks = naming.precomputeChunkFilenames;
naming.precomputeChunkFilenames = (build) => {
  splitByNeed(build);
  return nameChunks(build);
};

module.exports = config;
