/**
 * Lint rule: imports run downward only. The floors, from the ground up, are the device (1), the shared forms (2),
 * state and services (3), the UI kit (4), screens and templates (5) and the assembly (6).
 */
import path from 'node:path';

const FLOORS = [
  [/^platform\//, 1],
  [/^src\/core\//, 2],
  [/^src\/(state|services)\//, 3],
  [/^features\/[^/]+\/data\//, 3],
  [/^common\/components\//, 4],
  [/^features\//, 5],
  [/^src\/app\//, 6],
];
const floorOf = (file) => FLOORS.find(([folder]) => folder.test(file))?.[1];
const isTest = (file) => /\.(test|bench)\.tsx?$/.test(file);
/** A feature's screens, parts and templates are private to its folder; only the assembly names them. */
const featureOf = (file) => /^features\/([^/]+)\/(?!data\/)/.exec(file)?.[1];

/** Libraries with one home: everyone else goes through the module there. */
const HOMES = [
  [
    /^expo-(?!image$|status-bar$)|^@react-native-community\/|^idb-keyval|^react-native-(webview|onesignal|svg|vision-camera|nitro)|^lottie|^@noble/,
    /^platform\//,
    'platform/',
  ],
  [/^graphql-ws/, /^src\/services\//, 'src/services/'],
];

const floors = {
  create(context) {
    const from = path.relative(context.cwd, context.filename).replaceAll('\\', '/');
    const floor = floorOf(from);
    const check = (node) => {
      const source = node.source?.value;
      if (!floor || isTest(from) || typeof source !== 'string') return;
      const to = source.startsWith('@/')
        ? source.slice(2)
        : source.startsWith('.')
          ? path.posix.join(path.posix.dirname(from), source)
          : undefined;
      if (to === undefined) {
        const home = HOMES.find(([library]) => library.test(source));
        if (home && !home[1].test(from))
          context.report({ node: node.source, message: `Only ${home[2]} imports '${source}'.` });
        const isLazy = source === 'react' && node.specifiers?.some(({ imported }) => imported?.name === 'lazy');
        if (isLazy) context.report({ node, message: "Use 'lazily' of common/components/: code may not arrive." });
      } else if ((floorOf(to) ?? 0) > floor) {
        context.report({ node: node.source, message: `'${from}' stands below '${to}' and may not import it.` });
      } else if (floor === 5 && featureOf(to) && featureOf(from) && featureOf(to) !== featureOf(from)) {
        context.report({
          node: node.source,
          message: `The screens of '${featureOf(to)}' are private: move the shared part to common/components/.`,
        });
      }
    };
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    };
  },
};

export default { meta: { name: 'architecture' }, rules: { layers: floors } };
