import { acoesDoFaq } from '#ui/display/headers/acoes-do-faq';
import { type Bloco, type Campo, bloco, emTexto } from '#ui/display/blocos-do-plano/bloco';
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { tap } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { CompartilharService } from '#core/device/compartilhar-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso, valorDe } from '#core/http/consulta';
import { dadosOpcionais, dadosOuNada, soDados } from '#core/http/dados-da-resposta';
import { TipoProdutoSeguradora } from '#core/models/tipo-produto-seguradora';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { formatarCep } from '#core/text/cep';
import { formatarDia } from '#core/text/dia';
import { numeroParaLigar } from '#core/text/telefone';
import { formatarDinheiro } from '#core/text/dinheiro';
import { BlocosDoPlanoComponent } from '#ui/display/blocos-do-plano/blocos-do-plano-component';
import { badgeDaSituacao } from '#ui/display/cards/status-badge/badge-da-situacao';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import type { DetalheApoliceVida } from '../../lines/life/vida';
import { VidaService } from '../../lines/life/vida-service';

/** One life policy, with what it covers. */
@Component({
  selector: 'produtos-vida-detalhes',
  imports: [
    BlocosDoPlanoComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    LinhaComponent,
    StatusBadgeComponent,
  ],
  templateUrl: './vida-detalhes-page.html',
  host: { line: 'vida' },
})
export class VidaDetalhesPage {
  private readonly compartilharService = inject(CompartilharService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly vidaService = inject(VidaService);
  protected readonly linkExternoService = inject(LinkExternoService);

  readonly apolice = input.required<string>();
  readonly proposta = input.required<string>();
  readonly nomeProdutos = input<string>();

  protected readonly actions = acoesDoFaq();
  protected readonly badge = badgeDaSituacao;
  protected readonly telemedicina = dadosOpcionais(this.vidaService.getLinkTelemedicinaVida());
  protected readonly detalhe = recurso({
    params: () => [this.apolice(), this.proposta()] as const,
    stream: ({ params }) =>
      soDados(this.vidaService.getDetalheApolice(...params)).pipe(
        tap(({ apolice }) => {
          if (!apolice) throw new Error('A apólice não veio');
        }),
      ),
  });
  protected readonly dados = computed(() => valorDe(this.detalhe)?.apolice);
  protected readonly blocos = computed(() =>
    this.detalhe.hasValue() ? blocosDaApoliceDeVida(this.detalhe.value()) : [],
  );

  protected readonly abrirCertificado = umaVez(async (certificado: string) => {
    const url = (await aindaAqui(dadosOuNada(this.vidaService.getCertificadoVida(certificado))))
      ?.url;
    if (url) return this.linkExternoService.abrirNavegadorInterno(url);
    const { telefoneCentral } = environment;
    await this.modalService.presentModal({
      title: 'Certificado de apólice',
      description: `Certificado indisponível no momento. Para mais informações, entre em contato com a Central de Relacionamento.<br>Telefone: <a href="tel:${numeroParaLigar(telefoneCentral)}">${telefoneCentral}</a>`,
      showCloseButton: false,
      actions: [{ label: 'Voltar', type: 'dismiss' }],
    });
  });

  constructor() {
    aoVoltar(() => this.detalhe.reload());
    inject(EventLoggerService).logPageView('vida-detalhe');
  }

  protected abrirDocumentos({
    proposta,
    numero,
    certificado,
  }: DetalheApoliceVida['apolice']): void {
    void this.navegacaoService.avancar('/produtos/documentos-digitais', {
      queryParams: {
        tipoProduto: TipoProdutoSeguradora.Vida,
        params: { proposta, apolice: numero, certificado },
      },
    });
  }

  protected compartilhar(): void {
    const texto = this.blocos()
      .map(
        ({ titulo, dados }) =>
          `${emTexto(
            titulo,
            dados.map(({ rotulo, valor }) => [rotulo, String(valor ?? '')]),
          )}\n\n`,
      )
      .join('');
    void this.compartilharService.compartilharOuAvisar({ texto, assunto: 'Detalhes da apólice' });
  }
}

function blocosDaApoliceDeVida({ apolice, endereco, coberturas }: DetalheApoliceVida): Bloco[] {
  const seHouver = (rotulo: string, valor?: string): Campo[] => (valor ? [[rotulo, valor]] : []);
  return [
    bloco('Dados do contrato', [
      ['N° do grupo', apolice.proposta],
      ['Situação', apolice.status?.toLowerCase() === 'emitida' ? 'Ativa' : apolice.status],
      ['Início da vigência', formatarDia(apolice.inicioVigencia)],
      ['Fim vigência', formatarDia(apolice.fimVigencia)],
    ]),
    endereco &&
      bloco('Endereço', [
        ['CEP', formatarCep(endereco.cep)],
        ['Endereço', [endereco.tipoLogradouro, endereco.logradouro].join(' ')],
        ...seHouver('Número', endereco.numero),
        ...seHouver('Complemento', endereco.complemento),
        ['Bairro', endereco.bairro],
        ['Estado', endereco.estado],
        ['Cidade', endereco.cidade],
      ]),
    !!coberturas?.length &&
      bloco(
        'Coberturas',
        coberturas.map(({ descricao, capitalSegurado }) => [
          descricao,
          formatarDinheiro(capitalSegurado),
        ]),
      ),
  ].filter((dados) => !!dados);
}
