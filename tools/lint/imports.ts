import { dirname, join, resolve } from 'node:path';

import type { Rule } from 'eslint';

export interface Import {
  node: Rule.Node;
  source: string;
  /** The imported names. Empty if the whole module is imported. */
  names: string[];
  lazy: boolean;
  typeOnly: boolean;
}

/** Calls `found` for every import and re-export of a file. */
export function importVisitor(found: (imported: Import) => void): Rule.RuleListener {
  const visit = (node: Rule.Node, source: object | null | undefined, parts: object[] = []) => {
    if (!source || !('value' in source) || typeof source.value !== 'string') return;
    found({
      node,
      source: source.value,
      names: parts.flatMap((part) => importedName(part) ?? []),
      lazy: node.type === 'ImportExpression',
      typeOnly: isType(node) || (parts.length > 0 && parts.every(isType)),
    });
  };
  return {
    ImportDeclaration: (node) => visit(node, node.source, node.specifiers),
    ExportNamedDeclaration: (node) => visit(node, node.source, node.specifiers),
    ExportAllDeclaration: (node) => visit(node, node.source),
    ImportExpression: (node) => visit(node, node.source),
  };
}

/** The path of the imported file, maybe without `.ts`. Undefined for a package. */
export function targetOf(cwd: string, file: string, source: string): string | undefined {
  if (source.startsWith('.')) return resolve(dirname(file), source);
  // The short names (`#core/`, `#ui/`) are defined in package.json.
  return /^#(core|ui)\//.test(source) ? join(cwd, 'src', 'app', source.slice(1)) : undefined;
}

function importedName(part: object): string | undefined {
  const imported = 'imported' in part ? (part.imported as { name?: string }) : undefined;
  return imported?.name;
}

/** `importKind` and `exportKind` come from the TypeScript parser: they mark `import type`. */
function isType(node: object): boolean {
  return (
    ('importKind' in node && node.importKind === 'type') ||
    ('exportKind' in node && node.exportKind === 'type')
  );
}
