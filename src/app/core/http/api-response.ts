/** The envelope of every back-end answer. */
export interface ApiResponse<T = unknown> {
  data: T;
  hasNotifications?: boolean;
  mensagem?: string | null;
  /** By field name; the general ones stand under other keys. */
  notifications?: Record<string, string> | null;
}
