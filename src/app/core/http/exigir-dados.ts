import type { ApiResponse } from './api-response';

/** What an answer brings. One that brings nothing is a failure. */
export function exigirDados<T>({ data, mensagem }: ApiResponse<T | null>): T {
  if (!data) throw new Error(mensagem ?? 'A resposta não trouxe dados');
  return data;
}

/** The list of an answer. No list is an empty one, unless the back end refused to give it. */
export function exigirLista<T>(resposta: ApiResponse<T[] | null>): T[] {
  return (resposta.hasNotifications ? exigirDados(resposta) : (resposta.data ?? [])).filter(
    (item) => item !== null,
  );
}
