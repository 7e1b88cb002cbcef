const {dirname, join, relative, resolve, sep} = require('node:path')

const SRC = resolve(__dirname, '../../src')

/** A neighbour in the same folder is "./name", any other file of ours "@/folder/name". */
module.exports = {
  meta: {type: 'suggestion', fixable: 'code', schema: []},
  create({filename, report}) {
    const folder = dirname(filename)

    function check(source) {
      const address = source?.value
      if (typeof address !== 'string' || !/^(\.|@\/)/.test(address)) return
      const file = address.startsWith('@/') ? join(SRC, address.slice(2)) : resolve(folder, address)
      // Pictures and the tests' helpers lie outside.
      if (!file.startsWith(SRC + sep)) return
      const wanted = dirname(file) === folder ? `./${relative(folder, file)}` : `@/${relative(SRC, file).split(sep).join('/')}`
      if (address === wanted) return
      report({node: source, message: `Write "${wanted}".`, fix: fixer => fixer.replaceText(source, `'${wanted}'`)})
    }

    return {
      'ImportDeclaration, ImportExpression, ExportNamedDeclaration, ExportAllDeclaration': node => check(node.source),
      'CallExpression[callee.object.name="jest"], CallExpression[callee.name="require"]': node => check(node.arguments[0]),
    }
  },
}
