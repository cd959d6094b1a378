/*
 * Evaluates expressions on the syntax tree alone, without running the code or asking a type
 * checker. The constructor first records the declarations and calls of the file; after that, `of`
 * and `read` call each other down the tree and collect every text they find. `holds` decides
 * conditions, so that branches closed to the tenant drop out. Whatever can't be resolved becomes
 * `anything`, which can also end up as a part of a longer text.
 */
import ts from 'typescript';

import type { Ambiente } from '#core/config/ambiente';

/** Stands for a part of the text that is known only at runtime. */
export const anything = '*';

/**
 * Finds the texts that an expression can have in a tenant's app. Names are replaced by their values in the same
 * file, and conditions on the tenant are decided. So `assets/img/star-${cor}.svg` gives one path, or two if the
 * member decides.
 */
export class Texts {
  /**
   * Declarations by name, in the order of the walk. `scope` is the block, function, class or file
   * around them.
   */
  private readonly declared = new Map<string, { scope: ts.Node; value: ts.Node }[]>();
  /**
   * Calls by the last word of what is called: `this.path(x)` is under `path`.
   */
  private readonly calls = new Map<string, ts.CallExpression[]>();
  private readonly tenant: Ambiente;
  private depth = 0;

  /**
   * The file needs parent links, as `setParentNodes` gives them: `getText()` and `given` climb
   * from a node to its parents.
   */
  constructor(file: ts.SourceFile, tenant: Ambiente) {
    this.tenant = tenant;
    this.collect(file, file);
  }

  /**
   * Never returns an empty list, so callers may read the first text. The depth limit ends circles,
   * such as a function that calls itself. A list of 200 texts or more counts as unknown: three
   * parts with 6 texts each would already give 216.
   */
  of(node: ts.Node | undefined): string[] {
    if (!node || this.depth > 12) return [anything];
    this.depth++;
    const texts = [...new Set(this.read(node))];
    this.depth--;
    return texts.length > 0 && texts.length < 200 ? texts : [anything];
  }

  private read(node: ts.Node): string[] {
    if (ts.isStringLiteralLike(node) || ts.isNumericLiteral(node)) return [node.text];
    if (ts.isTemplateExpression(node)) {
      // With `blue` and `red` for `cor`, `star-${cor}.svg` starts as `star-`, and the span adds
      // `blue.svg` and `red.svg`, which gives two texts.
      return node.templateSpans.reduce(
        (texts, span) => join(texts, join(this.of(span.expression), [span.literal.text])),
        [node.head.text],
      );
    }
    if (ts.isConditionalExpression(node)) {
      // An undecided condition keeps both branches.
      const holds = this.holds(node.condition);
      const yes = holds === false ? [] : this.of(node.whenTrue);
      return holds === true ? yes : [...yes, ...this.of(node.whenFalse)];
    }
    if (ts.isBinaryExpression(node)) return this.readPair(node);
    if (ts.isCallExpression(node)) return this.of(this.called(node));
    // Must come before the general case for functions, because a body without braces has no return
    // statement to find.
    if (ts.isArrowFunction(node) && !ts.isBlock(node.body)) return this.of(node.body);
    if (ts.isFunctionLike(node)) return returns(node).flatMap((value) => this.of(value));
    // The key isn't looked at, so `{ a: 'x', b: 'y' }[kind]` gives both x and y. Spreads, methods
    // and shorthand properties count as unknown.
    if (ts.isObjectLiteralExpression(node)) {
      return node.properties.flatMap((one) =>
        ts.isPropertyAssignment(one) ? this.of(one.initializer) : [anything],
      );
    }
    if (ts.isArrayLiteralExpression(node)) return node.elements.flatMap((one) => this.of(one));
    if (ts.isElementAccessExpression(node)) return this.of(node.expression);
    if (ts.isPropertyAccessExpression(node)) return this.readProperty(node);
    if (ts.isIdentifier(node)) return this.named(node.text, node);
    if (ts.isParameter(node)) return this.given(node);
    if (ts.isLiteralTypeNode(node)) return this.of(node.literal);
    if (ts.isUnionTypeNode(node)) return node.types.flatMap((one) => this.of(one));
    // Unwraps parentheses, `as` and `!`, whose inner node is called `expression`.
    return 'expression' in node ? this.of(node.expression as ts.Node) : [anything];
  }

