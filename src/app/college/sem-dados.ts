import type { ApiResponse } from '#core/http/api-response';

/** The college accepts a write with an empty envelope too; `EnvioUnico` takes that for a refusal. */
export function semDados(resposta: ApiResponse): ApiResponse {
  return { ...resposta, data: resposta?.data ?? true };
}
