/*
 * Shows the products that have a card and, on a tap, leads to one person's card. The visible cards
 * are computed from the loaded product lines, the selection stored on the phone, and the network
 * and contingency states. A tap then takes one of two paths: the plan's card, which has a null
 * `codigo`, opens for the stored person, while any other product first loads its people and lets
 * the member choose one. Health and dental cards are brought into one shape, so the same list and
 * template serve both.
 */
import { Component, type TemplateRef, computed, inject, input, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';

import { CartaoSaudeService } from '#core/cms/cartao-saude-service';
import { ehSeguradora, environment } from '#core/config/environment';
import { ContigenciaService } from '#core/http/contigencia-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import type { SelecaoBeneficiarioState } from '#core/member/selecao-beneficiario-state';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import type { ContextoDaOpcao } from '#ui/controls/opcoes/lista-de-opcoes-component';
import { ProdutosProductCardComponent } from '#ui/display/cards/produtos-product-card/produtos-product-card-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { OdontoService } from '../../lines/dental/odonto-service';
import { GestaoPermissoesService } from '../../lines/family/gestao-permissoes-service';
import { obterRotaCarteira } from '../../lines/family/rota-do-cartao';
import { CartaoBloqueadoDezeviZaudeStore } from '../../lines/health/cartao-bloqueado-dezevi-zaude-store';
import { linhasDoMembro } from '../../products/linhas-do-membro';
import { CARD_PLANO, type ProdutoCard } from '../../products/produto-card';
import { OpcaoDeCartaoComponent } from '../shared/opcao-de-cartao-component';
import { type OpcaoDeCartao, opcoesDaSaude, opcoesDoOdonto } from '../shared/opcoes-de-cartao';

/** Lists the member's products that have a card. From there the member opens the card of one person. */
@Component({
  selector: 'app-selecionar-produto-carteira',
  imports: [
    CarregandoComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
    OpcaoDeCartaoComponent,
    ProdutosProductCardComponent,
    VazioComponent,
  ],
  templateUrl: './selecionar-produto-carteira-page.html',
})
export class SelecionarProdutoCarteiraPage {
  private readonly avisoService = inject(AvisoService);
  private readonly cartaoSaudeService = inject(CartaoSaudeService);
  /**
   * Asked once, while the page is created, as is `online` below. A later change of either doesn't
   * make the computed signals run again.
   */
  private readonly emContigencia = inject(ContigenciaService).EmContigencia();
  private readonly gestaoPermissoesService = inject(GestaoPermissoesService);
  private readonly listaDeOpcoesService = inject(ListaDeOpcoesService);
  private readonly odontoService = inject(OdontoService);
  private readonly online = inject(NetworkAvaliableService).checarSeOnline();
  private readonly selecao = inject(SelecaoBeneficiarioStoreService);
  protected readonly navegacaoService = inject(NavegacaoService);

  readonly titulo = input<string>();
  readonly omitirSingular = input<string | boolean>();
  readonly isNavigationModoOffline = input<string>();
  readonly defaultHref = input<string>();

  protected readonly linhas = linhasDoMembro();
  /**
   * Undefined until the store first emits, which counts as having no stored plan.
   */
  private readonly planoGuardado = toSignal(this.selecao.select('beneficiarioSelecionado'));
  /**
   * In contingency only the plan's card is offered, except when the app runs for an insurer, where
   * the normal list stays.
   */
  private readonly soContigencia = this.emContigencia && !ehSeguradora();
  /**
   * Undefined means that there is nothing to show yet, while an empty array means that no product
   * has a usable card. For example, while `cards()` is undefined a stored person gives
   * `[CARD_PLANO]`, and without one the result stays undefined.
   */
  protected readonly produtCards = computed(() => {
    if (this.soContigencia) return [CARD_PLANO];
    const { inativa } = this.linhas;
    const cards = this.linhas.cards();
    // The input can be a boolean or text, for instance from a URL. `String` makes `true` and
    // 'true' equal, and a missing input becomes 'undefined', which counts as false.
    const semPlano = String(this.omitirSingular()) === 'true';
    // Until the list has loaded, and without a working network, it may lack the member's plan, but the plan's
    // card is stored on the phone: add it.
    const faltaPlano =
      !semPlano &&
      (!cards || !this.online || this.linhas.falhou()) &&
      this.planoGuardado() &&
      !cards?.some(({ codigo }) => codigo === null);
    // The plan's card goes first when it is added. The filter runs over added and loaded cards
    // alike, so `omitirSingular` also removes a plan that came with the loaded list.
    return (faltaPlano ? [CARD_PLANO, ...(cards ?? [])] : cards)?.filter(
      ({ codigo, temCarteira }) => {
        // The plan is recognised by its null code and skips the tests below, so neither
        // `temCarteira` nor an inactive line hides it.
        if (codigo === null) return !semPlano;
        // Code '1' is checked against the Vozodiz line, and every other code against Odonto. A
        // product with a new code would thus follow Odonto's state until it gets its own case.
        return (
          temCarteira && !inativa(codigo === '1' ? TipoPlataforma.Vozodiz : TipoPlataforma.Odonto)
        );
      },
    );
  });
  /** More cards may follow below those that are shown. */
  protected readonly carregando = computed(
    () => !this.soContigencia && this.online && !this.linhas.cards(),
  );
  protected readonly cartaoBloqueado = toSignal(
    inject(CartaoBloqueadoDezeviZaudeStore).select('cartaoBloqueado'),
  );
  protected readonly imagemVazia = `assets/img/2020/cartao-virtual/Card-${
    environment.theme === 'dezeviz' ? 'blue' : 'green'
  }.svg`;

  /**
   * A required view query throws if it is read before the view exists, so it is read only in
   * `escolherPessoa`, after a tap.
   */
  private readonly modelo = viewChild.required<TemplateRef<ContextoDaOpcao>>('opcao');

  protected readonly selecionar = umaVez(async ({ codigo }: ProdutoCard) => {
    // A null code means the plan. Code '2' asks for dental cards, and any other code for health
    // cards.
    await (codigo ? this.escolherPessoa(codigo === '2') : this.abrirPlano());
  });

  private async abrirPlano(): Promise<void> {
    // Serves both a selection that is already stored and the callbacks of `abrirSelecao`, so it
    // has to accept a state without a person, and then does nothing.
    const abrir = ({ beneficiarioSelecionado: pessoa }: SelecaoBeneficiarioState) => {
      if (!pessoa) return;
      void this.navegacaoService.avancar(obterRotaCarteira(pessoa.numeroCarteira), {
        queryParams: { isNavigationModoOffline: this.isNavigationModoOffline() ?? 'N' },
      });
    };
    // Must finish before the snapshot is taken, or a person who is still being restored would be
    // missed and the member asked to choose again.
    await this.selecao.restaurar();
    const estado = this.selecao.getSnapshot();
    if (estado.beneficiarioSelecionado) abrir(estado);
    else await this.selecao.abrirSelecao(abrir, abrir);
  }

  private async escolherPessoa(odonto: boolean): Promise<void> {
    // A missing answer and an empty family both arrive here as an empty list, so they share one
    // message and no empty chooser opens.
    const opcoes = await aindaAqui(this.opcoes(odonto));
    if (!opcoes.length) {
      await this.avisoService.mostrar('Não foi possível carregar os cartões. Tente novamente.');
      return;
    }
    // `value` identifies the row by card number, while `item` carries the whole option, which
    // comes back with the choice.
    const escolha = await this.listaDeOpcoesService.escolher<OpcaoDeCartao>({
      title: 'Escolha uma opção',
      items: opcoes.map((item) => ({ item, value: item.codigo, label: item.pessoa.nome })),
      optionTemplate: this.modelo(),
    });
    // Without a chosen item there is no number, and the page stays as it is.
    const numero = escolha?.item?.codigo;
    if (!numero) return;
    // A dental card is opened by its route. A health card goes through `cartaoSaudeService`
    // instead, which also gets this page's name.
    await (odonto
      ? this.navegacaoService.avancar(['/produtos/odonto-carteira', numero])
      : this.cartaoSaudeService.cartaoBloqueadoDesatualizado(
          numero,
          'selecionar-produto-carteira',
        ));
  }

  private async opcoes(odonto: boolean): Promise<OpcaoDeCartao[]> {
    return odonto
      ? opcoesDoOdonto((await dadosOuNada(this.odontoService.GetCarteirasFamiliaOdonto())) ?? [])
      : opcoesDaSaude(
          (await dadosOuNada(
            this.gestaoPermissoesService.getDadosSeguradosGestaoPermissao(false),
          )) ?? [],
        );
  }
}
