import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

import { Linter } from 'eslint';

interface Node {
  range?: [number, number];
}

/** A function, a class or a variable of a file, or a step that it runs. */
export interface Piece {
  code: string;
  /** A step has none. */
  names: string[];
  uses: Set<Piece>;
  /** What it takes from other files, by the names that it has here. */
  imported: string[];
}

/** Where something is declared, and its name there. */
export interface Place {
  id: string;
  name: string;
}

export interface File {
  path: string;
  /** Pieces that need each other, by the module that they make. */
  modules: Map<string, Piece[]>;
  /** By the name that others call it. */
  exports: Map<string, string>;
  /** Its names, those that it takes from other files too. */
  places: Map<string, Place>;
  /** The files that it loads without taking a name from them. */
  loads: string[];
}

/** Where a file's steps are; the other modules are numbered. */
export const stepsOf = (path: string) => `${path}?steps`;

/**
 * Takes a compiled file apart. The scopes tell a short name inside a function from the file's own.
 * @param whole whether a file that does more than declare stays in one piece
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
  /** The piece that stands there, counted from 1. */
  const pieceAt = new Uint16Array(code.length);
  const pieceOf = ({ range }: Node): Piece | undefined => pieces[pieceAt[range?.[0] ?? 0] - 1];
  const add = ({ range: [start, end] = [0, 0] }: Node, before = '', after = '') => {
    const text = before + code.slice(start, end) + after;
    pieces.push({ code: text, names: [], uses: new Set(), imported: [] });
    pieceAt.fill(pieces.length, start, end);
  };
  /** Names that a step completes: `a.b = …` belongs to `a`. */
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
      // Nobody can write into another module.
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

/** Pieces that need each other stay together, in the order in which they stand. */
function groupsOf(pieces: Piece[]): Piece[][] {
  const seen = new Map<Piece, number>();
  const open: Piece[] = [];
  const groups: Piece[][] = [];
  /** Gives the earliest piece that this one leads back to. */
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

/** `{a as b,c}` */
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
