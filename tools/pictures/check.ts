/**
 * Fails if the code names a picture under assets/ that doesn't exist. It also follows names that are put
 * together from the tenant, its look, or other constants of the same file.
 */
import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import ts from 'typescript';

import type { Ambiente } from '#core/config/ambiente';
import { tenants } from '../../tenants/tenants.ts';
import { Texts, anything } from './texts.ts';

/** A place in the file that names a picture, and the paths that it can mean in one tenant's app. */
interface Named {
  at: number;
  names: string[];
}

const symbolPipe = /'([\w-]+)'\s*\|\s*illustrationSymbol(?:\s*:\s*'(\w+)')?(?:\s*:\s*'(\w+)')?/g;
const sizes: Record<string, string> = { lg: 'large', md: 'medium', sm: 'small' };

/** The path that the pipe `illustrationSymbol` returns. */
function symbol({ theme }: Ambiente, name: string, size = 'md', look = ''): string {
  const folder = look || (theme === 'dezeviz' ? theme : 'root');
  return `assets/svgs/illustration-symbols/${folder}/${name}-${sizes[size] ?? anything}.svg`;
}

export function missingPictures(project = '.'): string[] {
  const there = new Set(
    globSync('assets{,/**/*}', { cwd: join(project, 'src') }).map((file) =>
      file.replaceAll('\\', '/'),
    ),
  );
  const files = globSync('{src/**/*.{ts,html,css,scss},backend/**/*.ts}', {
    cwd: project,
    exclude: (file) => file.endsWith('.spec.ts'),
  });
  const faults = files.sort().flatMap((file) => {
    const text = readFileSync(join(project, file), 'utf8');
    if (!/assets\/|illustrationSymbol/i.test(text)) return [];
    return Object.values(tenants).flatMap((tenant) =>
      namedIn(file, text, tenant).flatMap(({ at, names }) => {
        const line = text.slice(0, at).split('\n').length;
        return names
          .map((name) => name.replace(/^(\.{0,2}\/)*(?=assets\/)/, '').replace(/[?#].*/, ''))
          .filter((name) => name.startsWith('assets/') && !isThere(name, there, tenant))
          .map((name) => `${file}:${line} names ${name}, which isn't there.`);
      }),
    );
  });
  return [...new Set(faults)];
}

function isThere(name: string, there: Set<string>, { assetImgUri }: Ambiente): boolean {
  if (name.includes(anything)) {
    const parts = name.split(anything).map((part) => part.replaceAll(/[.()[\]+?^$|\\]/g, '\\$&'));
    const fits = new RegExp(`^${parts.join('.*')}$`);
    return [...there].some((file) => fits.test(file));
  }
  if (there.has(name.replace(/\/$/, ''))) return true;
  // If the tenant has no such folder, the page is for other tenants.
  const own = `assets/img/${assetImgUri}/`;
  const folder = name.slice(0, name.lastIndexOf('/'));
  if (!folder.startsWith(own) || there.has(folder)) return false;
  const rest = name.slice(own.length);
  return Object.values(tenants).some((one) => there.has(`assets/img/${one.assetImgUri}/${rest}`));
}

function namedIn(file: string, text: string, tenant: Ambiente): Named[] {
  if (file.endsWith('.ts')) return inCode(text, tenant);
  return file.endsWith('.html') ? inTemplate(text, tenant) : inStyles(text);
}

function inCode(text: string, tenant: Ambiente): Named[] {
  const source = ts.createSourceFile('x.ts', text, ts.ScriptTarget.Latest, true);
  const texts = new Texts(source, tenant);
  const found: Named[] = [];
  ts.forEachChild(source, function look(node) {
    const at = node.getStart();
    const isText = ts.isStringLiteralLike(node) || ts.isTemplateExpression(node);
    if (isText && node.getText().includes('<')) {
      found.push(...inTemplate(node.getText(), tenant).map((one) => ({ ...one, at: at + one.at })));
    } else if (isText || isSum(node)) {
      found.push({ at, names: texts.of(node) });
    } else if (isSymbolPipe(node)) {
      const [names, [size], [ofLook]] = [0, 1, 2].map((at) =>
        node.arguments[at] ? texts.of(node.arguments[at]) : [undefined],
      );
      found.push({ at, names: names.map((name = '') => symbol(tenant, name, size, ofLook)) });
    } else {
      ts.forEachChild(node, look);
    }
  });
  return found;
}

const isSum = (node: ts.Node) =>
  ts.isBinaryExpression(node) && node.operatorToken.kind === ts.SyntaxKind.PlusToken;

const isSymbolPipe = (node: ts.Node): node is ts.CallExpression =>
  ts.isCallExpression(node) && /symbol\w*(\(\))?\.transform$/i.test(node.expression.getText());

/** Plain attributes contain a path. Bound attributes and {{ }} contain code. */
function inTemplate(text: string, tenant: Ambiente): Named[] {
  const plain = [...text.matchAll(/\s[\w-]+="([^"{]*assets\/[^"{]*)"/g)];
  const bound = [...text.matchAll(/[\])]="([^"]*assets\/[^"]*)"|\{\{(.*?assets\/.*?)\}\}/gs)];
  const symbols = [...text.matchAll(symbolPipe)];
  return [
    ...plain.map(({ index, 1: name }) => ({ at: index + 1, names: [name] })),
    ...bound.flatMap(({ index, 1: value, 2: shown }) =>
      inCode(`(${value ?? shown})`, tenant).map(({ names }) => ({ at: index, names })),
    ),
    ...symbols.map(({ index, 1: name, 2: size, 3: look }) => ({
      at: index,
      names: [symbol(tenant, name, size, look)],
    })),
  ];
}

/** In a loop "#{$line}" stands for each word of the loop's list. */
function inStyles(text: string): Named[] {
  return [...text.matchAll(/url\(['"]?(.*?assets\/.*?)['"]?\)/g)].map(({ index, 1: name }) => {
    const [whole, variable] = /#\{(\$[\w-]+)\}/.exec(name) ?? [];
    if (!whole) return { at: index, names: [name] };
    const words = new RegExp(`@each \\${variable} in ([^{]+)`).exec(text)?.[1].split(',');
    return {
      at: index,
      names: (words ?? [anything]).map((word) => name.replace(whole, word.trim())),
    };
  });
}

if (import.meta.main) {
  const faults = missingPictures();
  console.log(faults.join('\n'));
  process.exitCode = faults.length > 0 ? 1 : 0;
}
