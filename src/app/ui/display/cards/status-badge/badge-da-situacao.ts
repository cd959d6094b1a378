import type { StatusBadgeConfig } from './status-badge-component';

type Aparencia = Pick<StatusBadgeConfig, 'dezevizType' | 'icon'>;

const ATIVA: Aparencia = { dezevizType: 'success', icon: 'fal fa-check' };
const PARADA: Aparencia = { dezevizType: 'warning', icon: 'fal fa-exclamation-circle' };
const ENCERRADA: Aparencia = { dezevizType: 'danger', icon: 'fal fa-times' };

const APARENCIAS: Partial<Record<string, Aparencia>> = {
  ativo: ATIVA,
  ativa: ATIVA,
  emitida: ATIVA,
  suspenso: PARADA,
  cancelada: PARADA,
  expirado: ENCERRADA,
  excluído: ENCERRADA,
};

/**
 * The badge for the state of a contract, plan or policy. Without a text `ativo` decides. Null if both are
 * missing.
 */
export function badgeDaSituacao(
  situacao?: string | null,
  ativo?: boolean,
): StatusBadgeConfig | null {
  if (!situacao && ativo === undefined) return null;
  const text = situacao || (ativo ? 'ATIVO' : 'EXPIRADO');
  return { text, size: 'sm', ...(ativo ? ATIVA : APARENCIAS[text.toLowerCase()]) };
}
