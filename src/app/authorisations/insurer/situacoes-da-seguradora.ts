import { computed, inject } from '@angular/core';
import { shareReplay } from 'rxjs';

import { soDados } from '#core/http/dados-da-resposta';
import { opcional } from '#core/http/nova-tentativa';
import type { SituacaoAutorizacao } from '#core/models/situacao-autorizacao';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import {
  BADGE_A_CAMINHO,
  type StatusBadgeConfig,
} from '#ui/display/cards/status-badge/status-badge-component';
import { aguardaLiberacao } from '../../lines/health/autorizacao-dezevi-zaude';
import { SaudeSeguradoraAutorizacaoService } from '../../lines/health/saude-seguradora-autorizacao-service';
import { badgeDaAutorizacao } from '../shared/badge-da-situacao';

const PENDENTE: StatusBadgeConfig = {
  text: 'Biometria Pendente',
  icon: 'fal fa-face-viewfinder',
  dezevizType: 'biometria',
};

/** Stands for a list that could not be loaded. */
const SEM_NOMES: SituacaoAutorizacao[] = [];

/**
 * The states of the insurer's orders. If they can't be loaded, a badge shows the state's code. It uses
 * `inject`: create it in a field of a page.
 */
export class SituacoesDaSeguradora {
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);

  readonly lista$ = soDados(this.autorizacaoService.getSituacoes(true)).pipe(shareReplay(1));
  readonly lidas = opcional(this.lista$, SEM_NOMES);
  readonly lista = computed(() => this.lidas() ?? []);

  de({ status }: { status: string }): SituacaoAutorizacao | undefined {
    return this.lista().find(({ valor }) => mesmoCodigo(valor, status));
  }

  badge({
    status,
    subStatus = '',
  }: {
    status: string;
    subStatus?: string;
  }): StatusBadgeConfig | null {
    if (aguardaLiberacao({ subStatus })) return PENDENTE;
    if (this.lidas() === SEM_NOMES) return { text: status };
    return this.lidas() ? badgeDaAutorizacao(this.de({ status })) : BADGE_A_CAMINHO;
  }
}
