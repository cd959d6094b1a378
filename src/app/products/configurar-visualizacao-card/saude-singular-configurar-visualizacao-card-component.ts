import { Component, computed, effect, inject, resource } from '@angular/core';

import { dadosOuNada } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { gravarLocal, lerLocal } from '#core/storage/local-json';
import { ConfigVisibilidadeFamiliaService } from '../../lines/family/config-visibilidade-familia-service';
import { seguirSelecao } from '../../profile/shared/selecao';

const TINHA = 'tinhaConfigurarVisualizacao';

/**
 * Leads to the settings for who sees whose data in the family. Only for adults, on their own card, if the plan
 * offers it.
 */
@Component({
  selector: 'saude-singular-configurar-visualizacao-card',
  template: `
    <button type="button" class="ui-row" (click)="abrir()">
      <i class="fal fa-eye" aria-hidden="true"></i>
      <span class="ui-row-text">
        <span class="ui-row-title">Configurar visualização</span>
        <span class="ui-row-note">Escolha quem vê os dados da família</span>
      </span>
      <i class="fal fa-chevron-right" aria-hidden="true"></i>
    </button>
  `,
  host: {
    class: 'ui-list',
    '[style.display]': "permitido.value() || guardaLugar() ? null : 'none'",
    '[style.visibility]': "permitido.value() ? null : 'hidden'",
  },
})
export class SaudeSingularConfigurarVisualizacaoCardComponent {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly service = inject(ConfigVisibilidadeFamiliaService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  protected readonly permitido = resource({
    params: seguirSelecao(),
    loader: async ({ params: { plano, beneficiario } }) => {
      if (!ehOMembro(beneficiario, this.usuario) || beneficiario.ehMenorIdade) return false;
      const pedido = this.service.obterVisibilidadeFamilia(plano.identificadorPlano, true);
      return !!(await dadosOuNada(pedido))?.permiteConfigLocal;
    },
  });

  /**
   * While loading, keep the space free if the row was there the last time, so that the page below doesn't move.
   */
  protected readonly guardaLugar = computed(
    () => ['idle', 'loading'].includes(this.permitido.status()) && !!lerLocal<boolean>(TINHA),
  );

  constructor() {
    effect(() => {
      if (this.permitido.hasValue()) gravarLocal(TINHA, this.permitido.value());
    });
  }

  protected abrir(): void {
    void this.navegacaoService.avancar('/produtos/saude-configurar-visualizacao');
  }
}
