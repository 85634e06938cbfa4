/**
 * Lint rule: nothing built in that browsers and Node have and the engine on phones lacks. `missingOnPhones.json` lists it, as
 * "Intl.ListFormat" or "Array.prototype.toSorted".
 */
import missing from './missingOnPhones.json' with { type: 'json' };

const SUBSTITUTES = new Map([['toSorted', '[...list].sort()']]);
/** Methods whose names are everyday words count only where it is plain what they are called on. */
const EVERYDAY = /^(anchor|big|blink|bold|compile|fixed|italics|link|resize|small|strike|sub|sup|transfer)$/;

const entries = missing.map((name) => name.split('.'));
const globals = new Set(entries.filter(({ length }) => length === 1).map(([name]) => name));
const statics = new Set(missing.filter((name) => name.split('.').length === 2));
/** By the method's name, what has it. */
const methods = new Map(entries.filter(({ length }) => length === 3).map(([owner, , name]) => [name, owner]));

const isForPhones = (file) =>
  /[\\/](platform|src|common|features)[\\/]/.test(file) && !/\.(web|test|gallery)\.tsx?$/.test(file);

const isText = ({ type, value }) => type === 'TemplateLiteral' || (type === 'Literal' && typeof value === 'string');
const isPlainly = (node, owner) =>
  owner === 'String' ? isText(node) : node.type === 'NewExpression' && node.callee.name === owner;

const engine = {
  create(context) {
    if (!isForPhones(context.filename)) return {};
    const report = (node, name) =>
      context.report({
        node,
        message: `Phones have no '${name}'${SUBSTITUTES.has(name) ? `: write ${SUBSTITUTES.get(name)}` : ''}.`,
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
        if (owner && (!EVERYDAY.test(name) || isPlainly(object, owner))) report(property, name);
      },
    };
  },
};

export default { meta: { name: 'phones' }, rules: { engine } };
