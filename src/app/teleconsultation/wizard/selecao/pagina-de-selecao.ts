import { Directive, computed, inject, signal } from '@angular/core';
import { type Observable, map, tap } from 'rxjs';

import { exigirLista } from '#core/http/dados-da-resposta';
import type { LocalMedicoReferencia } from '../models/escolhas';
import { PaginaDoPedido } from '../pagina-do-pedido';
import { MedicoService } from '../services/medico-service';
import { MEDICO_DE_REFERENCIA } from '../shared-teleconsulta-service';
import { TeleconsultaIntegracao } from '../teleconsulta-integracao';

/** Base of the pages on which the unit and the doctor are chosen. */
@Directive()
export abstract class PaginaDeSelecao extends PaginaDoPedido {
  protected readonly integracao = inject(TeleconsultaIntegracao);
  protected readonly medicoService = inject(MedicoService);

  protected readonly termo = signal('');
  protected readonly pedido = this.solicitacao.pedido;
  protected readonly especialidade = computed(() => this.pedido().especialidade);

  protected readonly comMedicoDeReferencia = computed(
    () =>
      !!this.shared.configuracao().validarPlanoPersonal &&
      !!this.solicitacao.planoPersonal &&
      String(this.especialidade()?.codigo) === MEDICO_DE_REFERENCIA,
  );

  /**
   * True if the provider from the guide already answers what the page asks. Then the page goes on by itself.
   */
  protected abstract readonly decididoNoGuia: boolean;
  protected abstract proximaPagina(): string | undefined;

  ionViewDidEnter(): void {
    if (this.decididoNoGuia) this.handleProximo(true);
    else this.integracao.PausarNavegacaoModal();
  }

  protected handleProximo(replaceUrl = false): void {
    const pagina = this.proximaPagina();
    if (pagina) void this.abrir(pagina, { tipoSolicitacao: this.tipoSolicitacao() }, replaceUrl);
  }

  /** Also stores the places in the request, since the agenda needs them. */
  protected locaisDeReferencia(): Observable<LocalMedicoReferencia[]> {
    const { para } = this.solicitacao;
    const { totalMedicosExibicao, limiteDiasAtendimento } = this.shared.configuracao();
    return para
      .pedir(() =>
        this.medicoService.obterLocalMedicoReferencia(
          para.pessoa()?.numeroCarteira ?? '',
          totalMedicosExibicao,
          limiteDiasAtendimento,
        ),
      )
      .pipe(
        map(exigirLista),
        tap((locaisMedicoReferencia) => this.solicitacao.anotar({ locaisMedicoReferencia })),
      );
  }
}
