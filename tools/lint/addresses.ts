import type { Rule } from 'eslint';

import { routesByArea } from '../routes.ts';

/**
 * The paths of all pages, with their parameters. They are an option of the rule: when they change, ESLint
 * checks every file again.
 */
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

/**
 * Reports a path that no page has, in code and in templates. Any text that begins with "/" and a word counts as
 * a path.
 */
export const addresses: Rule.RuleModule = {
  meta: { type: 'problem', schema: [{ type: 'array', items: { type: 'string' } }] },
  create(context) {
    const pages = context.options[0] as string[];
    const check = (node: Rule.Node) => {
      const address = textOf(node)?.split(/[?#;]/, 1)[0];
      if (!address || !/^\/[a-z][\w/…-]*$/.test(address)) return;
      const pattern = patternOf(address);
      // In an array only the whole path is checked, not its first part.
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

/** A node of TypeScript's syntax tree, or of an Angular template's, which names its fields otherwise. */
interface Part {
  type?: string;
  value?: unknown;
  quasis?: { value: { cooked?: string | null } }[];
  elements?: (Part | null)[];
  expressions?: (Part | null)[];
}

/**
 * The path that a node stands for, with "…" for the parts that are known only at runtime. The parts of an array
 * are joined as the router does.
 */
function textOf(part: Part | null): string | undefined {
  const { type, value, quasis, elements, expressions = [] } = part ?? {};
  if (typeof value === 'string') return value;
  if (quasis) return quasis.map((text) => text.value.cooked).join('…');
  if (type !== 'ArrayExpression' && type !== 'LiteralArray') return undefined;
  // Objects in the array hold matrix parameters, which are no part of the path.
  const parts = (elements ?? expressions).filter(
    (one) => one?.type !== 'ObjectExpression' && one?.type !== 'LiteralMap',
  );
  const [first, ...others] = parts.map((one) => textOf(one) ?? '…');
  // An array with several paths is a list of paths, not one path.
  if (!first?.startsWith('/') || others.some((text) => text.startsWith('/'))) return undefined;
  return [first, ...others].join('/');
}

/** A path that ends with "/" is only the beginning of a path: "/produtos/" + name. */
function patternOf(address: string): RegExp {
  const words = address
    .slice(1)
    .split('/')
    .map((word) => (word.includes('…') ? word.replaceAll('…', '.*') : word && `(${word}|:\\w+)`));
  return new RegExp(`^/${words.join('/')}${address.endsWith('/') ? '' : '$'}`);
}
