import type { Rule } from 'eslint';

import { importVisitor } from './imports.ts';

/** The root path of Ionic doubles the code of the first load; each part has a path of its own. */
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
