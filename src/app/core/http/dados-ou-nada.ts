import { type Observable, firstValueFrom } from 'rxjs';

import type { ApiResponse } from './api-response';

/** What an answer brings, without gaps in lists; nothing when the request fails. */
export async function dadosOuNada<T>(resposta: Observable<ApiResponse<T>>): Promise<T | undefined> {
  try {
    const { data } = await firstValueFrom(resposta);
    return Array.isArray(data) ? (data.filter((item) => item !== null) as T) : data;
  } catch {
    return undefined;
  }
}
