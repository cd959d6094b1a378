import { Directive, computed, inject, signal } from '@angular/core';
import { type Observable, map, tap } from 'rxjs';

import { exigirLista } from '#core/http/dados-da-resposta';
import type { LocalMedicoReferencia } from '../models/escolhas';
import { PaginaDoPedido } from '../pagina-do-pedido';
import { MedicoService } from '../services/medico-service';
import { TeleconsultaIntegracao } from '../teleconsulta-integracao';

/** Base of the pages on which the unit and the doctor are chosen. */
@Directive()
export abstract class PaginaDeSelecao extends PaginaDoPedido {
  protected readonly integracao = inject(TeleconsultaIntegracao);
  protected readonly medicoService = inject(MedicoService);

  protected readonly termo = signal('');
  protected readonly especialidade = computed(() => this.shared.pedido().especialidade);

  /** The guide's provider has settled what the page asks. */
  protected abstract readonly decididoNoGuia: boolean;
  protected abstract proximaPagina(): string | undefined;

  ionViewDidEnter(): void {
    if (this.decididoNoGuia) this.handleProximo(true);
    else this.integracao.PausarNavegacaoModal();
  }

  protected handleProximo(replaceUrl = false): void {
    const pagina = this.proximaPagina();
    const queryParams = { tipoSolicitacao: this.tipoSolicitacao() };
    if (pagina)
      void this.navegacaoService.avancar(`/produtos/saude-singular-teleconsulta/${pagina}`, {
        queryParams,
        replaceUrl,
      });
  }

  /** The agenda needs them, too. */
  protected locaisDeReferencia(): Observable<LocalMedicoReferencia[]> {
    const { totalMedicosExibicao, limiteDiasAtendimento } = this.shared.configuracao();
    return this.medicoService
      .obterLocalMedicoReferencia(
        this.shared.beneficiario()?.numeroCarteira ?? '',
        totalMedicosExibicao,
        limiteDiasAtendimento,
      )
      .pipe(
        map(exigirLista),
        tap((locaisMedicoReferencia) => this.shared.anotar({ locaisMedicoReferencia })),
      );
  }
}
