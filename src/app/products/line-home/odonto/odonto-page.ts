/*
 * Brings together three loads: the member's own plans, the plans paid for others, and the services
 * of the dental line. `planos` merges the first two into one list of cards, and `secoes` narrows
 * the services for a member who only pays. From there a tap on a service goes through
 * `onAcaoSecao` and a tap on a plan through `onSelecionarPlano`; both end in a navigation or a
 * choice of options. The query parameter `responsavelFinanceiro` decides which of the two kinds of
 * member the page serves.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { ehSeguradora, environment } from '#core/config/environment';
import { consulta, jaChegaram, listaDe, recurso } from '#core/http/consulta';
import { dadosOpcionais, exigirLista } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidadeSecaoOdontoEnum as Odonto } from '#core/models/tipo-funcionalidade-secao-odonto-enum';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { TipoProduto } from '#core/models/tipo-produto';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { ProdutosProductCardContentComponent } from '#ui/display/cards/produtos-product-card-content/produtos-product-card-content-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { acoesDoFaq } from '#ui/display/headers/acoes-do-faq';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BlocosDeSecoesComponent } from '#ui/display/home-de-linha/blocos-de-secoes-component';
import { HomeDeLinha } from '#ui/display/home-de-linha/home-de-linha';
import type { CarteiraOdonto } from '../../../lines/dental/familia-odonto';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { SecoesDaLinhaService } from '../../../lines/home/secoes-da-linha-service';
import { GuiaContratualComponent } from '../guia-contratual-component';

/** The features for a member who only pays for other people's plans. */
const DE_QUEM_PAGA: readonly unknown[] = [Odonto.GestaoFinanceira, 57, 91];

/** The home of the dental line: its services, the member's plans and those that the member pays for. */
@Component({
  selector: 'produtos-odonto',
  imports: [
    BlocosDeSecoesComponent,
    CarregandoComponent,
    EsperaComponent,
    GenericHeaderComponent,
    GuiaContratualComponent,
    IonContent,
    NgTemplateOutlet,
    ProdutosProductCardContentComponent,
    VazioComponent,
  ],
  templateUrl: './odonto-page.html',
  styleUrl: '../../../ui/display/home-de-linha/home-de-linha.scss',
  host: { line: 'odonto' },
})
export class OdontoPage extends HomeDeLinha {
  private readonly odontoService = inject(OdontoService);
  private readonly secoesDaLinhaService = inject(SecoesDaLinhaService);

  /** "true" for a member who only pays for others. */
  readonly responsavelFinanceiro = input<string | boolean>();

  protected readonly actions = acoesDoFaq(TipoProduto.Odonto);
  /**
   * The input may be a boolean or the text of a query parameter, and `String` makes both
   * comparable. A missing input becomes "undefined" and so counts as false.
   */
  private readonly isResponsavelFinanceiro = computed(
    () => String(this.responsavelFinanceiro()) === 'true',
  );

  protected readonly carteiras = recurso({
    // Entries without a number are left out, since the number is what finds doubles in `planos`
    // and leads to the pages of a plan.
    stream: () =>
      this.odontoService
        .GetCarteirasOdonto(true)
        .pipe(map((resposta) => exigirLista(resposta).filter(({ numero }) => numero))),
  });
  protected readonly deOutros = consulta(
    () => this.odontoService.GetResponsavelFinanceiroDependentes(),
    exigirLista,
  );
  /**
   * The member's own plans come first. With 10 and 20 of their own and 20 and 30 paid for others,
   * the list is 10, 20, 30, and only 30 is marked as paid for someone else. That mark later
   * decides which options the plan offers.
   */
  protected readonly planos = computed(() => [
    ...listaDe(this.carteiras).map((uma) => comoPlano(uma, false)),
    // A member who pays for a plan may also be insured in it: show it only once.
    ...listaDe(this.deOutros)
      .flatMap(({ carteira }) => carteira)
      .filter(({ numero }) => !listaDe(this.carteiras).some((uma) => uma.numero === numero))
      .map((uma) => comoPlano(uma, true)),
  ]);

  protected readonly secoesAll = recurso({
    stream: () => this.secoesDaLinhaService.obter(AreaInternaApp.ODONTO),
  });
  /**
   * The blocks below the services wait until this is true, so that they don't move when the services appear.
   */
  protected readonly temServicos = jaChegaram(this.secoesAll, this.deOutros);
  /**
   * True if the member has no plan, or if none could be loaded. The page says so at the top, since many
   * services need a plan.
   */
  protected readonly semPlano = computed(() => this.temServicos() && !this.planos().length);
  /**
   * Undefined until the services are there. `hasValue` has to be asked first, because reading the
   * value of an Angular resource that failed throws. For a member who only pays, the services are
   * filtered and each one is copied with the flag added, so the loaded objects stay unchanged.
   */
  protected readonly secoes = computed(() => {
    if (!this.secoesAll.hasValue()) return undefined;
    if (!this.isResponsavelFinanceiro()) return this.secoesAll.value();
    return this.secoesAll
      .value()
      .filter(({ idFuncionalidade }) => DE_QUEM_PAGA.includes(idFuncionalidade))
      .map((secao) => ({ ...secao, responsavelFinanceiro: true }));
  });

