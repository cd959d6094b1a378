/*
 * Shows both sides of one card, shares them as pictures and, for health cards, offers a token that
 * is renewed while its tab is open. The route inputs drive everything: the line and number load
 * the faces, and the line also picks the texts, the notice and the page view to log. The token tab
 * depends on the faces too, because a refusal there hides it. Sharing takes the faces it is given,
 * writes both as files and passes them on with a text.
 */
import { Component, computed, effect, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, concatMap, map, switchMap } from 'rxjs';

import { environment } from '#core/config/environment';
import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ArquivosService } from '#core/device/arquivos-service';
import { CompartilharService } from '#core/device/compartilhar-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { dadosOuNulo } from '#core/http/dados-da-resposta';
import { motivoDaFalha } from '#core/http/desfecho';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { umaVez } from '#core/state/uma-vez';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';
import { SnackbarComponent } from '#ui/overlays/snackbar/snackbar-component';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { CartaoACaminhoComponent } from '../../shared/cartao-a-caminho-component';
import { type TokenComQr, exigirToken, renovar } from '../../shared/contagem';
import { copiarNumero } from '../../shared/copiar-numero';
import { PainelDoTokenComponent } from '../../shared/painel-do-token/painel-do-token-component';
import { VirarCartaoComponent } from '../../shared/virar-cartao/virar-cartao-component';
import { AvisoDoCartaoService } from '../aviso-do-cartao-service';
import {
  CartaoNegado,
  type Face,
  type Faces,
  FacesDoCartaoService,
  enderecoDaFace,
  fotoDe,
} from '../faces-do-cartao-service';
import { LINHAS_DE_CARTAO, type LinhaDeCartao } from '../linhas-de-cartao';

