import { type ChildProcess, type StdioOptions, spawn } from 'node:child_process';
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { constants, setPriority } from 'node:os';
import { stripVTControlCharacters, styleText } from 'node:util';

type Command = [program: string, ...args: string[]];

export interface Count {
  passed: number;
  failed: number;
}

export interface Step {
  name: string;
  /** Run without a shell, from the project's folder. */
  command: Command;
  /** The way out, shown under what the command said. */
  hint?: string;
  /** For what takes minutes: the command speaks for itself while it runs. */
  live?: boolean;
  /** Leaves the processors to the other steps whenever they want them. */
  yields?: boolean;
  /** A report of single tests that the command leaves, with the function that counts them. */
  report?: { file: string; count: (report: string) => Count };
}

const shownLines = 60;

/** While a command speaks for itself, its line may be half full. */
let speaking = false;

/** Runs the steps side by side. Each says one line when it ends, and the whole story if it failed. */
export async function runSteps(steps: Step[]): Promise<Count> {
  mkdirSync('.cache', { recursive: true });
  const counts = await Promise.all(steps.map(runStep));
  return counts.reduce(add, { passed: 0, failed: 0 });
}

export function add(one: Count, other: Count): Count {
  return { passed: one.passed + other.passed, failed: one.failed + other.failed };
}

export async function runStep(step: Step): Promise<Count> {
  const { name, command, hint, live, report } = step;
  const start = Date.now();
  if (report) rmSync(report.file, { force: true });
  if (live) speaking = true;
  const { code, output } = await run(command, step);
  if (live) speaking = false;
  if (speaking) console.log();
  const count = (report && counted(report)) ?? { passed: code === 0 ? 1 : 0, failed: 0 };
  // A command can fail beside its tests, or before the first of them.
  if (code !== 0 && count.failed === 0) count.failed = 1;

  const tests = report && count.passed + count.failed > 0 ? `, ${count.passed} passed` : '';
  const seconds = `${((Date.now() - start) / 1000).toFixed(1)} s`;
  if (code === 0) {
    console.log(`${styleText('green', '✓')} ${name} (${seconds}${tests})`);
  } else {
    console.log(`${styleText('red', `✗ ${name}`)} (${seconds})`);
    if (!live) console.log(shorten(output, `.cache/${name.replaceAll(' ', '-')}.log`));
    if (hint) console.log(styleText('yellow', hint));
  }
  return count;
}

function counted({ file, count }: NonNullable<Step['report']>): Count | undefined {
  try {
    return count(readFileSync(file, 'utf8'));
  } catch {
    return undefined;
  }
}

export async function run(
  command: Command,
  { live, yields }: Pick<Step, 'live' | 'yields'> = {},
): Promise<{ code: number; output: string }> {
  const child = start(command, live ? 'inherit' : ['ignore', 'pipe', 'pipe']);
  if (yields && child.pid) setPriority(child.pid, constants.priority.PRIORITY_BELOW_NORMAL);
  const parts: Buffer[] = [];
  for (const stream of [child.stdout, child.stderr]) {
    stream?.on('data', (part: Buffer) => parts.push(part));
  }
  return new Promise((resolve) => {
    child.on('error', (error) => resolve({ code: 1, output: error.message }));
    child.on('close', (code) =>
      resolve({ code: code ?? 1, output: Buffer.concat(parts).toString('utf8') }),
    );
  });
}

/** Starts a program of ours or of a package; Windows finds the latter only through its shell. */
export function start([program, ...args]: Command, stdio: StdioOptions): ChildProcess {
  return spawn(program, args, { stdio, shell: process.platform === 'win32' });
}

/** The first lines tell the cause and the last ones the sum. */
function shorten(output: string, log: string): string {
  const lines = stripVTControlCharacters(output).trim().split('\n');
  if (lines.length <= shownLines) return lines.join('\n');
  writeFileSync(log, lines.join('\n'));
  const half = shownLines / 2;
  const left = `… ${lines.length - shownLines} more lines, all of them in ${log} …`;
  return [...lines.slice(0, half), left, ...lines.slice(-half)].join('\n');
}