  private readPair({ left, operatorToken, right }: ts.BinaryExpression): string[] {
    switch (operatorToken.kind) {
      case ts.SyntaxKind.PlusToken:
        return join(this.of(left), this.of(right));
      case ts.SyntaxKind.BarBarToken:
      case ts.SyntaxKind.QuestionQuestionToken: {
        const texts = this.of(left);
        // Leave out the empty text of `unknown || ''`: it names no picture.
        const others = this.of(right).filter((text) => text || !texts.includes(anything));
        return [...texts, ...others];
      }
      // Only the right side can name a picture; the falsy value of the left isn't listed.
      case ts.SyntaxKind.AmpersandAmpersandToken:
        return this.of(right);
      default:
        return [anything];
    }
  }

  private readProperty(node: ts.PropertyAccessExpression): string[] {
    const name = node.name.text;
    // Matches `env.x` and `this.env.x`, and reads x from the tenant's settings. In `env.a.b` the
    // object is `env.a`, which doesn't match, so the result is unknown.
    if (/\benv(ironment)?$/.test(node.expression.getText())) {
      return [String(this.tenant[name as keyof Ambiente] ?? '')];
    }
    if (node.expression.kind === ts.SyntaxKind.ThisKeyword) return this.named(name, node);
    return [anything];
  }

  /** The value of a name in the nearest scope. */
  private named(name: string, from: ts.Node): string[] {
    // Of the scopes around the use, the last one recorded counts. If a function declares its own
    // `cor` after one at the top of the file, a use inside it gets the inner value.
    const inReach = (this.declared.get(name) ?? []).filter(
      ({ scope }) => scope.pos <= from.pos && scope.end >= from.end,
    );
    return this.of(inReach.at(-1)?.value);
  }

  /** The values of a parameter: the arguments of all calls in this file, or the texts that its type allows. */
  private given(parameter: ts.ParameterDeclaration): string[] {
    if (parameter.type && ts.isUnionTypeNode(parameter.type)) return this.of(parameter.type);
    const owner = parameter.parent;
    // An arrow function has no name of its own, so the variable or property that holds it gives
    // the name.
    const name = (owner.name ?? (owner.parent as Partial<ts.VariableDeclaration>).name)?.getText();
    const place = owner.parameters.indexOf(parameter);
    const calls = this.calls.get(name ?? '') ?? [];
    // A call without this argument uses the default. For `path(cor = 'blue')`, the calls `path()`
    // and `path('red')` give blue and red. Without calls in the file the parameter is unknown,
    // even if it has a default.
    const values = calls.map((call) => call.arguments[place] ?? parameter.initializer);
    return values.length > 0 ? values.flatMap((value) => this.of(value)) : [anything];
  }

  /**
   * `computed`, `signal`, `input` and `model` hold the value in their argument. Other functions are looked up
   * by name.
   */
  private called(call: ts.CallExpression): ts.Node | undefined {
    // For `this.cor()` with `cor = signal('blue')`, the first pass returns `this.cor`; its value
    // is the `signal` call, whose argument gives blue. `input.required()` doesn't match and stays
    // unknown.
    const name = call.expression.getText();
    return /^(computed|signal|input|model)$/.test(name) ? call.arguments[0] : call.expression;
  }

