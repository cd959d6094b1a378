import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { from } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { LinkExternoService } from '#core/cms/link-externo-service';
import type { ModalAction } from '#core/models/modal-props';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { imagemDoTema } from '#core/text/imagem-do-tema';

interface ConfiguracaoVestraMaisProxima {
  personalizarTelaPesquisa?: boolean;
  tituloTelaPesquisa?: string;
  arquivo?: { url?: string } | null;
  icone?: { identificador?: string } | null;
  habilitarPopUp?: boolean;
  personalizarPopUp?: boolean;
  iconePopUp?: string;
  tituloPopUp?: string;
  descricaoPopUp?: string;
  /** The pop-up's button: 0 closes it, 1 opens a feature, any other a site. */
  tipoNavegacao?: number | string;
  funcionalidadeSelecionada?: number;
  navegacaoInterna?: string;
  linkUrlExterno?: string;
}

/**
 * The settings of the CMS section "Vestra mais próxima", and the button for the information pop-up that they
 * may define.
 */
export class SecaoVestraMaisProxima {
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly secoes = toSignal(
    from(
      inject(AreaSecaoService)
        .obterSecoes()
        .then((resposta) => resposta?.data ?? []),
    ),
  );

  /** Undefined until the CMS sections are loaded. */
  readonly configuracao = computed(
    (): ConfiguracaoVestraMaisProxima | undefined =>
      this.secoes() &&
      lerChaves<ConfiguracaoVestraMaisProxima>(
        this.secaoDe(TipoFuncionalidade.VestraMaisProxima)?.configuracao,
      ),
  );

  readonly acoes = computed(() => {
    const configuracao = this.configuracao();
    return configuracao?.habilitarPopUp
      ? [{ icon: 'fal fa-info-circle', fn: () => this.informar(configuracao) }]
      : [];
  });

  private informar(configuracao: ConfiguracaoVestraMaisProxima): void {
    const { personalizarPopUp, iconePopUp, tituloPopUp, descricaoPopUp } = configuracao;
    void this.modalService.presentModal({
      title: tituloPopUp,
      description: descricaoPopUp,
      icon: iconePopUp,
      imagerUrl:
        personalizarPopUp && iconePopUp === '' ? imagemDoTema('produtos/relatorio-ok') : undefined,
      actions: [this.botao(configuracao)],
    });
  }

  private botao(configuracao: ConfiguracaoVestraMaisProxima): ModalAction {
    const { tipoNavegacao, funcionalidadeSelecionada, navegacaoInterna, linkUrlExterno } =
      configuracao;
    if (!Number(tipoNavegacao ?? (linkUrlExterno ? 2 : 0)))
      return { label: 'Entendi', type: 'dismiss' };
    if (Number(tipoNavegacao) !== 1) {
      const callback = () => this.linkExternoService.abrirNavegadorExterno(linkUrlExterno ?? '');
      return { label: 'Acessar site', type: 'callback', callback };
    }
    const callback = () =>
      void (navegacaoInterna && this.secaoDe(funcionalidadeSelecionada)
        ? this.navegacao.avancar(navegacaoInterna)
        : this.modalService.showModalError(
            'Funcionalidade indisponível, por favor entre em contato com o administrador do sistema.',
          ));
    return { label: 'Acessar funcionalidade', type: 'callback', callback };
  }

  private secaoDe(funcionalidade = NaN): Secao | undefined {
    return this.secoes()?.find(({ idFuncionalidade }) => idFuncionalidade === funcionalidade);
  }
}
