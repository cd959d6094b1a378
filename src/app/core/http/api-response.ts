/** The envelope of every back-end answer. */
export interface ApiResponse<T = unknown> {
  data: T;
  hasNotifications?: boolean;
  mensagem?: string | null;
  /** Messages by field name. General messages stand under other keys. */
  notifications?: Record<string, string> | null;
}

const CAMPOS = new Set(['data', 'hasNotifications', 'mensagem', 'notifications']);

/**
 * Puts an answer into its envelope. Some answers come without it. Where there is nothing to say, `data` may be
 * missing, or the whole body (204).
 */
export function noEnvelope<T>(corpo: unknown): ApiResponse<T> {
  const resposta = (temEnvelope(corpo) ? corpo : { data: corpo }) as ApiResponse<T> | null;
  return { ...resposta, data: (resposta?.data ?? null) as T };
}

/** A record may have a field `data` of its own, such as a day or a URL. That doesn't make it an envelope. */
function temEnvelope(corpo: unknown): boolean {
  if (typeof corpo !== 'object' || Array.isArray(corpo)) return false;
  const { data, hasNotifications } = (corpo ?? {}) as Partial<ApiResponse>;
  return (
    hasNotifications !== undefined ||
    (typeof data === 'object' && data !== null) ||
    Object.keys(corpo ?? {}).every((campo) => CAMPOS.has(campo))
  );
}
