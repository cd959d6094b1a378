/*
 * Joins two sources on one page: the user of the session, read as a signal, and two lists asked of
 * ContatosService, of which the chosen tab shows one. Changing the account's own e-mail or phone
 * opens a sheet, and both lists are reloaded afterwards. Editing one of the insurer's contacts
 * takes a longer way: an options list, then a face check, whose success navigates to the edit page
 * with the contact in the navigation state. A single field holds the running check, so that a new
 * check, a return to this page or its destruction ends the old one.
 */
import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { Subscription } from 'rxjs';

import { consulta } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { RefreshTokenService } from '#core/member/refresh-token-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { AuthService } from '#core/session/auth-service';
import { marcarLugar } from '#core/state/ainda-aqui';
import { juntar } from '#core/text/juntar';
import { formatarTelefone } from '#core/text/telefone';
import { textoDe } from '#core/text/texto';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { BiometriaFacialService } from '../../../auth/biometrics/biometria-facial-service';
import { statusDe } from '../../shared/envio-de-cadastro';
import { lerTelefoneDaConta } from '../../shared/telefone-da-conta';
import {
  ContatosService,
  type DadoContatoDezeviz,
  TIPOS_DE_CONTATO,
  type TipoAlteracao,
} from '../contatos-service';

/** The account's e-mail and phone. Below them are the contacts that the insurer keeps. */
@Component({
  selector: 'app-dados-de-contato',
  imports: [
    CarregandoComponent,
    CustomSegmentComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
    VazioComponent,
  ],
  templateUrl: './dados-de-contato-page.html',
  styles: `
    .ui-row-title {
      overflow-wrap: anywhere;
    }
    .ui-chips:not(:empty) {
      margin-top: var(--space-1);
    }
  `,
})
export class DadosDeContatoPage {
  private readonly biometriaFacialService = inject(BiometriaFacialService);
  private readonly contatosService = inject(ContatosService);
  private readonly folhaService = inject(FolhaService);
  private readonly listaDeOpcoes = inject(ListaDeOpcoesService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly refreshTokenService = inject(RefreshTokenService);
  private readonly toast = inject(ToastDezevizService);
  /**
   * Undefined until `currentUser` first emits, which is why its readers go through `?.`.
   */
  private readonly logado = toSignal(inject(AuthService).currentUser);

  /**
   * If `lerTelefoneDaConta` finds no number in the account's phone, the raw text is shown as it
   * came. Without a user the e-mail is undefined and the phone is empty, but both rows remain.
   */
  protected readonly daConta = computed(() => {
    const { email, telefone = '' } = this.logado()?.usuario ?? {};
    const { numero } = lerTelefoneDaConta(telefone);
    return [
      { tipo: 'email', rotulo: 'E-mail', valor: email },
      { tipo: 'telefone', rotulo: 'Telefone', valor: numero ? formatarTelefone(numero) : telefone },
    ] as const;
  });
  protected readonly abas = [
    { value: 'email', label: 'E-mails' },
    { value: 'telefone', label: 'Telefones' },
  ];
  protected readonly tabSelected = signal<TipoAlteracao>('email');
  /**
   * The keys must be the values of `TipoAlteracao`, since `lista` looks a query up by the selected
   * tab.
   */
  private readonly listas = {
    email: consulta(() => this.contatosService.getDadosContatoDezevizEmail()),
    telefone: consulta(() => this.contatosService.getDadosContatoDezevizTelefone()),
  };
  /**
   * Gives the query itself and not its value, so that the template can also see its loading and
   * error states. Changing tabs only picks the other query.
   */
  protected readonly lista = computed(() => this.listas[this.tabSelected()]);
  /**
   * The number in brackets is what `statusDe` finds in the error: 503 gives `[PF 503]`, and no
   * status gives `[PF 0]`.
   */
  protected readonly textoDaFalha = computed(
    () => `Lamentamos o imprevisto\n[PF ${statusDe(this.lista().error()) ?? 0}]`,
  );
  protected readonly tipos = TIPOS_DE_CONTATO;
  private biometria?: Subscription;

  constructor() {
    aoVoltar(() => {
      // The member has given up the face check: a later check must not open this contact.
      this.biometria?.unsubscribe();
      // Both lists, whichever tab is open: the sheet and the edit page handle either kind.
      this.obterDados();
      // A new token brings the account's own e-mail and phone.
      void this.refreshTokenService.refreshToken().catch(() => undefined);
    });
    // Without this, a check that ends after the page is gone would still navigate to the contact.
    inject(DestroyRef).onDestroy(() => this.biometria?.unsubscribe());
  }

  protected obterDados(): void {
    this.listas.email.reload();
    this.listas.telefone.reload();
  }

  /**
   * An e-mail wins over the phone's parts. The "+" that `ddi` lacks is put back here, and just the
   * code 55 gets the Brazilian format: `ddi` "1" with number "2025550123" keeps its digits as they
   * are, after "+1".
   */
  protected descrever({ email, ddi, ddd, number }: DadoContatoDezeviz): string {
    const numero = textoDe(ddd) + textoDe(number);
    return email || juntar(' ', ddi && `+${ddi}`, ddi === '55' ? formatarTelefone(numero) : numero);
  }

  protected async alterar(tipo: TipoAlteracao): Promise<void> {
    // The sheet needs the user as an input, so without one it is not opened.
    const usuario = this.logado()?.usuario;
    if (!usuario) return;
    // The `import()` sits inside the function, so the sheet's code is loaded when it is first
    // opened and not together with this page.
    await this.folhaService.abrir(
      () =>
        import('../alterar-contato/alterar-contato-modal-component').then(
          (m) => m.AlterarContatoModalComponent,
        ),
      { tipo, usuario },
    );
    // Runs however the sheet was closed, because its result is not looked at.
    this.obterDados();
  }

  protected async abrirOpcoes(data: DadoContatoDezeviz): Promise<void> {
    // Read before the waits below: the route must name the kind of `data`, even if the tab changes
    // meanwhile.
    const tipo = this.tabSelected();
    // One option exists, so a truthy answer means "Editar". Its value is 1 because 0 would look
    // like a dismissed list.
    if (
      !(await this.listaDeOpcoes.escolher({
        title: 'Opções do contato',
        items: [{ label: 'Editar', value: 1 }],
      }))
    )
      return;
    // Taken before the check starts. A failure may come much later, and `aqui()` then decides
    // whether the toast is still shown.
    const aqui = marcarLugar();
    // A second choice replaces a check that is still running; otherwise both could navigate, each
    // with its own contact.
    this.biometria?.unsubscribe();
    this.biometria = this.biometriaFacialService
      .executarProcessoBiometria('dadoscontato')
      .subscribe({
        // If pages of the face check were open, the contact's page replaces them.
        next: (semPaginas) =>
          void this.navegacaoService.avancar(
            `/orbel/dados-cadastrais/manter-dados-contato/${tipo}`,
            { state: { data }, replaceUrl: !semPaginas },
          ),
        error: () =>
          aqui() &&
          this.toast.showToast({
            color: 'danger',
            title: 'Não foi possível iniciar a biometria facial',
            description: 'Tente novamente mais tarde',
          }),
      });
  }
}
