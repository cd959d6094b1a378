/*
 * Collects photos for the pending documents of an authorisation and sends them with a phone number
 * in one request. Each entry of `documentos` pairs a document with its own signal of photos, which
 * `anexar` and `remover` change and from which `comAnexo` derives what to send. `enviarTelefone`
 * checks the phone, builds the entries and hands the request to `envio`. An accepted answer fills
 * `enviado` and makes the list of authorisations load again; after a failure the phone sheet is
 * open and the photos are still there.
 */
import {
  Component,
  type WritableSignal,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map } from 'rxjs';

import { FotoService } from '#core/device/foto-service';
import { seTiver } from '#core/http/dados-da-resposta';
import { AutorizacoesFiltroStoreService } from '#core/member/autorizacoes-filtro-store-service';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { digitos } from '#core/text/digitos';
import { formatarTelefone } from '#core/text/telefone';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { ProtocoloComponent } from '#ui/display/cards/protocolo/protocolo-component';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { AutorizacaoService } from '../../autorizacao-service';
import type {
  AnexoPendente,
  AutorizacaoSingular,
  DocumentoPendente,
  ProtocoloDeEnvio,
} from '../../autorizacao-singular';
import { PRODUTO_SINGULAR } from '../configuracoes-de-autorizacao';
import { celularComDddValidator, criarAnexo, textoDoPrazo } from './envio-pendente';

/**
 * Holds for each document, not for the whole request: two documents may carry six photos.
 */
const FOTOS_POR_DOCUMENTO = 3;
const QUALIDADE = 75;

/** Sends photos of the documents that an authorisation still waits for. */
@Component({
  selector: 'app-anexar-documentos-autorizacao-singular',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    EnviadoComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ProtocoloComponent,
    ReactiveFormsModule,
    StatusBadgeComponent,
  ],
  templateUrl: './anexar-documentos-autorizacao-singular-page.html',
  styles: `
    .ui-row {
      min-height: 0;
      padding: 0;
    }
    .ui-row img {
      width: 44px;
      height: 44px;
      border-radius: var(--radius-control);
      object-fit: cover;
    }
  `,
})
export class AnexarDocumentosAutorizacaoSingularPage {
  private readonly autorizacaoService = inject(AutorizacaoService);
  private readonly filtroStore = inject(AutorizacoesFiltroStoreService);
  private readonly fotoService = inject(FotoService);
  protected readonly navegacaoService = inject(NavegacaoService);

  readonly autorizacao = input.required<AutorizacaoSingular>();
  readonly documentosPendentes = input.required<DocumentoPendente[]>();

  protected readonly lista = '/produtos/autorizacoes/saudeSingular';
  protected readonly limite = FOTOS_POR_DOCUMENTO;
  /**
   * A photo changes only the inner signal, so the outer list and the other documents stay as they
   * are. If `documentosPendentes` changes, the entries are built anew with empty signals, and
   * photos chosen until then are gone.
   */
  protected readonly documentos = linkedSignal(() =>
    this.documentosPendentes().map((documento) => ({
      documento,
      anexos: signal<AnexoPendente[]>([]),
    })),
  );
  /**
   * Reads each inner signal as well as the list, so adding or removing a photo brings it up to
   * date.
   */
  private readonly comAnexo = computed(() =>
    this.documentos().filter(({ anexos }) => anexos().length),
  );
  protected readonly temAnexo = computed(() => this.comAnexo().length > 0);

  protected readonly mostrarModalTelefone = signal(false);
  /**
   * Starts with the phone of the session's user, which the member may change. `nonNullable` keeps
   * the value a string, as `enviarTelefone` needs.
   */
  protected readonly telefone = new FormControl(
    formatarTelefone(inject(AuthService).currentUserValue?.usuario.telefone),
    { nonNullable: true, validators: celularComDddValidator },
  );
  protected readonly envio = new EnvioUnico('Confira a guia na lista de autorizações');
  /**
   * Stays undefined until an answer is accepted.
   */
  protected readonly enviado = signal<ProtocoloDeEnvio | null | undefined>(undefined);
  /**
   * A template reaches only members of its class, so the imported function needs a field.
   */
  protected readonly textoDoPrazo = textoDoPrazo;

  /**
   * Without a photo nothing changes. `update` works on the list as it is after the wait, not as it
   * was when the choice began. `slice` keeps the earliest photos: with three already there, a
   * fourth is dropped.
   */
  protected async anexar(
    documento: DocumentoPendente,
    anexos: WritableSignal<AnexoPendente[]>,
  ): Promise<void> {
    const foto = await this.fotoService.escolher('Opção de anexo', { qualidade: QUALIDADE });
    if (foto)
      anexos.update((outros) =>
        [...outros, criarAnexo(documento, foto)].slice(0, FOTOS_POR_DOCUMENTO),
      );
  }

  protected remover(anexo: AnexoPendente, anexos: WritableSignal<AnexoPendente[]>): void {
    // Compares the objects themselves, because photos of one document can share their key and
    // names.
    anexos.update((todos) => todos.filter((outro) => outro !== anexo));
  }

  protected async enviarTelefone(campo: CustomInputComponent): Promise<void> {
    // Marked first, so that a field the member never entered can also show its error.
    this.telefone.markAsTouched();
    if (this.telefone.invalid) {
      campo.setFocus();
      return;
    }

    const { carteira, guia } = this.autorizacao();
    // Documents without photos are left out: with photos for one of three, one entry is sent.
    // Card, guide and phone are repeated in each entry, and the phone goes without its formatting,
    // `(11) 90000-0000` as `11900000000`.
    const envios = this.comAnexo().map(({ documento, anexos }) => ({
      carteira,
      solicitacao: guia,
      servicoCodigo: documento.servicoCodigo,
      anexos: anexos(),
      telefone: digitos(this.telefone.value),
    }));
    // Nothing is cleared before the answer is known, so a failure costs the member neither photos
    // nor phone.
    const resposta = await this.envio.fazer(
      this.autorizacaoService
        .enviarDocumentosPendentes(envios)
        .pipe(map(seTiver('numeroProtocolo'))),
    );
    // The member may have closed the sheet while the request was being sent: open it again to show the failure.
    if (!resposta) return this.mostrarModalTelefone.set(true);

    this.mostrarModalTelefone.set(false);
    this.enviado.set(resposta.data);
    // A new filter object, even with the same content, makes the list of authorisations load again.
    this.filtroStore.setFiltroState(PRODUTO_SINGULAR, {
      ...this.filtroStore.getSnapshot()[PRODUTO_SINGULAR],
    });
  }
}
