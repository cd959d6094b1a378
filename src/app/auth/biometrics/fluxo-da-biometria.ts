import { Directive, computed, inject, input } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import type { HeaderAction } from '#ui/display/headers/header-action';
import type { ParametrosFluxoBiometria } from './parametros-fluxo-biometria';
import { lerRotaDaBiometria, separarRota } from './rota-da-biometria';

type Pagina = 'termo' | 'instrucao' | 'cadastro' | 'autenticacao' | 'confirmacao';

/** Base of the pages of a face check. Each page passes the inputs that it was opened with to the next one. */
@Directive()
export abstract class FluxoDaBiometria {
  protected readonly modalService = inject(ModalService);
  protected readonly navegacaoService = inject(NavegacaoService);

  readonly rota = input<ParametrosFluxoBiometria['rota']>();
  readonly rotaErro = input<ParametrosFluxoBiometria['rotaErro']>();
  readonly nomeFuncionalidade = input<string>();
  readonly linkExterno = input<string>();
  readonly navegarAoFinalizar = input<ParametrosFluxoBiometria['navegarAoFinalizar']>();

  /** True unless the input is false or "false". */
  protected readonly deveNavegar = computed(() => String(this.navegarAoFinalizar()) !== 'false');

  private readonly parametros = computed((): ParametrosFluxoBiometria => {
    const rota = lerRotaDaBiometria(this.rota());
    const rotaErro = lerRotaDaBiometria(this.rotaErro());
    return {
      rota: rota && JSON.stringify(rota),
      rotaErro: rotaErro && JSON.stringify(rotaErro),
      nomeFuncionalidade: this.nomeFuncionalidade(),
      linkExterno: this.linkExterno(),
      navegarAoFinalizar: this.deveNavegar(),
    };
  });

  /** Opens the next page of the flow. With `replaceUrl` it replaces this page in the history. */
  protected abrir(
    pagina: Pagina,
    mais?: Partial<ParametrosFluxoBiometria>,
    replaceUrl = false,
  ): void {
    void this.navegacaoService.avancar(`/biometria-facial-seguros/${pagina}`, {
      state: { ...this.parametros(), ...mais },
      replaceUrl,
    });
  }

  /**
   * Ends the flow and opens `rota`; the back button doesn't lead back into the flow. Clears the result that an
   * earlier check has left in the state of that page.
   */
  protected terminar(
    rota: unknown,
    resultado?: { isAutenticationSuccess: boolean; dados?: Record<string, unknown> },
  ): void {
    const { caminho, query } = separarRota(rota);
    // With a result, the page that asked for the check gets the query in `dados`, not in its URL.
    void this.navegacaoService.voltarPara(resultado || !query ? caminho : `${caminho}?${query}`, {
      state: { isAutenticationSuccess: undefined, dados: undefined, ...resultado },
      replaceUrl: true,
    });
  }

  /** The header's button that closes the flow, after a question. */
  protected fecharCom(sair: () => unknown): HeaderAction {
    return { icon: 'fal fa-times', nome: 'Fechar', fn: () => this.confirmarSaida(sair) };
  }

  protected confirmarSaida(sair: () => unknown): void {
    void confirmar(
      this.modalService,
      {
        title: 'Interromper o cadastro?',
        description: 'Ao fechar você perderá seu progresso até aqui. Tem certeza?',
        sim: 'Sim',
        nao: 'Não',
        simPrimeiro: true,
      },
      sair,
    );
  }
}
