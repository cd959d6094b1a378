import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

import { Linter, type SourceCode } from 'eslint';
import type { Plugin } from 'rolldown';

type Node = Pick<SourceCode['ast'], 'range'>;

const exportsMark = '?exports';
const stepsMark = '?steps';

/** A function, a class or a variable of a file, or a step that it runs. */
interface Piece {
  code: string;
  /** A step has none. */
  names: string[];
  uses: Set<Piece>;
  /** What it takes from other files, by the names that it has here. */
  imported: string[];
}

/** Where something is declared, and its name there. */
interface Place {
  id: string;
  name: string;
}

interface File {
  path: string;
  /** Pieces that need each other, by the module that they make. */
  groups: Map<string, Piece[]>;
  /** Whether it does more than declare. */
  hasSteps: boolean;
  /** By the name that others call it. */
  exports: Map<string, string>;
  /** Its names, those that it takes from other files too. */
  places: Map<string, Place>;
  /** The files that it loads without taking a name from them. */
  loads: string[];
}

interface Module {
  code: string;
  needs: Set<string>;
}

/**
 * The compiler never divides a file: what a single page of the app uses of the framework would load
 * with the start. This makes a module of each piece of a file, for the bundler to put it where it is
 * used.
 */
export class DividedFiles {
  private readonly main: string;
  private readonly files: Map<string, File>;
  private readonly modules = new Map<string, Module>();

  constructor(main: string, paths: Iterable<string>) {
    this.main = main;
    this.files = new Map([main, ...paths].map((path) => [path, takeApart(path, path !== main)]));
    for (const file of this.files.values()) {
      for (const [id, group] of file.groups) this.modules.set(id, this.moduleOf(file, id, group));
      this.modules.set(`${file.path}${exportsMark}`, this.exportsOf(file));
    }
  }

  /** The modules that come with what these files export. */
  neededBy(paths: Iterable<string>): Set<string> {
    const needed = new Set([...paths].map((path) => `${path}${exportsMark}`));
    for (const id of needed) {
      for (const other of this.modules.get(id)?.needs ?? []) needed.add(other);
    }
    return needed;
  }

  readonly plugin: Plugin = {
    name: 'divided files',
    resolveId: (source, importer) => {
      if (!importer) return `${this.main}${stepsMark}`;
      if (this.modules.has(source)) return source;
      const path = join(dirname(importer), source);
      return this.files.has(path) ? `${path}${exportsMark}` : path;
    },
    load: (id) => {
      const module = this.modules.get(id);
      return module && { code: module.code, moduleSideEffects: id.endsWith(stepsMark) };
    },
  };

  private moduleOf(file: File, id: string, group: Piece[]): Module {
    const places = new Map<string, Place>();
    for (const { uses, imported } of group) {
      for (const name of imported) places.set(name, this.placeOf(file, name));
      for (const { names } of uses) {
        for (const name of names) places.set(name, this.placeOf(file, name));
      }
    }
    const lists = new Map<string, string[]>(
      file.loads.filter((path) => this.files.get(path)?.hasSteps).map((path) => [`${path}${stepsMark}`, []]),
    );
    for (const [name, place] of places) {
      if (place.id === id) continue;
      lists.set(place.id, [...(lists.get(place.id) ?? []), `${place.name} as ${name}`]);
    }
    const imports = [...lists].map(([from, names]) => `import{${names}}from"${from}";`);
    const own = group.flatMap(({ names }) => names);
    return {
      code: `${imports.join('')}${group.map(({ code }) => `${code}\n`).join('')}export{${own}};`,
      needs: new Set(lists.keys()),
    };
  }

  private exportsOf(file: File): Module {
    const places = [...file.exports].map(([exported, local]): [string, Place] => [
      exported,
      this.placeOf(file, local),
    ]);
    return {
      code: places.map(([as, { id, name }]) => `export{${name} as ${as}}from"${id}";`).join(''),
      needs: new Set(places.map(([, { id }]) => id)),
    };
  }

  /** Where a name of this file is declared, however many files hand it on. */
  private placeOf(file: File, name: string): Place {
    const place = file.places.get(name);
    if (!place) throw new Error(`tools/divide-files.ts can't find ${name} in ${file.path}.`);
    const other = this.files.get(place.id);
    return other ? this.placeOf(other, other.exports.get(place.name) ?? '') : place;
  }
}

/** The scopes tell a short name inside a function from the file's own. */
function takeApart(path: string, keepsSteps: boolean): File {
  const code = readFileSync(path, 'utf8');
  const linter = new Linter();
  const [fault] = linter.verify(code, { languageOptions: { sourceType: 'module' } });
  if (fault) throw new Error(`tools/divide-files.ts can't read ${path}: ${fault.message}`);
  const { ast, scopeManager } = linter.getSourceCode();

  const pieces: Piece[] = [];
  const exports = new Map<string, string>();
  const places = new Map<string, Place>();
  const loads: string[] = [];
  /** The piece that stands there, counted from 1. */
  const pieceAt = new Uint16Array(code.length);
  const pieceOf = ({ range }: { range?: [number, number] }): Piece | undefined =>
    pieces[pieceAt[range?.[0] ?? 0] - 1];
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
  if (steps.length && keepsSteps) modules.set(`${path}${stepsMark}`, pieces);
  else {
    if (steps.length) modules.set(`${path}${stepsMark}`, inOrder(steps, pieces));
    for (const [place, group] of groups.entries()) {
      if (group.some(({ names }) => names.length)) modules.set(`${path}?${place}`, group);
    }
  }
  for (const [id, group] of modules) {
    for (const name of group.flatMap(({ names }) => names)) places.set(name, { id, name });
  }
  return { path, groups: modules, hasSteps: steps.length > 0, exports, places, loads };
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
