import { readFileSync, readdirSync } from 'node:fs';
import { join, sep } from 'node:path';

import type { Rule } from 'eslint';

/** Refuses a function or class whose name another file of src/app/ exports too. */
export const names: Rule.RuleModule = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const file = context.filename;
    const app = file.slice(0, file.lastIndexOf(appFolder) + appFolder.length);
    return {
      'ExportNamedDeclaration > :matches(FunctionDeclaration, ClassDeclaration) > Identifier.id'(
        node: Rule.Node & { name: string },
      ) {
        const { name } = node;
        const other = filesOf(app)
          .get(name)
          ?.find((one) => one !== file && namesOf(one).includes(name));
        if (!other) return;
        const place = other.slice(app.length).split(sep).join('/');
        const message = `${place} exports a ${name} too. If both do the same, keep one, in core/ or ui/ when two areas need it; if not, give this one a name that tells them apart.`;
        context.report({ node, message });
      },
    };
  },
};

const appFolder = join(sep, 'src', 'app', sep);

const known = new Map<string, Map<string, string[]>>();

/** The files that export each name. All files are read once, when the first name is checked. */
function filesOf(app: string): Map<string, string[]> {
  let files = known.get(app);
  if (!files) {
    files = new Map();
    for (const path of readdirSync(app, { recursive: true, encoding: 'utf8' })) {
      if (!path.endsWith('.ts') || /\.(spec|examples)\.ts$/.test(path)) continue;
      const file = join(app, path);
      for (const name of namesOf(file)) files.set(name, [...(files.get(name) ?? []), file]);
    }
    known.set(app, files);
  }
  return files;
}

/**
 * A regular expression in place of a parser, which would take many times as long. It relies on Prettier's
 * format.
 */
const exportPattern = /^export (?:abstract )?(?:async )?(?:function\*?|class) ([\w$]+)/gm;

function namesOf(file: string): string[] {
  try {
    return [...readFileSync(file, 'utf8').matchAll(exportPattern)].map(([, name]) => name);
  } catch {
    return []; // The file was deleted after the names had been read.
  }
}
