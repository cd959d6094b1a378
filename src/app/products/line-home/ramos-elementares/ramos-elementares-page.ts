import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { consulta, recurso } from '#core/http/consulta';
import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao } from '#core/models/secao';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { AvisoService } from '#core/overlays/aviso-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { numeroParaLigar } from '#core/text/telefone';
import { ProdutosProductCardContentComponent } from '#ui/display/cards/produtos-product-card-content/produtos-product-card-content-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { acoesDoFaq } from '#ui/display/headers/acoes-do-faq';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BlocosDeSecoesComponent } from '#ui/display/home-de-linha/blocos-de-secoes-component';
import { HomeDeLinha } from '#ui/display/home-de-linha/home-de-linha';
import { SecoesDaLinhaService } from '../../../lines/home/secoes-da-linha-service';
import type { ApoliceResumo } from '../../../lines/property/apolice';
import { RamosElementaresService } from '../../../lines/property/ramos-elementares-service';
import { chavesDoApp } from '../../chaves-do-app';

/** The home of the property line: policies, what waits to be renewed, and help at home. */
@Component({
  selector: 'produtos-ramos-elementares',
  imports: [
    BlocosDeSecoesComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    ProdutosProductCardContentComponent,
    VazioComponent,
  ],
  templateUrl: './ramos-elementares-page.html',
  styleUrl: '../../../ui/display/home-de-linha/home-de-linha.scss',
  host: { line: 'patrimonio' },
})
export class RamosElementaresPage extends HomeDeLinha {
  private readonly avisoService = inject(AvisoService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly ramosElementaresService = inject(RamosElementaresService);
  private readonly secoesDaLinhaService = inject(SecoesDaLinhaService);
  private readonly chave = chavesDoApp();

  protected readonly actions = acoesDoFaq();
  protected readonly carteiras = recurso({
    stream: () =>
      this.ramosElementaresService
        .GetApolices()
        .pipe(map((resposta) => exigirLista(resposta).map(comoItem))),
  });
  protected readonly secoes = recurso({
    stream: () => this.secoesDaLinhaService.obter(AreaInternaApp.RAMOS_ELEMENTARES),
  });
  protected readonly renovacao = consulta(() => this.configuracaoService.getRenovacaoCorretora());
  protected readonly disqueAssistencia = computed(() => {
    const possuiRESID =
      this.carteiras.hasValue() &&
      this.carteiras.value().some(({ codigoProduto }) => codigoProduto === 'RESID');
    // "Assitencia" is how these keys are spelt in the back end.
    const numero = this.chave('numeroContatoAssitencia');
    const telefone = numeroParaLigar(numero);
    if (!possuiRESID || !telefone || this.chave('exibirAssitencia') !== 'true') return undefined;
    return { descricao: this.chave('descricaoAssitencia'), numero, href: `tel:${telefone}` };
  });

  constructor() {
    super();
    aoVoltar(() => this.carteiras.reload());
    this.eventLogger.logPageView('ramos-elementares-home');
  }

  protected onAcaoSecao(secao: Secao): Promise<void> {
    return this.secoesDaLinhaService.abrir(secao, {
      idSegmento: TipoPlataforma.Residencial,
      defaultHref: this.volta('/produtos/ramos-elementares'),
    });
  }

  protected onSelecionarApolice(numero: string): Promise<void> {
    return this.oferecer('Opções da apólice', [
      {
        label: 'Dados da apólice',
        description: 'Informações contratuais do seu seguro.',
        abrir: () =>
          this.navegacaoService.avancar(['/produtos/ramos-elementares-detalhes', numero]),
      },
      {
        label: 'Dados de contato',
        description: 'Atualize seu e-\u2060mail e telefone de contato e acesso.',
        abrir: () => this.navegacaoService.avancar('/orbel/dados-cadastrais'),
      },
    ]);
  }

  protected readonly renovar = umaVez(async (produto: string) => {
    this.eventLogger.log('clique_patriResp_renovacaoApolice');
    const link = await aindaAqui(dadosOuNada(this.configuracaoService.getTokenCorretora(produto)));
    if (link) this.linkExternoService.abrirLinkCorretora(link);
    else await this.avisoService.mostrar('Não foi possível abrir a renovação. Tente novamente.');
  });
}

function comoItem({ produto, numero, status, codigoProduto }: ApoliceResumo) {
  const ativo = /^(em ?vigor|ativ[oa])$/i.test(status?.trim() ?? '');
  const descricao = `APÓLICE - ${numero || '--'}`;
  return { titulo: produto, descricao, labelStatus: status, numero, codigoProduto, ativo };
}