  private readonly podeVerFaq = dadosOpcionais(this.odontoService.podeVerFaqOdonto());
  /** The FAQ is about the insurer's own plans. */
  protected readonly comFaq = computed(() => ehSeguradora() && this.podeVerFaq());
  /** The cooperative's app has no page for the guide to the contract. */
  protected readonly comGuiaContratual = ehSeguradora();
  /**
   * The tenant "odonto" has a banner of its own, and every other tenant gets the "seguros" one.
   */
  protected readonly imagemBannerFaqOdonto = `assets/img/odonto/faq-odonto/banner-faq-${
    environment.tenant === 'odonto' ? 'odonto' : 'seguros'
  }-plumo.png`;

  constructor() {
    super();
    // Loads the member's plans anew whether or not the last load worked, so a change made on
    // another page can show up here.
    aoVoltar(() => this.carteiras.reload());
    this.eventLogger.logPageView('odonto-home');
    this.registrerScreenView('home_SV_odonto');
  }

  /**
   * Only the virtual card has a short cut from here. Any other service, and the card too when
   * `abreDireto` says no, goes through `abrir` with the way back to this page.
   */
  protected async onAcaoSecao(secao: Secao, carteiras: CarteiraOdonto[]): Promise<void> {
    const cartao = Number(secao.idFuncionalidade) === Odonto.CartaoVirtual;
    // The order matters: `abreDireto` is asked for the virtual card alone, because `||` stops at
    // the first test for all other services.
    if (!cartao || !(await this.secoesDaLinhaService.abreDireto(secao))) {
      await this.secoesDaLinhaService.abrir(secao, {
        idSegmento: TipoPlataforma.Odonto,
        defaultHref: this.volta('/produtos/odonto'),
        origemRota: 'produtoOdonto',
      });
      return;
    }
    this.eventLogger.logPageView('click_cartao_virtual_odonto');
    // With exactly one plan the card opens at once. With none or several, the member goes to the
    // list. The array form passes the number as a path segment of its own.
    await this.navegacaoService.avancar(
      carteiras.length === 1
        ? ['/produtos/odonto-carteira', carteiras[0].numero]
        : '/produtos/odonto-carteiras',
    );
  }

  protected onSelecionarPlano({ numero, responsavelFinanceiro }: Plano): Promise<void> {
    const doContrato = [
      {
        label: 'Dados do contrato',
        // Two flags with different meanings: the first says whether this plan is paid for someone
        // else, the second whether the member came here as one who only pays. Both go as text,
        // since they become query parameters.
        abrir: () =>
          this.navegacaoService.avancar(['/produtos/odonto-detalhes', numero], {
            queryParams: {
              responsavelFinanceiro: String(responsavelFinanceiro),
              odontoIsResponsavelFinanceiro: String(this.isResponsavelFinanceiro()),
            },
          }),
      },
    ];
    // Only for the member's own family: the personal data of others can't be loaded.
    const doCadastro = [
      {
        label: 'Dados cadastrais',
        abrir: () =>
          this.navegacaoService.avancar('/produtos/odonto-dados-cadastrais/visualizacao', {
            queryParams: { beneficiario: numero },
          }),
      },
    ];
    // A plan of the member's own offers both options, and one paid for others offers just the
    // contract.
    return this.oferecer(
      'Opções',
      responsavelFinanceiro ? doContrato : [...doContrato, ...doCadastro],
    );
  }

  protected abrirFaqOdonto(): void {
    this.eventLogger.log('click_faq_odonto_sv');
    void this.navegacaoService.avancar('/produtos/odonto-faq');
  }
}

/**
 * Derived from the function below, so a field added there is known here and in the template
 * without a second declaration.
 */
type Plano = ReturnType<typeof comoPlano>;

function comoPlano(
  { numero, produto, status, beneficiario }: CarteiraOdonto,
  responsavelFinanceiro: boolean,
) {
  // The formatted number is for display alone. The plain `numero` is returned beside it, because
  // the routes and the search for doubles need it as the back end sent it.
  const descricao = `CARTÃO - ${new NumeroCartaoPipe().transform(numero, 'odonto')}`;
  return {
    titulo: produto,
    descricao,
    beneficiario: beneficiario?.nome,
    labelStatus: status,
    numero,
    responsavelFinanceiro,
  };
}
