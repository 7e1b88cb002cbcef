/** The React Compiler remembers values by itself, so one that is remembered by hand says beside it what was measured. */
module.exports = {
  meta: {type: 'suggestion', schema: []},
  create: ({sourceCode, report}) => ({
    'CallExpression[callee.name=/^use(Memo|Callback)$/], CallExpression[callee.property.name=/^use(Memo|Callback)$/]'(node) {
      const {line} = node.loc.start
      const hasReason = sourceCode.getAllComments().some(({loc}) => loc.end.line === line - 1 || loc.start.line === line)
      if (!hasReason) report({node, message: 'The React Compiler does this: leave it out, or say beside it what was measured.'})
    },
  }),
}
