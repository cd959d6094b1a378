import type { ApiResponse } from '#core/http/api-response';
import type { Tenant } from '../tenants/tenants.ts';
import type { Files } from './files.ts';
import type { Member } from './members.ts';

export interface Call<Body> {
  /** The value of each ":name" in the path. */
  params: Record<string, string>;
  query: Record<string, string>;
  /** The same query, for names that it has several times. */
  search: URLSearchParams;
  headers: Headers;
  /** The JSON that was sent. */
  body: Body;
}

export interface MemberCall<Body> extends Call<Body> {
  member: Member;
}

/**
 * What an answer returns becomes the `data` of the envelope; a `Response` goes out as it is. To refuse, it
 * throws a `Refusal`. Paths of files and pictures in an answer are turned into complete URLs.
 */
type Answer<C> = (call: C) => unknown;

type Declare = <Body = unknown>(path: string, answer: Answer<MemberCall<Body>>) => void;
type DeclareOpen = <Body = unknown>(path: string, answer: Answer<Call<Body>>) => void;

/**
 * The functions by which an area declares its answers. A path stands after `apiUrl`, or begins with "/" on
 * another host. ":name" stands for one segment of the path. Upper and lower case are the same.
 */
export interface Api extends Record<'get' | 'post' | 'put' | 'patch' | 'delete', Declare> {
  tenant: Tenant;
  /**
   * Everybody whom the back end knows, with and without an account. Changes to these records last until the
   * back end is reset.
   */
  people: Member[];
  /** Keeps the files that members send, and those that answers link to. */
  files: Files;
  /** For calls without a session. */
  open: Record<'get' | 'post' | 'put' | 'delete', DeclareOpen>;
}

/** Runs when a back end starts and each time it is reset: what members save is kept in its variables. */
export type Area = (api: Api) => void;

/** Refuses a call. Each of the notifications belongs to the form's field of the same name. */
export class Refusal extends Error {
  readonly notifications: Record<string, string> | null;
  readonly status: number;

  constructor(mensagem: string, notifications: Record<string, string> | null = null, status = 200) {
    super(mensagem);
    this.notifications = notifications;
    this.status = status;
  }
}

/** Keeps a state for each member, made when it is first asked for. Areas may share it. */
export function perMember<T extends object>(first: (member: Member) => T): (member: Member) => T {
  const states = new WeakMap<Member, T>();
  return (member) => {
    const state = states.get(member) ?? first(member);
    states.set(member, state);
    return state;
  };
}

/** A call as it comes in. Only calls that need a session are sure to have a member. */
type AnyCall = Call<unknown> & { member: Member | undefined };

interface Route {
  method: string;
  path: string;
  pattern: RegExp;
  isOpen: boolean;
  file: string;
  answer: Answer<AnyCall>;
}

/** All answers of one back end. */
export class Routes {
  private readonly routes = new Map<string, Route>();
  private readonly withParams: Route[] = [];

  declare(file: string, area: Area, shared: Pick<Api, 'tenant' | 'people' | 'files'>): void {
    const by =
      (method: string, isOpen: boolean) => (path: string, answer: Answer<MemberCall<never>>) =>
        this.add({
          method,
          path: fullPath(path),
          pattern: pathPattern(fullPath(path)),
          isOpen,
          file,
          answer: answer as Answer<AnyCall>,
        });
    const methods = (isOpen: boolean) => ({
      get: by('GET', isOpen),
      post: by('POST', isOpen),
      put: by('PUT', isOpen),
      patch: by('PATCH', isOpen),
      delete: by('DELETE', isOpen),
    });
    area({ ...shared, ...methods(false), open: methods(true) });
    // Try the paths with the fewest parameters first: they are the most exact.
    this.withParams.sort((a, b) => countParams(a) - countParams(b));
  }

  get all(): Route[] {
    return [...this.routes.values()];
  }

  find(method: string, path: string): { route: Route; params: Record<string, string> } | undefined {
    const route = this.routes.get(key(method, path));
    if (route) return { route, params: {} };
    for (const route of this.withParams) {
      const match = route.method === method && route.pattern.exec(path);
      if (match) return { route, params: decode(match.groups ?? {}) };
    }
    return undefined;
  }

  private add(route: Route): void {
    const name = key(route.method, route.path);
    const other = this.routes.get(name);
    if (other) {
      throw new Error(`${route.method} ${route.path}: in ${other.file} and again in ${route.file}`);
    }
    this.routes.set(name, route);
    if (route.path.includes('/:')) this.withParams.push(route);
  }
}

export async function send({ isOpen, answer }: Route, call: AnyCall): Promise<Response> {
  try {
    if (!call.member && !isOpen)
      throw new Refusal('Sua sessão expirou. Entre novamente.', null, 401);
    const data = await answer(call);
    if (data instanceof Response) return data;
    const body = { data: data ?? null, hasNotifications: false, mensagem: null };
    // Lets browsers store the answer, as a carelessly configured server does. The app must itself ask for fresh
    // data.
    const headers = { 'cache-control': 'private, max-age=600' };
    return Response.json(body satisfies ApiResponse, { headers });
  } catch (error) {
    if (error instanceof Refusal) return refused(error);
    console.error(error);
    return refused(new Refusal('Erro interno do servidor.', null, 500));
  }
}

export function refused({ message, notifications, status }: Refusal): Response {
  const body = { data: null, hasNotifications: true, mensagem: message, notifications };
  return Response.json(body satisfies ApiResponse, { status });
}

export function fullPath(path: string): string {
  return path.startsWith('/') ? path : `/api/${path}`;
}

export function pathPattern(path: string): RegExp {
  const source = path.replace(/[.*+?^${}()|[\]\\]/g, '\\$&').replace(/\/:(\w+)/g, '/(?<$1>[^/]+)');
  return new RegExp(`^${source.replace(/\/$/, '')}/?$`, 'i');
}

function key(method: string, path: string): string {
  return `${method} ${path
    .toLowerCase()
    .replace(/\/:\w+/g, '/:')
    .replace(/\/$/, '')}`;
}

function countParams({ path }: Route): number {
  return path.split('/:').length;
}

function decode(segments: Record<string, string>): Record<string, string> {
  return Object.fromEntries(
    Object.entries(segments).map(([name, value]) => [name, decodeURIComponent(value)]),
  );
}
