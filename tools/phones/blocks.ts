import { copyFileSync, existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';

/** Changes a file of the generated project. If the change makes no difference, the file isn't written. */
export function edit(file: string, change: (text: string) => string): void {
  const before = readFileSync(file, 'utf8');
  const after = change(before);
  if (after !== before) writeFileSync(file, after);
}

/** Replaces the first match. Throws if there is none: then the generated project has a new form. */
export function replace(text: string, pattern: RegExp, value: string): string {
  if (text.search(pattern) < 0) throw new Error(`The generated project has no ${pattern}.`);
  return text.replace(pattern, () => value);
}

/**
 * Inserts lines before a given place in a generated file. Two comments mark them, by which the next run finds
 * and replaces them.
 */
export function block(
  text: string,
  before: string,
  name: string,
  lines: string[],
  [open, close] = ['<!-- ', ' -->'],
): string {
  const [begin, end] = [`${open}${name}${close}`, `${open}End: ${name}${close}`];
  const from = text.indexOf(begin);
  const to = text.indexOf(end);
  const rest =
    from < 0
      ? text
      : text.slice(0, text.lastIndexOf('\n', from) + 1) +
        text.slice(to + end.length).replace(/^\n+/, '');
  const at = rest.indexOf(before);
  if (at < 0) throw new Error(`The generated project has no "${before}".`);
  const indent = /[ \t]*$/.exec(rest.slice(0, at))?.[0] ?? '';
  const deeper = before.startsWith('</') ? '    ' : '';
  const written = [begin, ...lines, end].map((line) => line && indent + deeper + line).join('\n');
  return `${rest.slice(0, at - indent.length)}${written}\n\n${rest.slice(at - indent.length)}`;
}

/**
 * Copies a file of the Firebase project into the phone's project. If there is none, deletes the copy of an
 * earlier package.
 */
export function lay(file: string, folder: string): boolean {
  const copy = join(folder, basename(file));
  const there = existsSync(file);
  if (there) copyFileSync(file, copy);
  else rmSync(copy, { force: true });
  return there;
}
