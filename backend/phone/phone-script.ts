import { buildSync } from 'esbuild';

import { pluginNames } from '../../tools/phones/plugins.ts';

let script: string | undefined;

/**
 * The simulated phone as a script for the start page, to stand before the app's own. It does nothing until a
 * URL has `?phone=android` or `?phone=ios`; then the tab stays a phone until `?phone=off`.
 */
export function phoneScript(): string {
  script ??= buildSync({
    entryPoints: [`${import.meta.dirname}/page/main.ts`],
    bundle: true,
    minify: true,
    write: false,
    format: 'iife',
    target: 'es2022',
    define: {
      PLUGINS: JSON.stringify({ android: pluginNames('android'), ios: pluginNames('ios') }),
    },
  }).outputFiles[0].text.replaceAll('</script', '<\\/script');
  return `<script>${script}</script>`;
}
