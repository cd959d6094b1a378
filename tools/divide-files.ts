import { dirname, join } from 'node:path';

import type { Plugin } from 'rolldown';

import { type File, type Piece, type Place, stepsOf, takeApart } from './take-apart.ts';

interface Module {
  code: string;
  needs: Iterable<string>;
  /** The module runs code when it loads: the bundler must keep it even if none of its names is used. */
  hasSteps: boolean;
}

/** The module that re-exports everything that a file exports. */
const exportsOf = (path: string) => `${path}?exports`;

/**
 * Splits files of the framework into modules, one for each piece of code. Otherwise the bundler keeps each file
 * whole, and code that a single page needs loads with the start. The log-in loads a tenth less and opens a
 * tenth sooner.
 *
 * This reads compiled code, whose form may change with a new compiler. The build then fails and names the file.
 * If that isn't easy to fix, let `joinFiles` group whole files: remove the plugin, and let `needed` return what
 * `withImports` returns. Then delete this file and take-apart.ts.
 */
export class DividedFiles {
  private readonly main: string;
  private readonly files: Map<string, File>;
  private readonly modules = new Map<string, Module>();

  /** @param paths must include all files that these files import */
  constructor(main: string, paths: Iterable<string>) {
    this.main = main;
    this.files = new Map([main, ...paths].map((path) => [path, takeApart(path, path !== main)]));
    for (const file of this.files.values()) {
      for (const [id, pieces] of file.modules)
        this.modules.set(id, this.moduleOf(file, id, pieces));
      this.modules.set(exportsOf(file.path), this.wholeOf(file));
    }
  }

  /** The modules that load with the exports of these files. */
  neededBy(paths: string[]): Set<string> {
    const needed = new Set(paths.map(exportsOf));
    for (const id of needed) {
      for (const other of this.modules.get(id)?.needs ?? []) needed.add(other);
    }
    return needed;
  }

  readonly plugin: Plugin = {
    name: 'divided files',
    resolveId: (source, importer) => {
      if (!importer) return stepsOf(this.main);
      if (this.modules.has(source)) return source;
      const path = join(dirname(importer), source);
      return this.files.has(path) ? exportsOf(path) : path;
    },
    load: (id) => {
      const module = this.modules.get(id);
      return module && { code: module.code, moduleSideEffects: module.hasSteps };
    },
  };

  private moduleOf(file: File, id: string, pieces: Piece[]): Module {
    const names = new Set(
      pieces.flatMap(({ imported, uses }) => [
        ...imported,
        ...[...uses].flatMap((piece) => piece.names),
      ]),
    );
    const imports = new Map(this.stepsThatRunBefore(file).map((step) => [step, '']));
    for (const name of names) {
      const place = this.placeOf(file, name);
      if (place.id === id) continue;
      imports.set(place.id, `${imports.get(place.id) ?? ''}${place.name} as ${name},`);
    }
    return {
      code: [
        ...[...imports].map(([from, list]) => `import{${list}}from"${from}";`),
        ...pieces.map(({ code }) => code),
        `export{${pieces.flatMap((piece) => piece.names)}};`,
      ].join('\n'),
      needs: imports.keys(),
      hasSteps: id === stepsOf(file.path),
    };
  }

  private wholeOf(file: File): Module {
    const steps = file.path === this.main ? [] : this.stepsThatRunBefore(file);
    if (file.path !== this.main && file.modules.has(stepsOf(file.path))) {
      steps.push(stepsOf(file.path));
    }
    const places = [...file.exports].map(([as, name]) => ({ as, ...this.placeOf(file, name) }));
    return {
      code: [
        ...steps.map((step) => `import"${step}";`),
        ...places.map(({ as, id, name }) => `export{${name} as ${as}}from"${id}";`),
      ].join('\n'),
      needs: new Set([...steps, ...places.map(({ id }) => id)]),
      hasSteps: steps.length > 0,
    };
  }

  private stepsThatRunBefore({ loads }: File): string[] {
    return loads
      .filter((path) => path !== this.main && this.files.get(path)?.modules.has(stepsOf(path)))
      .map(stepsOf);
  }

  /** Where a name of this file is declared, even if several files re-export it. */
  private placeOf(file: File, name: string): Place {
    const place = file.places.get(name);
    if (!place) throw new Error(`tools/divide-files.ts can't find ${name} in ${file.path}.`);
    const other = this.files.get(place.id);
    return other ? this.placeOf(other, other.exports.get(place.name) ?? '') : place;
  }
}
