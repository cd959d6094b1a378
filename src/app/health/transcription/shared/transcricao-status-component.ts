import { Component, computed, input } from '@angular/core';

import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '#ui/display/cards/status-badge/status-badge-component';

const CONCLUIDA = { dezevizType: 'success', icon: 'fal fa-check-circle' } as const;
const EM_CURSO = { dezevizType: 'warning', icon: 'fal fa-clock' } as const;
const SEM_EXITO = { dezevizType: 'danger', icon: 'fal fa-times-circle' } as const;

/**
 * "Encerrado" means success for orders that the back end reads (`nova`), and failure for those that staff read.
 */
export function badgeDaTranscricao(
  status: string | null | undefined,
  nova: boolean,
): StatusBadgeConfig {
  const badges = new Map<string | undefined, StatusBadgeConfig>([
    ['concluida', { text: 'Concluída', ...CONCLUIDA }],
    ['triagem', { text: 'Triagem', ...EM_CURSO }],
    ['emaberto', { text: 'Em Aberto', ...EM_CURSO }],
    ['processando', { text: 'Processando', ...EM_CURSO }],
    ['cancelada', { text: 'Cancelada', ...SEM_EXITO }],
    ['encerrado', { text: 'Encerrado', ...(nova ? CONCLUIDA : SEM_EXITO) }],
  ]);
  const chave = status?.trim().toLowerCase().replace(' ', '');
  return badges.get(chave) ?? { text: 'Indeterminado', icon: 'fal fa-times-circle' };
}

@Component({
  selector: 'transcricao-status',
  imports: [StatusBadgeComponent],
  template: `<status-badge [config]="badge()" />`,
})
export class TranscricaoStatusComponent {
  readonly status = input<string | null>();
  readonly nova = input(false);
  readonly tamanho = input<'M' | 'G'>('M');

  protected readonly badge = computed((): StatusBadgeConfig => ({
    ...badgeDaTranscricao(this.status(), this.nova()),
    size: this.tamanho() === 'G' ? 'lg' : 'sm',
  }));
}
