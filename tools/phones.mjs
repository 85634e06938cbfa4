/** Lint rule: forbids functions that browsers have but Hermes, the JavaScript engine of the phones, lacks. */
import missing from './missingOnPhones.json' with { type: 'json' };

const SUBSTITUTES = new Map([['toSorted', '[...list].sort()']]);
/** Method names that other objects have too. Reported only if the object is clearly a string or a built-in type. */
const AMBIGUOUS_NAMES = /^(anchor|big|blink|bold|compile|fixed|italics|link|resize|small|strike|sub|sup|transfer)$/;

const entries = missing.map((name) => name.split('.'));
const globals = new Set(entries.filter(({ length }) => length === 1).map(([name]) => name));
const statics = new Set(missing.filter((name) => name.split('.').length === 2));
/** The methods that Hermes lacks, each with its built-in type, e.g. "toSorted" with "Array". */
const methods = new Map(entries.filter(({ length }) => length === 3).map(([owner, , name]) => [name, owner]));

const isNativeSource = (file) =>
  /[\\/](platform|src|common|features)[\\/]/.test(file) && !/\.(web|test|gallery)\.tsx?$/.test(file);

const isText = ({ type, value }) => type === 'TemplateLiteral' || (type === 'Literal' && typeof value === 'string');
const isClearlyOfType = (node, owner) =>
  owner === 'String' ? isText(node) : node.type === 'NewExpression' && node.callee.name === owner;

const engine = {
  create(context) {
    if (!isNativeSource(context.filename)) return {};
    const report = (node, name) =>
      context.report({
        node,
        message: `Hermes does not support '${name}'${SUBSTITUTES.has(name) ? `: use ${SUBSTITUTES.get(name)}` : ''}.`,
      });
    const checkGlobal = (node) => node.type === 'Identifier' && globals.has(node.name) && report(node, node.name);
    return {
      NewExpression: ({ callee }) => checkGlobal(callee),
      MemberExpression({ object, property }) {
        checkGlobal(object);
        const name = property.name;
        if (object.type === 'Identifier' && statics.has(`${object.name}.${name}`))
          return report(property, `${object.name}.${name}`);
        const owner = methods.get(name);
        if (owner && (!AMBIGUOUS_NAMES.test(name) || isClearlyOfType(object, owner))) report(property, name);
      },
    };
  },
};

export default { meta: { name: 'phones' }, rules: { engine } };
