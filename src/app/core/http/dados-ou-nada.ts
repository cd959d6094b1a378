import { type Observable, firstValueFrom } from 'rxjs';

import type { ApiResponse } from './api-response';

/** What an answer brings; nothing when the request fails. */
export async function dadosOuNada<T>(resposta: Observable<ApiResponse<T>>): Promise<T | undefined> {
  try {
    return (await firstValueFrom(resposta)).data;
  } catch {
    return undefined;
  }
}
