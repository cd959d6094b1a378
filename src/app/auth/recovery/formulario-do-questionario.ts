/*
 * Holds the member on the page until leaving is confirmed or is started by the code itself. One
 * flag decides this: `sairPara` raises it before it navigates, `canDeactivate` reads it, and
 * entering the page lowers it. `enviarOuSair` sends an answer, and leaves by the same way when it
 * is refused or fails.
 */
import { Directive, inject } from '@angular/core';
import { type Observable, catchError, map, of } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { confirmarSaida } from '#core/navigation/confirmar-saida';
import type { OpcoesDeNavegacao } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import type { PaginaQueRetem } from '#core/session/can-deactivate-guard';
import { FormularioDeConta } from '../shared/formulario-de-conta';

/**
 * Base of the two pages of the questionnaire. Leaving asks first, so that no answer is lost by accident. Any
 * failure opens the error page.
 */
@Directive()
export abstract class FormularioDoQuestionario extends FormularioDeConta implements PaginaQueRetem {
  private readonly modalService = inject(ModalService);

  private podeFecharPagina = false;

  ionViewWillEnter(): void {
    // Ionic can keep a page alive and show it again. A flag left over from the last exit would
    // then let it close without asking.
    this.podeFecharPagina = false;
  }

  canDeactivate(): boolean {
    if (this.podeFecharPagina || this.form.pristine) return true;
    void confirmarSaida(this.modalService, () => void this.sairPara('/login'));
    return false;
  }

  protected sairPara(rota: string, opcoes?: OpcoesDeNavegacao): Promise<boolean> {
    // Must come before the navigation: the guard runs during it, and would otherwise block the
    // exit and ask again.
    this.podeFecharPagina = true;
    return this.navegacaoService.abrirComoRaiz(rota, opcoes);
  }

  protected exibirErro(): Promise<boolean> {
    return this.sairPara('/recuperar-senha-questionario-dezeviz/erro');
  }

  protected enviarOuSair<T>(
    pedido: Observable<ApiResponse<T>>,
    aoAceitar: (data: T) => unknown,
  ): Promise<void> {
    // Null stands for a refusal as well as a failure, so `aoAceitar` only runs for an accepted
    // answer.
    const aceito = pedido.pipe(
      map((resposta) => (resposta.hasNotifications ? null : resposta)),
      catchError((erro: unknown) => {
        console.warn(erro);
        return of(null);
      }),
    );
    return this.enviar(aceito, (resposta) =>
      resposta ? aoAceitar(resposta.data) : this.exibirErro(),
    );
  }
}
