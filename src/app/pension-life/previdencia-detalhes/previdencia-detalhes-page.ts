/*
 * Shows a proposal in sections, with its amounts hidden until a face check is confirmed, and
 * starts the actions that belong to it. The number, the detail and the withdrawal come from the
 * base class. `conferir` is the centre of this page: it asks whether the member is verified and
 * stores the answer in `visualizarValor`, from which the sections are computed. It runs when the
 * page is built, on each return, and before amounts are shown or a protected page is opened.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { valorDe } from '#core/http/consulta';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { TipoProdutoSeguradora } from '#core/models/tipo-produto-seguradora';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { BlocosDoPlanoComponent } from '#ui/display/blocos-do-plano/blocos-do-plano-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import type { DetalheProposta } from '../../lines/pension/previdencia';
import { acoesDaPrevidencia } from '../links-previdencia-service';
import { PaginaDaProposta } from '../pagina-da-proposta';
import { EscolhaDePropostaComponent } from '../shared/escolha-de-proposta-component';
import { blocosDaProposta } from './blocos-da-proposta';

/** The data of a proposal, and links to everything that members can do with it. */
@Component({
  selector: 'produtos-previdencia-detalhes',
  imports: [
    BlocosDoPlanoComponent,
    EscolhaDePropostaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    LinhaComponent,
    VazioComponent,
  ],
  templateUrl: './previdencia-detalhes-page.html',
  host: { line: 'previdencia' },
})
export class PrevidenciaDetalhesPage extends PaginaDaProposta {
  private readonly configuracaoService = inject(ConfiguracaoService);

  readonly defaultHref = input<string>();

  protected readonly actions = acoesDaPrevidencia();
  protected readonly voltar = {
    icon: 'fal fa-arrow-left',
    fn: umaVez(async () => {
      // An explicit `defaultHref` wins and saves the request. Otherwise the configured route is
      // asked for; if that fails, `catch` gives undefined and the pension home is the target, so a
      // failed request doesn't block the way back.
      const rota =
        this.defaultHref() ??
        (await aindaAqui(
          this.configuracaoService.atualizarRota('previdencia').catch(() => undefined),
        ));
      await this.navegacaoService.voltarPara(rota ?? '/produtos/previdencia');
    }),
  };

  /**
   * Becomes true through `conferir` alone, so amounts can't be shown without a positive answer
   * from the face check service.
   */
  protected readonly visualizarValor = signal(false);
  /**
   * Showing or hiding amounts rebuilds the sections from the loaded detail, without a new request.
   * Until there is a detail the list is empty.
   */
  protected readonly blocos = computed(() =>
    this.detalhe.hasValue() ? blocosDaProposta(this.detalhe.value(), this.visualizarValor()) : [],
  );
  /**
   * One coverage that allows contributions is enough. While the detail is loading this is
   * undefined, which counts as no.
   */
  protected readonly permiteAporte = computed(() =>
    valorDe(this.detalhe)?.coberturas?.some(
      ({ permiteAporteParticipante }) => permiteAporteParticipante,
    ),
  );

  /**
   * Hiding needs no check. For showing, `conferir` sets the signal itself, so a positive answer
   * leaves nothing more to do here.
   */
  protected readonly alternarValores = umaVez(async () => {
    if (this.visualizarValor()) this.visualizarValor.set(false);
    else if (!(await this.aindaNesta(this.conferir())))
      await this.biometria.verificarBiometria(this.volta());
  });

  /**
   * A member who isn't verified is sent to the face check with the protected route as its target,
   * not with this page's URL. As `conferir` runs first, the tap also updates whether amounts are
   * visible here.
   */
  protected readonly abrirProtegida = umaVez(async (rota: string) => {
    const verificada = await this.aindaNesta(this.conferir());
    if (verificada)
      await this.navegacaoService.avancar(rota, { state: { proposta: { numero: this.numero() } } });
    else await this.biometria.verificarBiometria(rota);
  });

  /**
   * Without an answer `certificado` is empty and `abrir` is called with undefined, as the base
   * class does for a portal link that is missing.
   */
  protected readonly abrirCertificado = umaVez(async ({ dadosProposta }: DetalheProposta) => {
    const certificado = await this.aindaNesta(
      dadosOuNada(this.previdenciaService.getCertificadoProposta(dadosProposta.numero)),
    );
    this.links.abrir(certificado?.url);
  });

  constructor() {
    super();
    this.eventLogger.logPageView('previdencia-detalhe');
    void this.conferir();
    // The member may come back from a face check, so both the verification and the detail are
    // asked for again.
    aoVoltar(() => {
      void this.conferir();
      this.detalhe.reload();
    });
  }

  /**
   * Reads the number at the time of the call, so the face check returns to the proposal that is
   * chosen then.
   */
  protected volta(): string {
    return `/produtos/previdencia-detalhes/${this.numero()}`;
  }

  /**
   * The tap is logged before the withdrawal starts, so taps that end in a face check are counted
   * too. The resumed withdrawal in the base class calls `resgatar` directly and isn't logged.
   */
  protected onClickResgate(detalhe: DetalheProposta): void {
    this.eventLogger.log('prev_proposta_resgate_simular');
    void this.resgatar(detalhe, this.volta());
  }

  protected abrirHistorico(): void {
    this.eventLogger.log('prev_proposta_resgate_historico');
    void this.abrirProtegida('/produtos/previdencia-historico-resgate');
  }

  protected abrirAporte({ dadosProposta: { numero, tipoProduto } }: DetalheProposta): void {
    void this.navegacaoService.avancar(['/produtos/previdencia-aporte-multifundos', numero], {
      queryParams: { tipoProduto },
    });
  }

  /**
   * The way back is handed over in two parts: the path without a number, and the number in
   * `params`.
   */
  protected abrirDocumentos(): void {
    void this.navegacaoService.avancar('/produtos/documentos-digitais', {
      queryParams: {
        tipoProduto: TipoProdutoSeguradora.Previdencia,
        defaultHref: '/produtos/previdencia-detalhes',
        params: this.numero(),
      },
    });
  }

  /**
   * Sets the signal in both directions: a negative answer also hides amounts that were visible. If
   * the request fails, the signal keeps its value.
   */
  private async conferir(): Promise<boolean> {
    this.visualizarValor.set(await this.biometria.verificada());
    return this.visualizarValor();
  }
}
