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
  /** Runs without a shell, in the project's folder. */
  command: Command;
  /** How to mend a failure, printed below the command's output. */
  hint?: string;
  /** Shows the command's output while it runs: for steps that take minutes. */
  live?: boolean;
  /** Runs with low priority, so that the other steps come first. */
  yields?: boolean;
  /** The report file of a test runner, and a function that counts its tests. */
  report?: { file: string; count: (report: string) => Count };
}

const shownLines = 60;

/** A live command is running, and its last line may be unfinished. */
let speaking = false;

/** Runs the steps in parallel. Each prints one line when it ends, and its output if it failed. */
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
  // A command can also fail outside its tests, or before the first one.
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

/** Starts a program of this project or of a package. Windows finds packages' programs only through a shell. */
export function start([program, ...args]: Command, stdio: StdioOptions): ChildProcess {
  return spawn(program, args, { stdio, shell: process.platform === 'win32' });
}

/** Keeps the first and the last lines: the cause is in the first ones, the summary in the last. */
function shorten(output: string, log: string): string {
  const lines = stripVTControlCharacters(output).trim().split('\n');
  if (lines.length <= shownLines) return lines.join('\n');
  writeFileSync(log, lines.join('\n'));
  const half = shownLines / 2;
  const left = `… ${lines.length - shownLines} more lines, all of them in ${log} …`;
  return [...lines.slice(0, half), left, ...lines.slice(-half)].join('\n');
}
