/**
 * The headers by which a service keeps the general loading sign and the general error window away
 * from its request. Nothing for what is not asked.
 */
export function semAvisos(hideloading = true, hideError = true): Record<string, string> {
  return { ...(hideloading && { hideloading: 'true' }), ...(hideError && { hideError: 'true' }) };
}
