import { loadAreas } from '../backend/backend.ts';
import { build } from '../tools/build.ts';
import { packageTenants } from '../tools/package.ts';
import { forgetSessions } from './sessions.ts';

/** The tests run what members get: the compiled and packaged app. */
export default async function setup(): Promise<void> {
  const { ok, output } = await build(() => console.log('Compiling the app …'));
  if (!ok) throw new Error(`The app does not compile.\n${output}`);
  packageTenants('dist/tested');
  forgetSessions();
  // Compiles the areas of the stand-in back end once for all workers: otherwise, each worker would do it for
  // itself.
  await loadAreas();
}
