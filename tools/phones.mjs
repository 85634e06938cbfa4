/** Lint rule: no built-in function that browsers and Node have and the engine on phones lacks. No test runs on a phone. */
const MISSING = new Map([['toSorted', '[...list].sort()']]);

const isForPhones = (file) => /[\\/](platform|src|common|features)[\\/]/.test(file) && !/\.(web|test|gallery)\.tsx?$/.test(file);

const engine = {
  create: (context) =>
    isForPhones(context.filename)
      ? {
          MemberExpression({ property }) {
            const substitute = MISSING.get(property.name);
            if (substitute) context.report({ node: property, message: `Phones have no '${property.name}': write ${substitute}.` });
          },
        }
      : {},
};

export default { meta: { name: 'phones' }, rules: { engine } };
