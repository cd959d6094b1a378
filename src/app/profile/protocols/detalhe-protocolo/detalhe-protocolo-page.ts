/*
 * Shows one protocol and lets the member copy a number, open an authorization or get the protocol
 * as a PDF. The number arrives as an input and drives a resource, whose answer `dados` reduces to
 * either a usable record or null. Coming back to the page reloads that resource, as the protocol
 * may have changed meanwhile. The two longer actions turn a failed request into a plain value, so
 * that their code goes on without an exception.
 */
import { Component, type OnInit, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { firstValueFrom } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { AreaSecaoService } from '#core/cms/area-secao-service';
import { ClipboardService } from '#core/device/clipboard-service';
import { recurso, valorDe } from '#core/http/consulta';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { diaOuTexto } from '#core/text/dia';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ProtocolosService } from '../../protocolos-service';
import { statusProtocolo } from '../status-protocolo';

@Component({
  selector: 'app-detalhe-protocolo',
  imports: [
    FichaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    StatusBadgeComponent,
    VazioComponent,
  ],
  templateUrl: './detalhe-protocolo-page.html',
  styles: `
    .numero {
      display: flex;
      align-items: center;
      gap: var(--space-2);
      min-height: var(--touch);
      font: var(--type-heading);
      overflow-wrap: anywhere;
    }
    .numero > i {
      color: var(--brand);
    }
  `,
  host: { line: 'plano' },
})
export class DetalheProtocoloPage implements OnInit {
  private readonly archiveService = inject(ArchiveService);
  private readonly areaSecaoAcoesService = inject(AreaSecaoAcoesService);
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly avisoService = inject(AvisoService);
  private readonly clipboard = inject(ClipboardService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly protocolosService = inject(ProtocolosService);

  /**
   * Not a required input: if it is missing or empty, no request starts and `ngOnInit` leaves the
   * page.
   */
  readonly numeroProtocolo = input<string>();

  protected readonly protocolo = recurso({
    // An empty text becomes undefined too, since a resource without params stays idle instead of
    // asking for a protocol with no number.
    params: () => this.numeroProtocolo() || undefined,
    // The second argument goes out as the `hideloading` header with the text 'true'.
    stream: ({ params }) => this.protocolosService.getProtocolo(params, true),
  });
  /** The back end answers with an empty record if it doesn't know the number. */
  protected readonly dados = computed(() => {
    // A resource without a value gives null here, the same result as a record without a number, so
    // readers of `dados` have one empty case to handle.
    const achado = valorDe(this.protocolo) ?? null;
    return achado?.numeroProtocolo ? achado : null;
  });
  /**
   * The template can only reach members of the class, so the imported functions are exposed as
   * fields.
   */
  protected readonly statusProtocolo = statusProtocolo;
  protected readonly dia = diaOuTexto;

  constructor() {
    aoVoltar(() => this.protocolo.reload());
  }

  ngOnInit(): void {
    // This can't move to the constructor: inputs have no value there yet, and every visit would be
    // sent back.
    if (!this.numeroProtocolo()) this.voltar();
  }

  protected voltar(): void {
    void this.navegacaoService.voltar('/orbel/protocolos-selecao-produto');
  }

  /**
   * `rotulo` names what was copied and only appears in the message; the clipboard gets `numero`
   * alone.
   */
  protected async copiar(rotulo: string, numero: string): Promise<void> {
    try {
      // Wait for the copy before announcing it: if it is refused, the code jumps to the error
      // message.
      await this.clipboard.copy(numero);
      await this.avisoService.copiado(`${rotulo} copiado: ${numero}`, 5000);
    } catch {
      await this.avisoService.mostrar('Não foi possível copiar', 5000, 'danger');
    }
  }

  /**
   * Opens the authorization through the section that the content service has for this feature,
   * instead of a fixed route. The section brings its own name and configuration, and only the
   * guide number comes from the protocol.
   */
  protected readonly verAutorizacao = umaVez(async (numeroGuia: string) => {
    const pedido = this.areaSecaoService.obterSecoesPorTipoFuncionalidade(
      TipoFuncionalidade.ConsultaDeAutorizacoes,
    );
    // A failed request counts as an empty list, so it ends in the same message as a feature
    // without a section.
    const secoes = await aindaAqui(firstValueFrom(pedido).catch(() => []));
    const secao = secoes?.at(0);
    if (!secao) {
      await this.avisoService.mostrar('A consulta de autorizações não está disponível no momento.');
      return;
    }
    const queryParams = { titulo: secao.nome, configuracao: secao.configuracao, numeroGuia };
    // Copies of the section and of its route options are passed on, so the object from the service
    // isn't changed. The other route options are kept, but `queryParams` is replaced as a whole.
    await this.areaSecaoAcoesService.onAcaoSecao({
      ...secao,
      rotaOpcoes: { ...secao.rotaOpcoes, queryParams },
    });
  });

  protected readonly gerarPdf = umaVez(async (numero: string) => {
    // The general error window reports a failure.
    const pedido = this.protocolosService.getPdfProtocolo(numero);
    // Undefined marks a failed request, and then no file is opened.
    const pdf = await aindaAqui(firstValueFrom(pedido).catch(() => undefined));
    if (pdf !== undefined)
      await this.archiveService.downloadBase64PDFOpenFile(pdf, `Protocolo Vestra ${numero}`);
  });
}
