/*
 * Translates the status code of a protocol into the text, icon and colour type of its badge.
 */
import type { StatusBadgeConfig } from '#ui/display/cards/status-badge/status-badge-component';

const STATUS: Partial<Record<number, StatusBadgeConfig>> = {
  1: { text: 'Concluído', icon: 'fal fa-check', dezevizType: 'success' },
  2: { text: 'Em análise', icon: 'fal fa-clock', dezevizType: 'warning' },
  3: { text: 'Cancelado', icon: 'fal fa-times' },
};

export function statusProtocolo(status: number | null | undefined): StatusBadgeConfig | undefined {
  // No entry has the key 0, so a missing status gives undefined, just like an unknown code.
  return STATUS[status ?? 0];
}
