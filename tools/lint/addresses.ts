import type { Rule } from 'eslint';

import { routesByArea } from '../routes.ts';

/** Of all pages, with their parameters. The rule's option: when it changes, lint reads every file anew. */
export async function addressesOfPages(): Promise<string[]> {
  const routes = [...(await routesByArea()).values()].flat();
  const moved = routes.flatMap(({ path, pathMatch, redirectTo = '' }) =>
    pathMatch === 'prefix'
      ? routes
          .filter((route) => route.path.startsWith(`${redirectTo}/`))
          .map((route) => path + route.path.slice(redirectTo.length))
      : [],
  );
  return [...routes.map(({ path }) => path), ...moved].map((path) => `/${path}`);
}

/** Refuses an address that no page has, in code and in templates: a text that begins with "/" and a word. */
export const addresses: Rule.RuleModule = {
  meta: { type: 'problem', schema: [{ type: 'array', items: { type: 'string' } }] },
  create(context) {
    const pages = context.options[0] as string[];
    const check = (node: Rule.Node) => {
      const address = textOf(node)?.split(/[?#;]/, 1)[0];
      if (!address || !/^\/[a-z][\w/…-]*$/.test(address)) return;
      const pattern = patternOf(address);
      // It may be the first part of an array.
      if (textOf(node.parent) || pages.some((page) => pattern.test(page))) return;
      const message = `No page has the address ${address}. The areas' routes files name them all; an editor reads these when its ESLint starts. What is no address, such as a path of the back end, has no "/" in front.`;
      context.report({ node, message });
    };
    return {
      'Literal, TemplateLiteral, ArrayExpression': check,
      'LiteralPrimitive, TextAttribute, LiteralArray': check,
    };
  },
};

/** Of code, or of an Angular template, whose nodes have other names. */
interface Part {
  type?: string;
  value?: unknown;
  quasis?: { value: { cooked?: string | null } }[];
  elements?: (Part | null)[];
  expressions?: (Part | null)[];
}

/** With "…" for what is known only when the app runs. The parts of an array are joined as the router does. */
function textOf(part: Part | null): string | undefined {
  const { type, value, quasis, elements, expressions = [] } = part ?? {};
  if (typeof value === 'string') return value;
  if (quasis) return quasis.map((text) => text.value.cooked).join('…');
  if (type !== 'ArrayExpression' && type !== 'LiteralArray') return undefined;
  // An object holds parameters, which are no part of the path.
  const parts = (elements ?? expressions).filter(
    (one) => one?.type !== 'ObjectExpression' && one?.type !== 'LiteralMap',
  );
  const [first, ...others] = parts.map((one) => textOf(one) ?? '…');
  // A list of addresses is none itself.
  if (!first?.startsWith('/') || others.some((text) => text.startsWith('/'))) return undefined;
  return [first, ...others].join('/');
}

/** One that ends with "/" is the beginning of some. */
function patternOf(address: string): RegExp {
  const words = address
    .slice(1)
    .split('/')
    .map((word) => (word.includes('…') ? word.replaceAll('…', '.*') : word && `(${word}|:\\w+)`));
  return new RegExp(`^/${words.join('/')}${address.endsWith('/') ? '' : '$'}`);
}
