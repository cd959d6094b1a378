import { Component, inject, input, resource } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { dadosOuNada } from '#core/http/dados-da-resposta';
import type { ModalProps } from '#core/models/modal-props';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { ConsultaAoToque } from '#core/navigation/consulta-ao-toque';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';
import { AcessoDoBeneficiario } from '../../shared/acesso-do-beneficiario';
import { EntregaService } from '../../shared/entrega-service';
import { EsperaDeAcessoComponent } from '../../shared/espera-de-acesso-component';

const NAO_QUALIFICADO =
  'Você não está qualificado para utilizar esta funcionalidade. Por favor, entre em contato com o suporte para mais informações.';

/** Presents the digital invoice to members who have not enrolled yet. */
@Component({
  selector: 'app-fatura-digital',
  imports: [
    EsperaDeAcessoComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
  ],
  templateUrl: './fatura-digital-page.html',
  host: { line: 'plano' },
})
export class FaturaDigitalPage {
  private readonly entrega = inject(EntregaService);
  private readonly financeiro = inject(GestaoFinanceiraService);
  private readonly modalService = inject(ModalService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly consulta = new ConsultaAoToque();

  readonly titulo = input<string>();
  readonly configuracoes = input<string>();
  readonly configuracao = input<string>();

  protected readonly acesso = new AcessoDoBeneficiario<{
    checarSeEstaQualificadoParaAdesao: boolean;
    msgModalNaoQualificadoParaAdesao: string;
  }>(TipoFuncionalidade.FaturaDigital, () => this.configuracoes() ?? this.configuracao());

  /**
   * Only a clear "no" keeps the member from enrolling. Without an answer they may go on: the enrolment itself
   * is checked again.
   */
  protected readonly qualificado = resource({
    params: () => this.acesso.liberado() && this.acesso.configuracao(),
    loader: async ({ params, abortSignal }) => {
      if (!params.checarSeEstaQualificadoParaAdesao) return true;
      const status = await dadosOuNada(this.financeiro.statusAdesaoFaturaDigital());
      if (status?.permiteAdesao !== false) return true;
      if (!abortSignal.aborted) void this.recusar(params.msgModalNaoQualificadoParaAdesao);
      return false;
    },
  });

  protected readonly vantagens = [
    {
      imagem: 'produtos/dinheiro-mao.svg',
      texto:
        'Recebendo a fatura por e-\u2060mail, você pode realizar o pagamento pela internet quando e onde você quiser.',
    },
    {
      imagem: 'acesso/new_access_locker-green.svg',
      texto:
        'Sem riscos de atrasos e extravios de correio, gerando menos consumo de papel e descarte de lixo.',
    },
    { imagem: 'success-generic.svg', texto: 'Você pode acessar pelo portal ou aplicativo Vestra.' },
  ];

  protected abrirTermo(): void {
    this.consulta.pedir(this.financeiro.GetConfiguracaoFaturaDigital(), {
      sucesso: ({ termoAdesao }) =>
        this.entrega.baixar({ nome: 'Termo-Adesão', link: termoAdesao }),
    });
  }

  protected aderir(): void {
    void this.navegacao.avancar('/produtos/cadastro-fatura-digital');
  }

  private async recusar(mensagem?: string): Promise<void> {
    const props: ModalProps = {
      imagerUrl: 'assets/img/produtos/exclamacao-circle.svg',
      title: 'Atenção',
      description: mensagem || NAO_QUALIFICADO,
      actions: [{ label: 'OK', type: 'dismiss' }],
    };
    await this.modalService.presentModal(props, 'alert', true, () => void this.navegacao.voltar());
  }
}
