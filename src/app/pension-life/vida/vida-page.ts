import { acoesDoFaq } from '#ui/display/headers/acoes-do-faq';
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { consulta, listaDe, recurso, valorDe } from '#core/http/consulta';
import { dadosOpcionais, exigirLista } from '#core/http/dados-da-resposta';
import { ProdutosDoMembroService } from '#core/member/produtos-do-membro-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidadeSecaoVidaEnum } from '#core/models/tipo-funcionalidade-secao-vida-enum';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { juntar } from '#core/text/juntar';
import { OrbelHomeCartaoVirtualComponent } from '#ui/display/cards/orbel-home-cartao-virtual/orbel-home-cartao-virtual-component';
import { ProdutosProductCardContentComponent } from '#ui/display/cards/produtos-product-card-content/produtos-product-card-content-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BlocosDeSecoesComponent } from '#ui/display/home-de-linha/blocos-de-secoes-component';
import { HomeDeLinha } from '#ui/display/home-de-linha/home-de-linha';
import { type ApoliceVida, VidaService } from '../../lines/life/vida-service';
import { SecoesDaLinhaService } from '../../lines/home/secoes-da-linha-service';

/** The home of the life line: policies, their cards, and the services. */
@Component({
  selector: 'produtos-vida',
  imports: [
    BlocosDeSecoesComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    OrbelHomeCartaoVirtualComponent,
    ProdutosProductCardContentComponent,
    VazioComponent,
  ],
  templateUrl: './vida-page.html',
  styleUrl: '../../ui/display/home-de-linha/home-de-linha.scss',
  host: { line: 'vida' },
})
export class VidaPage extends HomeDeLinha {
  private readonly secoesDaLinhaService = inject(SecoesDaLinhaService);
  private readonly vidaService = inject(VidaService);

  protected readonly actions = acoesDoFaq();
  private readonly kovat = dadosOpcionais(inject(ProdutosDoMembroService).getApolicesKovat());
  protected readonly temKovat = computed(() => !!this.kovat()?.length);

  protected readonly apolices = consulta(() => this.vidaService.getApolices(), exigirLista);
  protected readonly todasAsSecoes = recurso({
    stream: () => this.secoesDaLinhaService.obter(AreaInternaApp.VIDA),
  });
  protected readonly secoes = computed(() =>
    listaDe(this.todasAsSecoes).filter(
      ({ idFuncionalidade }) =>
        this.temKovat() || idFuncionalidade !== TipoFuncionalidadeSecaoVidaEnum.ComunicadosKovat,
    ),
  );
  protected readonly cardContent = computed(() => ({
    titulo: 'Minhas apólices',
    icone: 'fal fa-hands-heart',
    items: listaDe(this.apolices).map((apolice) => ({
      titulo: apolice.nomeProdutos,
      descricao: `Apólice / Certif. - ${numeros(apolice)}`,
      labelStatus: apolice.status,
      apolice,
    })),
  }));
  protected readonly apolicesVida = computed(() =>
    valorDe(this.apolices)?.map(({ numero, nomeProdutos, proposta, certificado }) => ({
      numeroApolice: numero,
      nomeProduto: nomeProdutos,
      numeroProposta: proposta,
      numeroCertificado: certificado,
    })),
  );

  constructor() {
    super();
    aoVoltar(() => this.apolices.reload());
    this.eventLogger.logPageView('vida-home');
  }

  protected onAcaoSecao(secao: Secao): Promise<void> {
    return this.secoesDaLinhaService.abrir(secao, {
      idSegmento: TipoPlataforma.Vida,
      defaultHref: this.volta('/produtos/vida'),
    });
  }

  protected abrirOpcoes({ numero, proposta, nomeProdutos }: ApoliceVida): Promise<void> {
    return this.oferecer('Opções da apólice', [
      {
        label: 'Dados da apólice',
        description: 'Informações contratuais do seu seguro.',
        abrir: () =>
          this.navegacaoService.avancar(['/produtos/vida-detalhes', numero, proposta], {
            queryParams: { nomeProdutos },
          }),
      },
      {
        label: 'Dados de contato',
        description: 'Atualize seu e-\u2060mail e telefone de contato e acesso.',
        abrir: () => this.navegacaoService.avancar('/orbel/dados-cadastrais'),
      },
    ]);
  }
}

function numeros({ numero, certificado }: ApoliceVida): string {
  const apolice = String(numero ?? '').replace(/^(\d{3})(\d{7})(\d{6})(\d)$/, '$1 $2 $3 $4');
  return apolice && juntar(' / ', apolice, certificado);
}
