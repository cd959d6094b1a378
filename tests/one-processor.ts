import { spawnSync } from 'node:child_process';
import { availableParallelism } from 'node:os';

/**
 * Keeps a worker and its browser on one processor. Their many processes do little at a time and then
 * wake the next one, which takes a virtual machine far longer from one processor to another. Each run
 * begins at another processor, since there may be several at once. Where there is no such program, they go
 * where they like.
 */
export function keepToOneProcessor(worker: number): void {
  const processor = (process.ppid + worker) % availableParallelism();
  spawnSync('taskset', ['--all-tasks', '--cpu-list', '--pid', `${processor}`, `${process.pid}`]);
}
