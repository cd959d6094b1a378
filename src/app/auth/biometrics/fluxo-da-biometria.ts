import { Directive, computed, inject, input } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import type { HeaderAction } from '#ui/display/headers/header-action';
import type { ParametrosFluxoBiometria } from './parametros-fluxo-biometria';
import { lerRotaDaBiometria, separarRota } from './rota-da-biometria';

type Pagina = 'termo' | 'instrucao' | 'cadastro' | 'autenticacao' | 'confirmacao';

/** Base of the pages of a face check: each hands on to the next what the flow was opened with. */
@Directive()
export abstract class FluxoDaBiometria {
  protected readonly modalService = inject(ModalService);
  protected readonly navegacaoService = inject(NavegacaoService);

  readonly rota = input<ParametrosFluxoBiometria['rota']>();
  readonly rotaErro = input<ParametrosFluxoBiometria['rotaErro']>();
  readonly nomeFuncionalidade = input<string>();
  readonly linkExterno = input<string>();
  readonly navegarAoFinalizar = input<ParametrosFluxoBiometria['navegarAoFinalizar']>();

  /** Only an explicit no holds it back, as a value or as its text. */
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

  /** The next page of the flow; `replaceUrl` puts it in the place of this one. */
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
   * Ends the flow at a route, from which nothing leads back into it. What an earlier check has left
   * there is gone.
   */
  protected terminar(
    rota: unknown,
    resultado?: { isAutenticationSuccess: boolean; dados?: Record<string, unknown> },
  ): void {
    const { caminho, query } = separarRota(rota);
    // The page that asked gets the query as a part of its data.
    void this.navegacaoService.voltarPara(resultado || !query ? caminho : `${caminho}?${query}`, {
      state: { isAutenticationSuccess: undefined, dados: undefined, ...resultado },
      replaceUrl: true,
    });
  }

  /** The button that leaves the flow, once the member has confirmed it. */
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
