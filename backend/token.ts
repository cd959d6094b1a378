import { createHmac, timingSafeEqual } from 'node:crypto';

/** Fixed, so that members stay logged in when the back end is started again. */
const key = 'stand-in back end';

export interface Claims {
  id: number;
  /** Seconds since 1970. */
  exp: number;
  tenant: string;
  use: 'session' | 'refresh';
  usuarioMenor17: string;
}

export function signToken(claims: Claims): string {
  const content = [{ alg: 'HS256', typ: 'JWT' }, claims]
    .map((part) => Buffer.from(JSON.stringify(part)).toString('base64url'))
    .join('.');
  return `${content}.${signature(content)}`;
}

/** The claims of a token of ours that has not run out. */
export function readToken(token: string): Claims | undefined {
  const end = token.lastIndexOf('.');
  const given = Buffer.from(token.slice(end + 1));
  const right = Buffer.from(signature(token.slice(0, end)));
  if (given.length !== right.length || !timingSafeEqual(given, right)) return undefined;
  const claims = JSON.parse(
    Buffer.from(token.slice(token.indexOf('.') + 1, end), 'base64url').toString(),
  ) as Claims;
  return claims.exp * 1000 > Date.now() ? claims : undefined;
}

function signature(content: string): string {
  return createHmac('sha256', key).update(content).digest('base64url');
}
