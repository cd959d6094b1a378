import type { Rule } from 'eslint';

import { importVisitor } from './imports.ts';

/**
 * Reports imports from Ionic's root path: they double the code of the first load. Each component has a path of
 * its own.
 */
export const ionicParts: Rule.RuleModule = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    return importVisitor(({ node, source, names, typeOnly }) => {
      if (typeOnly || !/^@ionic\/(angular(\/standalone|\/lazy)?|core)$/.test(source)) return;
      const ways = names.map((name) => `${name} from '@ionic/angular/${partOf(name)}'`);
      const message = `Import Ionic's parts one by one: ${ways.join(', ') || "'@ionic/angular/…'"}.`;
      context.report({ node, message });
    });
  },
};

function partOf(name: string): string {
  if (name === 'provideIonicAngular') return 'provide';
  return name.replace(/\B[A-Z]/g, '-$&').toLowerCase();
}
