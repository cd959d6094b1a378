import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

import { Linter } from 'eslint';

interface Node {
  range?: [number, number];
}

/** A declaration of a file, or a statement that runs when the file loads (a step). */
export interface Piece {
  code: string;
  /** The names that the piece declares. Steps have none. */
  names: string[];
  uses: Set<Piece>;
  /** The names that the piece uses from other files, as they are called in this file. */
  imported: string[];
}

/** The module in which something is declared, and its name there. */
export interface Place {
  id: string;
  name: string;
}

export interface File {
  path: string;
  /** The pieces of each module, by the module's id. Pieces that need each other share a module. */
  modules: Map<string, Piece[]>;
  /** The exported names, with the names inside the file. */
  exports: Map<string, string>;
  /** Where each name of the file is declared, also the imported ones. */
  places: Map<string, Place>;
  /** Files that are imported without a name: `import './a'`. */
  loads: string[];
}

/** The id of the module with a file's steps. The file's other modules are numbered. */
export const stepsOf = (path: string) => `${path}?steps`;

/**
 * Splits a compiled file into pieces. ESLint's scopes tell a name inside a function from the same name at file
 * level.
 * @param whole keeps a file with steps in one piece
 */
export function takeApart(path: string, whole: boolean): File {
  const code = readFileSync(path, 'utf8');
  const linter = new Linter();
  const [fault] = linter.verify(code, { languageOptions: { sourceType: 'module' } });
  if (fault) throw new Error(`tools/take-apart.ts can't read ${path}: ${fault.message}`);
  const { ast, scopeManager } = linter.getSourceCode();

  const pieces: Piece[] = [];
  const exports = new Map<string, string>();
  const places = new Map<string, Place>();
  const loads: string[] = [];
  /** For each character of the file, the number of its piece, from 1 on. */
  const pieceAt = new Uint16Array(code.length);
  const pieceOf = ({ range }: Node): Piece | undefined => pieces[pieceAt[range?.[0] ?? 0] - 1];
  const add = ({ range: [start, end] = [0, 0] }: Node, before = '', after = '') => {
    const text = before + code.slice(start, end) + after;
    pieces.push({ code: text, names: [], uses: new Set(), imported: [] });
    pieceAt.fill(pieces.length, start, end);
  };
  /** Steps that assign to a declared name: `a.b = …` belongs to `a`. */
  const completed = new Map<Piece, string>();
  for (const node of ast.body) {
    const text = code.slice(...(node.range ?? [0, 0]));
    if (node.type === 'ExportNamedDeclaration') {
      for (const [local, exported] of readNames(text)) exports.set(exported, local);
    } else if (node.type === 'ImportDeclaration') {
      const id = join(dirname(path), String(node.source.value));
      for (const [name, local] of readNames(text)) places.set(local, { id, name });
      if (!node.specifiers.length) loads.push(id);
    } else if (node.type === 'VariableDeclaration') {
      for (const declaration of node.declarations) add(declaration, `${node.kind} `, ';');
    } else {
      add(node);
      const [, name] = /^([\w$]+)\.[\w$.]+=[^=]/.exec(text) ?? [];
      if (name) completed.set(pieces[pieces.length - 1], name);
    }
  }
  const [scope] = scopeManager?.globalScope?.childScopes ?? [];
  for (const { name, identifiers, references } of scope.variables) {
    const owner = pieceOf(identifiers[0]);
    owner?.names.push(name);
    for (const reference of references) {
      const user = pieceOf(reference.identifier);
      if (!user || user === owner) continue;
      if (owner) user.uses.add(owner);
      else user.imported.push(name);
      // A module can't assign to another module's variables: pieces that do so must stay with the declaration.
      if (owner && (reference.isWrite() || completed.get(user) === name)) owner.uses.add(user);
    }
  }

  const groups = groupsOf(pieces);
  const steps = groups.filter((group) => group.every(({ names }) => !names.length)).flat();
  const modules = new Map<string, Piece[]>();
  if (steps.length) modules.set(stepsOf(path), whole ? pieces : inOrder(steps, pieces));
  for (const [place, group] of groups.entries()) {
    if (!modules.get(stepsOf(path))?.includes(group[0])) modules.set(`${path}?${place}`, group);
  }
  for (const [id, group] of modules) {
    for (const name of group.flatMap(({ names }) => names)) places.set(name, { id, name });
  }
  return { path, modules, exports, places, loads };
}

/** Groups pieces that need each other, in the order of the file. */
function groupsOf(pieces: Piece[]): Piece[][] {
  const seen = new Map<Piece, number>();
  const open: Piece[] = [];
  const groups: Piece[][] = [];
  /** Returns the earliest piece that this piece leads back to. */
  const visit = (piece: Piece): number => {
    const own = seen.size;
    let first = own;
    seen.set(piece, own);
    open.push(piece);
    for (const used of piece.uses) {
      if (!seen.has(used)) first = Math.min(first, visit(used));
      else if (open.includes(used)) first = Math.min(first, seen.get(used) ?? own);
    }
    if (first === own) groups.push(inOrder(open.splice(open.indexOf(piece)), pieces));
    return first;
  };
  for (const piece of pieces) if (!seen.has(piece)) visit(piece);
  return groups;
}

function inOrder(some: Piece[], all: Piece[]): Piece[] {
  return some.length > 1 ? all.filter((piece) => some.includes(piece)) : some;
}

/** The names in `{a as b,c}`, with their aliases. */
function readNames(list: string): [name: string, alias: string][] {
  const [, names = ''] = /\{([^}]*)\}/.exec(list) ?? [];
  return names
    .split(',')
    .filter(Boolean)
    .map((text) => {
      const [name, alias = name] = text.split(' as ');
      return [name, alias];
    });
}
