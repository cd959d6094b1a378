import { spawnSync } from 'node:child_process';
import { availableParallelism } from 'node:os';

/**
 * Keeps a worker and its browser on one processor. Their many processes do little at a time and then wake the
 * next one, which takes a virtual machine far longer from one processor to another. Each run begins at another
 * processor, since there may be several runs at once. Where the program `taskset` is missing, the processes run
 * on any processor.
 */
export function keepToOneProcessor(worker: number): void {
  const processor = (process.ppid + worker) % availableParallelism();
  spawnSync('taskset', ['--all-tasks', '--cpu-list', '--pid', `${processor}`, `${process.pid}`]);
}
