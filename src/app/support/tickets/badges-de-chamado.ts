import type { StatusBadgeConfig } from '#ui/display/cards/status-badge/status-badge-component';
import { StatusChamado } from './chamado';

export const BADGES_DE_CHAMADO: Record<StatusChamado, StatusBadgeConfig> = {
  [StatusChamado.concluido]: { text: 'Concluído', icon: 'fal fa-check', dezevizType: 'success' },
  [StatusChamado.aberto]: { text: 'Aberto', icon: 'fal fa-clock', dezevizType: 'warning' },
  [StatusChamado.cancelado]: { text: 'Cancelado', icon: 'fal fa-ban' },
};
