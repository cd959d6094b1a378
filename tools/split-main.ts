import { readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';

import { Linter } from 'eslint';

/** A function, a class or variables of the main file, or a step that it runs. */
interface Piece {
  code: string;
  /** A step has none. */
  names: string[];
  uses: Set<Piece>;
  /** The pieces that give its names another value. */
  writers: Set<Piece>;
}

/** Names as one file exports them and another calls them. */
type Names = [exported: string, local: string][];

const laterFile = 'later.js';

/**
 * The compiler never divides a file of the framework: what a single page of the app uses of it would
 * load with the start. This moves what neither the main file itself nor the `first` ones use into a
 * file of its own, which loads with the first page that does.
 */
export function splitMain(folder: string, main: string, first: ReadonlySet<string>): void {
  const { pieces, exports } = takeApart(readFileSync(join(folder, main), 'utf8'));
  const owners = new Map(pieces.flatMap((piece) => piece.names.map((name) => [name, piece])));
  const exporters = new Map(exports.map(([exported, local]) => [exported, owners.get(local)]));
  const importers = readdirSync(folder)
    .filter((file) => file.endsWith('.js') && file !== main)
    .map((file) => readImport(resolve(folder, file), main));

  const stays = withAllUsed([
    ...pieces.filter(({ names }) => !names.length),
    ...importers.flatMap(({ path, names }) =>
      first.has(path) ? names.flatMap(([exported]) => exporters.get(exported) ?? []) : [],
    ),
  ]);
  const isThere = ([exported]: Names[number]) => stays.has(exporters.get(exported) as Piece);
  const isLater = (names: Names[number]) => !isThere(names);

  const later = pieces.filter((piece) => !stays.has(piece));
  const shared = new Set(
    later.flatMap(({ uses }) => [...uses]).filter((piece) => stays.has(piece)),
  );
  const sharedNames = [...shared].flatMap(({ names }) =>
    names.map((name): Names[number] => [`own_${name}`, name]),
  );
  writeFileSync(
    join(folder, main),
    codeOf(pieces.filter((piece) => stays.has(piece))) +
      exportList([...exports.filter(isThere), ...sharedNames]),
  );
  writeFileSync(
    join(folder, laterFile),
    importList(sharedNames, main) + codeOf(later) + exportList(exports.filter(isLater)),
  );
  for (const { path, code, statement, names } of importers) {
    if (!names.some(isLater)) continue;
    const both =
      importList(names.filter(isThere), main) + importList(names.filter(isLater), laterFile);
    writeFileSync(
      path,
      code.replace(statement, () => both),
    );
  }
}

/** The scopes tell a short name inside a function from the file's own. */
function takeApart(code: string): { pieces: Piece[]; exports: Names } {
  const linter = new Linter();
  const [fault] = linter.verify(code, { languageOptions: { sourceType: 'module' } });
  if (fault) throw new Error(`tools/split-main.ts can't read the main file: ${fault.message}`);
  const { ast, scopeManager } = linter.getSourceCode();

  const pieces: Piece[] = [];
  const exports: Names = [];
  /** The piece that stands there, counted from 1. */
  const pieceAt = new Uint16Array(code.length);
  const pieceOf = ({ range }: { range?: [number, number] }): Piece | undefined =>
    pieces[pieceAt[range?.[0] ?? 0] - 1];
  for (const node of ast.body) {
    const [start, end] = node.range ?? [0, 0];
    if (node.type === 'ExportNamedDeclaration') {
      const [, list = ''] = /\{([^}]*)\}/.exec(code.slice(start, end)) ?? [];
      exports.push(...readNames(list).map(([local, exported]): Names[number] => [exported, local]));
    } else {
      pieces.push({ code: code.slice(start, end), names: [], uses: new Set(), writers: new Set() });
      pieceAt.fill(pieces.length, start, end);
    }
  }
  const [scope] = scopeManager.globalScope?.childScopes ?? [];
  for (const { name, identifiers, references } of scope.variables) {
    const owner = pieceOf(identifiers[0]);
    owner?.names.push(name);
    for (const reference of references) {
      const user = pieceOf(reference.identifier);
      if (!owner || !user || user === owner) continue;
      user.uses.add(owner);
      if (reference.isWrite()) owner.writers.add(user);
    }
  }
  return { pieces, exports };
}

/** With those that write to them: nobody can write into another file. */
function withAllUsed(pieces: Piece[]): Set<Piece> {
  const all = new Set(pieces);
  for (const { uses, writers } of all) {
    for (const piece of [...uses, ...writers]) all.add(piece);
  }
  return all;
}

function readImport(path: string, main: string) {
  const code = readFileSync(path, 'utf8');
  const [statement = '', list = ''] =
    new RegExp(`import\\{([^}]*)\\}from"\\./${main.replace('.', '\\.')}";`).exec(code) ?? [];
  return { path, code, statement, names: readNames(list) };
}

/** `a as b,c` */
function readNames(list: string): Names {
  return list
    .split(',')
    .filter(Boolean)
    .map((names) => {
      const [name, alias = name] = names.split(' as ');
      return [name, alias];
    });
}

function importList(names: Names, file: string): string {
  const list = names.map(([exported, local]) => `${exported} as ${local}`);
  return list.length ? `import{${list}}from"./${file}";` : '';
}

function exportList(names: Names): string {
  return `export{${names.map(([exported, local]) => `${local} as ${exported}`)}};`;
}

function codeOf(pieces: Piece[]): string {
  return pieces.map(({ code }) => `${code}\n`).join('');
}
