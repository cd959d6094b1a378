/*
 * Keeps a current care token on the screen for the card it is given, and lets the member share
 * that token as text. The card number drives a resource: it gets a position if it may, asks for
 * the token, builds the QR text and goes round again through `renovar`. Sharing runs apart from
 * that cycle: it first confirms a phone number in a modal, then takes whatever token is current at
 * that moment.
 */
import { Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { Validators } from '@angular/forms';
import { type Observable, catchError, defer, map, of, switchMap, timeout } from 'rxjs';

import { CompartilharService } from '#core/device/compartilhar-service';
import { GeoLocalizacaoService } from '#core/device/geo-localizacao-service';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { recurso, valorDe } from '#core/http/consulta';
import type { Coordenada } from '#core/models/coordenada';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { telefoneParaEnviar } from '#core/text/telefone';
import { CartaoVestraService } from '../../cartao-vestra-service';
import type { DadosCartaoVestra } from '../../dados-cartao-vestra';
import { type TokenComQr, exigirToken, renovar } from '../../shared/contagem';
import { PainelDoTokenComponent } from '../../shared/painel-do-token/painel-do-token-component';
import { imagensDoCartao } from '../aparencia-do-cartao';
import { montarTextoQrCode } from '../texto-do-qr-code';

/**
 * After this time, in ms, the token is asked for without the phone's location: the member is waiting at a
 * reception desk.
 */
const PRAZO_DA_POSICAO = 3000;

/** The care token of a cooperative's card. When one expires, the next is loaded by itself. */
@Component({
  selector: 'gerar-token',
  imports: [PainelDoTokenComponent],
  template: `
    <app-painel-do-token [token]="token" [fundo]="fundoQuorsa()" />
    @if (compartilharToken() && token.hasValue()) {
      <button type="button" class="ui-button" (click)="compartilhar()">
        <i class="fal fa-share-alt" aria-hidden="true"></i>Compartilhar
      </button>
    }
  `,
  host: { class: 'ui-stack' },
})
export class GerarTokenComponent {
  private readonly avisoService = inject(AvisoService);
  private readonly cartaoVestraService = inject(CartaoVestraService);
  private readonly compartilharService = inject(CompartilharService);
  private readonly geoLocalizacaoService = inject(GeoLocalizacaoService);
  private readonly modalService = inject(ModalService);

  readonly cartaoVestra = input.required<DadosCartaoVestra>();
  readonly compartilharToken = input(false, { transform: booleanAttribute });
  readonly permiteLocalizacao = input(false, { transform: booleanAttribute });

  /**
   * Starts as the phone number of the session, or empty without one. A number the member confirms
   * replaces it, so the next share in this component is prefilled with the corrected number.
   */
  private contatoUsuario = inject(AuthService).currentUserValue?.usuario.telefone ?? '';
  /** Only another card needs a new token, not newer data of the same card. */
  private readonly carteira = computed(() => this.cartaoVestra().carteira);

  protected readonly fundoQuorsa = computed(() =>
    this.cartaoVestra().planoQuorsa ? imagensDoCartao().verso : null,
  );
  protected readonly token = recurso({
    params: this.carteira,
    stream: ({ params }) => renovar(this.gerarToken(params)),
  });

  /**
   * `cartaoVestra` is read only when the token arrives, so the QR text uses the newest data of the
   * card, even though newer data alone asks for no token.
   */
  private gerarToken(carteira: string): Observable<TokenComQr> {
    return this.posicao().pipe(
      switchMap((posicao) =>
        this.cartaoVestraService.gerarToken(
          carteira,
          posicao?.latitude?.toString(),
          posicao?.longitude?.toString(),
          ...SEM_AVISOS,
        ),
      ),
      map(exigirToken),
      map(({ token, duracao }) => ({
        codigo: token,
        validade: duracao,
        qr: montarTextoQrCode(this.cartaoVestra(), token),
      })),
    );
  }

  /**
   * Gives a position or null but no error, so a refusal, a failed reading or the time limit still
   * leads to a token request. `defer` reads the permission anew on each subscription, and the
   * async function turns a thrown error into a rejection that `catchError` can handle. A position
   * that comes after the limit is dropped.
   */
  private posicao(): Observable<Coordenada | null> {
    return defer(async () =>
      this.permiteLocalizacao() ? this.geoLocalizacaoService.obterCoordenadaAtual(false) : null,
    ).pipe(
      timeout(PRAZO_DA_POSICAO),
      catchError(() => of(null)),
    );
  }

  protected async compartilhar(): Promise<void> {
    // The regular expression formats only 10 or 11 digits: 2 + 5 + 4 digits become the 14
    // characters that `maxlength` allows, and 2 + 4 + 4 become 13. Any other value is put in the
    // field unchanged.
    const modal = await this.modalService.presentModal({
      title: 'Qual é o seu telefone?',
      description: 'Precisamos da confirmação do seu número para que a clínica entre em contato.',
      showCloseButton: false,
      inputs: [
        {
          name: 'tel',
          label: 'Número de telefone',
          value: telefoneParaEnviar(this.contatoUsuario).replace(
            /^(\d\d)(\d{4,5})(\d{4})$/,
            '($1)$2-$3',
          ),
          maxlength: 14,
          validators: Validators.required,
        },
      ],
      actions: [
        { label: 'Cancelar', type: 'dismiss', fill: 'outline' },
        { label: 'Confirmar', type: 'submit', color: 'primary' },
      ],
    });
    const { data } = await modal.onDidDismiss<{ tel?: string }>();
    // A modal closed without a number ends the share here and leaves the remembered number as it
    // was.
    if (!data?.tel) return;
    this.contatoUsuario = data.tel;
    // Read after the modal has closed, because the token may have been replaced while the member
    // was typing.
    const token = valorDe(this.token);
    if (!token) {
      // The token has expired while the member confirmed the number, and the next one is still loading.
      await this.avisoService.mostrar(
        'O token está sendo renovado. Toque em Compartilhar de novo.',
      );
      return;
    }
    // An absent field becomes an empty string, so the shared text doesn't read "undefined".
    const { nomeBeneficiario = '', carteira = '' } = this.cartaoVestra();
    const texto = [
      `Nome: ${nomeBeneficiario}`,
      `Carteira: ${carteira}`,
      `Token: ${token.codigo}`,
      `Telefone: ${data.tel}`,
    ].join(' \n ');
    await this.compartilharService.compartilharOuAvisar({ texto, assunto: 'Cartão Virtual' });
  }
}
