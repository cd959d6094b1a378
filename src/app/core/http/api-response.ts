/** The envelope of every back-end answer. */
export interface ApiResponse<T = unknown> {
  data: T;
  hasNotifications?: boolean;
  mensagem?: string | null;
  /** By field name; the general ones stand under other keys. */
  notifications?: Record<string, string> | null;
}

const CAMPOS = new Set(['data', 'hasNotifications', 'mensagem', 'notifications']);

/**
 * What came, in its envelope: the data may come without it, and where there is nothing to say, `data` may be
 * missing, or the whole body (204).
 */
export function noEnvelope<T>(corpo: unknown): ApiResponse<T> {
  const resposta = (temEnvelope(corpo) ? corpo : { data: corpo }) as ApiResponse<T> | null;
  return { ...resposta, data: (resposta?.data ?? null) as T };
}

/** Records have a `data` of their own too: a day, or an address. */
function temEnvelope(corpo: unknown): boolean {
  if (typeof corpo !== 'object' || Array.isArray(corpo)) return false;
  const { data, hasNotifications } = (corpo ?? {}) as Partial<ApiResponse>;
  return (
    hasNotifications !== undefined ||
    (typeof data === 'object' && data !== null) ||
    Object.keys(corpo ?? {}).every((campo) => CAMPOS.has(campo))
  );
}
