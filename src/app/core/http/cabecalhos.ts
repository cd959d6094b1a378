/**
 * The headers with which a service keeps the general loading sign and the general error window away from its
 * request. A flag that is false adds no header.
 */
export function semAvisos(hideloading = true, hideError = true): Record<string, string> {
  return { ...(hideloading && { hideloading: 'true' }), ...(hideError && { hideError: 'true' }) };
}

/**
 * For methods that take these two flags one after the other: `getStatus(...SEM_AVISOS)` shows neither the
 * loading sign nor the error window.
 */
export const SEM_AVISOS = [true, true] as const;