  /**
   * Three answers: true, false, or undefined if the tenant alone doesn't decide.
   */
  private holds(node: ts.Node): boolean | undefined {
    if (ts.isParenthesizedExpression(node)) return this.holds(node.expression);
    if (ts.isPrefixUnaryExpression(node)) {
      const holds = this.holds(node.operand);
      return holds === undefined ? undefined : !holds;
    }
    if (ts.isIdentifier(node) || ts.isPropertyAccessExpression(node)) {
      const name = ts.isIdentifier(node) ? node.text : node.name.text;
      // Scopes are ignored here, so a name counts only if the file declares it once.
      const [value, ...others] = this.declared.get(name) ?? [];
      return value && others.length === 0 ? this.holds(value.value) : undefined;
    }
    if (ts.isCallExpression(node)) return kinds[node.expression.getText()]?.(this.tenant.tenant);
    if (!ts.isBinaryExpression(node)) return undefined;
    const { left, right, operatorToken } = node;
    switch (operatorToken.kind) {
      case ts.SyntaxKind.AmpersandAmpersandToken: {
        // One false side settles it, even if the other is undecided. `||` below does the same with
        // true.
        const both = [this.holds(left), this.holds(right)];
        return both.includes(false) ? false : both.includes(undefined) ? undefined : true;
      }
      case ts.SyntaxKind.BarBarToken: {
        const both = [this.holds(left), this.holds(right)];
        return both.includes(true) ? true : both.includes(undefined) ? undefined : false;
      }
      case ts.SyntaxKind.EqualsEqualsEqualsToken:
      case ts.SyntaxKind.ExclamationEqualsEqualsToken: {
        const [one, other] = [this.of(left), this.of(right)];
        // Only one known text on each side can be compared.
        if (one.length > 1 || other.length > 1 || [...one, ...other].includes(anything)) {
          return undefined;
        }
        const equal = operatorToken.kind === ts.SyntaxKind.EqualsEqualsEqualsToken;
        // For `!==`, `equal` is false, so different texts give true.
        return (one[0] === other[0]) === equal;
      }
      default:
        return undefined;
    }
  }

  private collect(node: ts.Node, scope: ts.Node): void {
    const named = node as ts.Node & { name?: ts.Node; initializer?: ts.Node };
    const value = ts.isParameter(node) || ts.isFunctionLike(node) ? node : named.initializer;
    // Keys of object literals are left out, because they aren't names that code can refer to by
    // themselves.
    if (named.name && value && !ts.isPropertyAssignment(node)) {
      const name = named.name.getText();
      this.declared.set(name, [...(this.declared.get(name) ?? []), { scope, value }]);
    }
    if (ts.isCallExpression(node)) {
      const name = /\w+$/.exec(node.expression.getText())?.[0] ?? '';
      this.calls.set(name, [...(this.calls.get(name) ?? []), node]);
    }
    // A function's own name was recorded above in the outer scope; its parameters and body belong
    // to the function.
    const inner = ts.isBlock(node) || ts.isFunctionLike(node) || ts.isClassLike(node);
    ts.forEachChild(node, (child) => this.collect(child, inner ? node : scope));
  }
}

/** The functions of core/config/environment.ts that tell tenants apart. */
const kinds: Record<string, (tenant: string) => boolean> = {
  ehSeguradora: (tenant) => tenant === 'dezeviz' || tenant === 'odonto',
  ehFaculdade: (tenant) => tenant === 'faculdadevestra',
  // The rest: a tenant that neither function above names counts here.
  ehSingular: (tenant) => !kinds.ehSeguradora(tenant) && !kinds.ehFaculdade(tenant),
};

/**
 * Puts each head before each tail: a, b and 1, 2 give a1, a2, b1, b2.
 */
const join = (heads: string[], tails: string[]): string[] =>
  heads.flatMap((head) => tails.map((tail) => head + tail));

/**
 * Doesn't enter nested functions, whose returns are not results of this one. `look` returns
 * nothing, since `forEachChild` stops at the first truthy result.
 */
function returns(node: ts.Node): ts.Node[] {
  const found: ts.Node[] = [];
  ts.forEachChild(node, function look(child) {
    if (ts.isReturnStatement(child) && child.expression) found.push(child.expression);
    else if (!ts.isFunctionLike(child)) ts.forEachChild(child, look);
  });
  return found;
}
