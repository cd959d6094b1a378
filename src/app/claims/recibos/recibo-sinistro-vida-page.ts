/*
 * Lists the receipts of the signed-in member's claims and fetches the PDF of the one that is
 * tapped. A PDF that arrives is kept in `arquivo` and a sheet opens, from which the member
 * downloads it. If none arrives, a warning with a phone number appears above the list, which stays
 * usable. If the list itself fails to load, the page shows a reason taken from the back end's
 * answer when there is one.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ArchiveService } from '#core/cms/archive-service';
import { environment } from '#core/config/environment';
import { consulta } from '#core/http/consulta';
import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { AuthService } from '#core/session/auth-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { formatarDia } from '#core/text/dia';
import { formatarDocumento } from '#core/text/documento';
import { juntar } from '#core/text/juntar';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import type { ReciboSinistro } from '../../lines/life/vida';
import { VidaService } from '../../lines/life/vida-service';

/** The payment receipts of the member's life claims, as PDF. */
@Component({
  selector: 'recibo-sinistro-vida',
  imports: [
    AvisoDeFalhaComponent,
    EsperaComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    LinhaComponent,
    VazioComponent,
  ],
  template: `
    <generic-header
      type="actions"
      title="Recibo de pagamento de Sinistro"
      hasBack
      defaultHref="/produtos/vida"
    />
    <ion-content>
      @if (recibos.hasValue()) {
        @if (falhou()) {
          <aviso-de-falha
            ><strong class="ui-row-title">Erro ao exibir o PDF</strong> Tente novamente ou ligue
            para {{ telefone() }}.</aviso-de-falha
          >
        }
        <div class="ui-list">
          @for (recibo of recibos.value(); track recibo.nrSinistro) {
            <button
              type="button"
              icone="fal fa-file-alt"
              [linha]="'Sinistro: ' + (recibo.nrSinistro || '--')"
              [nota]="descrever(recibo)"
              [attr.aria-busy]="abrir.emCurso(recibo)"
              (click)="abrir(recibo)"
            ></button>
          } @empty {
            <app-vazio
              titulo="Nenhum recibo"
              texto="Os recibos dos sinistros pagos aparecerão aqui."
            />
          }
        </div>
      } @else {
        <app-espera [recurso]="recibos" [texto]="motivo()" />
      }
    </ion-content>
    <app-folha-da-pagina titulo="Recibo de pagamento de Sinistro" [(aberta)]="pronto">
      <p>
        Foi gerado com sucesso o Recibo de pagamento de Sinistro para o produto
        <strong>Vida</strong>.
      </p>
      <h3>Baixar arquivo</h3>
      <div class="ui-list">
        <button
          type="button"
          icone="fal fa-file-pdf"
          fim="fal fa-download"
          [linha]="arquivo().nome"
          (click)="baixar()"
        ></button>
      </div>
    </app-folha-da-pagina>
  `,
  host: { line: 'vida' },
})
export class ReciboSinistroVidaPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly vidaService = inject(VidaService);
  /**
   * Read once, when the page is created, and used again by each reload of the receipts.
   */
  private readonly cpf = inject(AuthService).currentUserValue?.usuario.cpf ?? '';

  protected readonly recibos = consulta(
    () => this.vidaService.getReciboSinistros(this.cpf),
    exigirLista,
  );
  /**
   * Set anew by each attempt, so a receipt that opens also clears the warning of an earlier
   * failure.
   */
  protected readonly falhou = signal(false);
  /**
   * Starts with the configured number. After a failed PDF, the number that the back end gives
   * takes its place.
   */
  protected readonly telefone = signal(environment.telefoneCentral);
  /** The back end's answer has the reason between apostrophes. */
  protected readonly motivo = computed(() => {
    const erro = this.recibos.error();
    // The body of an HTTP error can be a text, an object or null, and any other error gives false
    // here. The test for a string below lets only a text through.
    const corpo: unknown = erro instanceof HttpErrorResponse && erro.error;
    // Takes what lies between the first pair of apostrophes with something inside: "Erro: 'Nenhum
    // sinistro pago'." gives "Nenhum sinistro pago". Without a match the general message is used.
    return (
      (typeof corpo === 'string' && /'([^']+)'/.exec(corpo)?.[1]) ||
      'Não foi possível carregar os recibos'
    );
  });

  /**
   * Bound both ways to the sheet, so closing the sheet sets it back to false and a later receipt
   * can open it again.
   */
  protected readonly pronto = signal(false);
  protected readonly arquivo = signal({ nome: '', base64: '' });

  /**
   * The template asks `abrir.emCurso` with the same receipt, which marks only that row as busy.
   */
  protected readonly abrir = umaVez(async ({ nrSinistro }: ReciboSinistro) => {
    // No answer and an answer without content both leave `base64` without a value, so both take
    // the failure path.
    const base64 = (
      await aindaAqui(dadosOuNada(this.vidaService.getPdfReciboSinistro(String(nrSinistro))))
    )?.nmArquivoBase64;
    this.falhou.set(!base64);
    if (base64) {
      // The file is set before the sheet opens, so the sheet shows the right name from the start.
      // Claim 123 gives "recibo-pagamento-sinistro-vida-123.pdf".
      this.arquivo.set({ nome: `recibo-pagamento-sinistro-vida-${nrSinistro}.pdf`, base64 });
      this.pronto.set(true);
    } else {
      // The warning is already visible with the present number while this request runs. If no
      // number comes back, `??` keeps that one.
      this.telefone.set(
        (await aindaAqui(dadosOuNada(this.vidaService.getTelefoneOuvidoria()))) ?? this.telefone(),
      );
    }
  });

  constructor() {
    // Loads the list again when the member returns, so that receipts issued meanwhile can appear.
    aoVoltar(() => this.recibos.reload());
  }

  /**
   * Uses the content that `abrir` has already fetched, so a repeated download makes no new request
   * for the PDF. It relies on `arquivo` being filled, which happens before the sheet opens.
   */
  protected baixar(): void {
    const { nome, base64 } = this.arquivo();
    void this.archiveService.downloadBase64PDFOpenFile(base64, nome);
  }

  /**
   * Builds the note under a receipt's number from its policy, payee, document and day. The `&&`
   * passes on the missing value itself when there is no policy, because the template text would
   * otherwise read "Apólice: undefined".
   */
  protected descrever({
    cdApolice,
    nmFavorecido,
    nrCnpjCpfFavorecido,
    dtOcorrencia,
  }: ReciboSinistro): string {
    return juntar(
      ' · ',
      cdApolice && `Apólice: ${cdApolice}`,
      nmFavorecido,
      formatarDocumento(nrCnpjCpfFavorecido),
      formatarDia(dtOcorrencia),
    );
  }
}
