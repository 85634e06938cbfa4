/** Lint rule: code may only import from its own layer and from lower layers. Layer 1 is the lowest. */
import path from 'node:path';

/**
 * The first match wins, so a feature's `data/` folder has to come before the general `features/`
 * entry: `features/chat/data/api.ts` is in layer 3, `features/chat/List.tsx` in layer 5.
 */
const LAYERS = [
  [/^platform\//, 1],
  [/^src\/core\//, 2],
  [/^src\/(state|services)\//, 3],
  [/^features\/[^/]+\/data\//, 3],
  [/^common\/components\//, 4],
  [/^features\//, 5],
  [/^src\/app\//, 6],
];
/**
 * Undefined for a file outside these folders. Such a file is not checked, and importing it is
 * allowed from any layer, because it then counts as layer 0.
 */
const layerOf = (file) => LAYERS.find(([folder]) => folder.test(file))?.[1];
const isTest = (file) => /\.(test|bench)\.tsx?$/.test(file);
/** Everything in a feature except its `data/` folder is private: only the feature and `src/app/` may import it. */
const featureOf = (file) => /^features\/([^/]+)\/(?!data\/)/.exec(file)?.[1];

/** Libraries that only one folder may import. All other code uses that folder's wrappers. */
const RESTRICTED_LIBRARIES = [
  [
    /^expo-(?!image$|status-bar$)|^@react-native-community\/|^idb-keyval|^react-native-(webview|onesignal|svg|vision-camera|nitro)|^lottie|^@noble/,
    /^platform\//,
    'platform/',
  ],
  [/^graphql-ws/, /^src\/services\//, 'src/services/'],
];

const layers = {
  create(context) {
    const from = path.relative(context.cwd, context.filename).replaceAll('\\', '/');
    const layer = layerOf(from);
    // Checks one import or re-export. An `export const` has no source and an `import()` may have a
    // computed one; both are skipped, as are tests.
    const check = (node) => {
      const source = node.source?.value;
      if (!layer || isTest(from) || typeof source !== 'string') return;
      // Turns the source into a path from the project's root, to compare it with the layer
      // patterns. In `src/state/a.ts`, both `@/src/core/slice` and `../core/slice` become
      // `src/core/slice`. A package name gives undefined.
      const to = source.startsWith('@/')
        ? source.slice(2)
        : source.startsWith('.')
          ? path.posix.join(path.posix.dirname(from), source)
          : undefined;
      if (to === undefined) {
        const restriction = RESTRICTED_LIBRARIES.find(([library]) => library.test(source));
        if (restriction && !restriction[1].test(from))
          context.report({ node: node.source, message: `Only ${restriction[2]} may import '${source}'.` });
        // An `import()` has no `specifiers`, and a default import has no `imported` name, hence
        // the optional chaining.
        const isLazy = source === 'react' && node.specifiers?.some(({ imported }) => imported?.name === 'lazy');
        const isModal =
          source === 'react-native' && node.specifiers?.some(({ imported }) => imported?.name === 'Modal');
        // Layer 1 is exempt, since the wrapper itself has to import the original `Modal`.
        if (isModal && layer > 1)
          context.report({ node, message: "Use 'Modal' from platform/views/: on iOS it waits for other modals." });
        if (isLazy)
          context.report({ node, message: "Use 'lazily' from common/components/: it handles a failed chunk load." });
      } else if ((layerOf(to) ?? 0) > layer) {
        context.report({
          node: node.source,
          message: `'${from}' is in a lower layer than '${to}' and may not import it.`,
        });
      } else if (layer === 5 && featureOf(to) && featureOf(from) && featureOf(to) !== featureOf(from)) {
        // Reached only for imports that the layer order permits. Both files have to be in the
        // private part of a feature, so another feature's `data/` folder stays open to screens.
        context.report({
          node: node.source,
          message: `The screens of '${featureOf(to)}' are private: move shared components to common/components/.`,
        });
      }
    };
    // Re-exports are checked too, as they depend on the other file just like imports.
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    };
  },
};

export default { meta: { name: 'architecture' }, rules: { layers } };
