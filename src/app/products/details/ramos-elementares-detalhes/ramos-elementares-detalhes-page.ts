/*
 * Shows one property policy, loaded by the number given as input. The query follows that input,
 * the policy is read from the query, and the blocks are computed from the policy, so a reload
 * refreshes the whole chain. From the loaded policy the user can fetch its file, or move on to the
 * page of digital documents for the same number.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { consultaPor, valorDe } from '#core/http/consulta';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { TipoProdutoSeguradora } from '#core/models/tipo-produto-seguradora';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { BlocosDoPlanoComponent } from '#ui/display/blocos-do-plano/blocos-do-plano-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { acoesDoFaq } from '#ui/display/headers/acoes-do-faq';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { Apolice } from '../../../lines/property/apolice';
import { RamosElementaresService } from '../../../lines/property/ramos-elementares-service';
import { blocosDaApolice } from './blocos-da-apolice';

/** One home or liability policy, with what it covers. */
@Component({
  selector: 'produtos-ramos-elementares-detalhes',
  imports: [
    BlocosDoPlanoComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    NumeroCartaoPipe,
    VazioComponent,
  ],
  templateUrl: './ramos-elementares-detalhes-page.html',
  host: { line: 'patrimonio' },
})
export class RamosElementaresDetalhesPage {
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly ramosElementaresService = inject(RamosElementaresService);

  /**
   * Reading a required input before it is bound throws, so the query below is given the signal
   * itself and not its value.
   */
  readonly numeroapolice = input.required<string>();

  protected readonly actions = acoesDoFaq();
  protected readonly model = consultaPor(this.numeroapolice, (params) =>
    this.ramosElementaresService.GetApolice(params),
  );
  /**
   * An undefined value becomes null, which leaves one "no policy" state for `blocos` to test.
   */
  protected readonly apolice = computed(() => valorDe(this.model) ?? null);
  protected readonly blocos = computed(() => {
    const apolice = this.apolice();
    return apolice ? blocosDaApolice(apolice) : [];
  });

  constructor() {
    // The first load comes from the query itself; this registers a further one through aoVoltar.
    aoVoltar(() => this.model.reload());
    // inject() needs an injection context, which the constructor provides. The service is used
    // this once, so it has no field.
    inject(EventLoggerService).logPageView('ramos-elementares-detalhe');
  }

  /**
   * Takes the policy as an argument instead of reading the signal, so the number and the document
   * number belong to the same policy. Without a proposal an empty document number is sent.
   */
  protected readonly baixar = umaVez(async ({ numero, proposta }: Apolice) => {
    const resposta = await aindaAqui(
      dadosOuNada(
        this.ramosElementaresService.GetLinkBaixarApolice(
          numero,
          proposta?.numeroDocumento ?? '',
          true,
        ),
      ),
    );
    // No answer, no document and an empty address all fail this test and end in the same error
    // message. The return keeps that message from following a successful opening.
    if (resposta?.documento?.url) {
      this.linkExternoService.abrirNavegadorInterno(resposta.documento.url);
      return;
    }
    await this.modalService.showModalError(
      'Não foi possível fazer o download da apólice. Tente novamente mais tarde',
      'Atenção',
    );
  });

  protected abrirDocumentos(): void {
    // The query keys have the same names as the inputs `tipoProduto` and `params` of
    // DocumentosDigitaisPage, so they must change together. The navigation is not awaited.
    void this.navegacaoService.avancar('/produtos/documentos-digitais', {
      queryParams: { tipoProduto: TipoProdutoSeguradora.Patrimonial, params: this.numeroapolice() },
    });
  }
}