/** A card of one of the insurer's lines, which the route names. Health cards also have a token. */
@Component({
  selector: 'app-carteira-seguradora',
  imports: [
    CartaoACaminhoComponent,
    CustomSegmentComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ListaDeDadosComponent,
    NumeroCartaoPipe,
    PainelDoTokenComponent,
    SnackbarComponent,
    FalhaComponent,
    VazioComponent,
    VirarCartaoComponent,
  ],
  templateUrl: './carteira-seguradora-page.html',
  styleUrls: ['../../shared/pagina-do-cartao.scss', './carteira-seguradora-page.scss'],
  host: { '[attr.line]': 'linha()' },
})
export class CarteiraSeguradoraPage {
  private readonly arquivosService = inject(ArquivosService);
  private readonly avisoService = inject(AvisoService);
  private readonly compartilharService = inject(CompartilharService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly facesDoCartaoService = inject(FacesDoCartaoService);
  private readonly rede = inject(NetworkAvaliableService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);
  protected readonly navegacaoService = inject(NavegacaoService);

  readonly linha = input.required<LinhaDeCartao>();
  readonly numero = input.required<string>();
  /** Together with `proposta` it names a life policy. */
  readonly certificado = input<string>();
  readonly proposta = input<string>();
  /** If "true", the page opens on the token. */
  readonly exibirToken = input<string | boolean>();

  protected readonly dados = computed(() => LINHAS_DE_CARTAO[this.linha()]);
  /**
   * For health and dental, the name of the line is also the name of the service's method, so
   * 'odonto' calls `odonto(numero)`. Life needs the certificate and proposal as well, and a
   * missing one is sent as an empty string. If the service emits more than one pair, `concatMap`
   * finishes drawing each before the next, so a later pair can't be overtaken by an earlier one.
   */
  protected readonly faces = recurso({
    params: () => ({ linha: this.linha(), numero: this.numero() }),
    stream: ({ params: { linha, numero } }) =>
      (linha === 'vida'
        ? this.facesDoCartaoService.vida(this.certificado() ?? '', this.proposta() ?? '', numero)
        : this.facesDoCartaoService[linha](numero)
      ).pipe(concatMap((faces) => this.desenhar(faces))),
  });
  /**
   * The network is checked only after the faces have failed, so a card that did load is still
   * shown while offline.
   */
  protected readonly semRede = computed(
    () => this.faces.status() === 'error' && !this.rede.checarSeOnline(),
  );
  protected readonly negado = computed(() => this.faces.error() instanceof CartaoNegado);
  protected readonly showVerso = signal(false);
  protected readonly enderecoDaFace = enderecoDaFace;
  protected readonly motivoDaFalha = motivoDaFalha;
  /** A side of the card whose picture can't be shown. The page then shows its number and data instead. */
  protected readonly semImagem = signal<Face | undefined>(undefined);

  /**
   * Asks only for health cards. For the other lines `false || undefined` gives undefined, which
   * means there is nothing to load; a plain false would count as a parameter.
   */
  private readonly chaveDoToken = recurso({
    params: () => this.linha() === 'saude' || undefined,
    stream: () => dadosOuNulo(this.saudeSeguradoraService.getExibirToken()),
  });
  /**
   * The token is offered until the back end says no: a member at a reception desk shouldn't wait for that
   * answer.
   */
  protected readonly retornoExibirToken = computed(
    () => this.linha() === 'saude' && this.chaveDoToken.value() !== false && !this.negado(),
  );
  protected readonly segmentOptions = [
    { value: 'cartao', label: 'Meu Cartão' },
    { value: 'token', label: 'QRCode/Token' },
  ];
  /**
   * The member can switch tabs freely, but a new value of `exibirToken` sets the tab again.
   * `String()` makes the text "true" from the URL and the boolean true equal; a missing value
   * becomes "undefined" and opens the card.
   */
  protected readonly tab = linkedSignal<unknown>(() =>
    String(this.exibirToken()) === 'true' ? 'token' : 'cartao',
  );
  /**
   * Both conditions matter: if the back end says no while the token tab is open, this turns false
   * and the token stops.
   */
  protected readonly noToken = computed(() => this.retornoExibirToken() && this.tab() === 'token');
  /**
   * Leaving the tab makes the parameter undefined, which ends the renewal. Coming back asks for a
   * new token.
   */
  protected readonly token = recurso({
    params: () => (this.noToken() ? this.numero() : undefined),
    stream: ({ params }) => renovar(this.gerarToken(params)),
  });

  protected readonly copiarNumeroCartao = copiarNumero();

  constructor() {
    // Injected here because the stream below runs later, outside the injection context.
    const avisoDoCartaoService = inject(AvisoDoCartaoService);
    // Nobody reads the result. The resource exists for its effect, and runs again if the route
    // changes the line.
    recurso({
      params: this.linha,
      stream: ({ params }) => avisoDoCartaoService.mostrar(params),
    });
    // Reads `dados`, so the view is logged again when the line changes.
    effect(() => this.eventLoggerService.logPageView(this.dados().pagina));
  }

  /** Waits until the picture of the front is decoded, so that the card appears all at once. */
  private async desenhar(faces: Faces): Promise<Faces> {
    const frente = new Image();
    frente.src = enderecoDaFace(faces.frente);
    // A picture that can't be decoded must not fail the whole card, so the rejection is dropped
    // and the faces go on to the page.
    await frente.decode().catch(() => undefined);
    return faces;
  }

  protected readonly compartilharCartao = umaVez(async ({ frente, verso }: Faces) => {
    const { evento, mensagem } = this.dados();
    this.eventLoggerService.log(`${evento}${environment.idTenant}`);
    try {
      // Both files must be written before the share sheet opens. If either side fails, nothing is
      // shared and the notice below appears.
      const arquivos = await Promise.all([
        this.gravar('frente', frente),
        this.gravar('verso', verso),
      ]);
      const texto = `${mensagem} ${environment.nomeTenant}! ${this.numero()}`;
      await this.compartilharService.compartilhar({ texto, assunto: 'Cartão Virtual', arquivos });
    } catch (erro) {
      // Closing the share sheet is the member's own choice, so it passes without a message. Other
      // errors, including those from drawing or writing a picture, show the notice.
      if (erro instanceof ErroDispositivo && erro.motivo === 'cancelado') return;
      void this.avisoService.mostrar('Não foi possível compartilhar. Tente novamente.');
    }
  });

  private async gravar(nome: string, face: Face): Promise<string> {
    return this.arquivosService.gravar(`cartao-${nome}`, await fotoDe(face));
  }

  /**
   * Permission comes first, so a refused card never asks for a QR code. That refusal becomes an
   * error of `token`, while `negado` looks only at the faces. The holder's name from the check is
   * carried into the result, since the answer with the code isn't used for it.
   */
  private gerarToken(numero: string): Observable<TokenComQr> {
    return this.facesDoCartaoService.exigirPermissao(numero).pipe(
      switchMap((pessoa) =>
        this.saudeSeguradoraService.getQRCode(numero, true).pipe(
          map(exigirToken),
          map(({ token, segundosValidade, conteudo }) => ({
            codigo: String(token),
            validade: segundosValidade,
            qr: conteudo,
            pessoa,
            cartao: numero,
          })),
        ),
      ),
    );
  }
}
