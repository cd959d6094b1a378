/*
 * Asks for a CPF and uses the answer to choose the next page, a window or a message at the field.
 * `ngOnInit` loads settings that adjust the texts and decide whether strangers may sign up;
 * defaults stand in until each answer arrives. `submit` stores the CPF and hands the answer of
 * `firstAccess` to `decidir`, which combines it with the tenant's log-in variant and those
 * settings.
 */
import { Component, type OnInit, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { IonRouterLinkWithHref } from '@ionic/angular/ion-router-link';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { ehFaculdade, ehSeguradora, environment } from '#core/config/environment';
import { ModalService } from '#core/overlays/modal-service';
import type { UsuarioEncontrado } from '#core/session/conta';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { cpfValidator } from '#core/text/validators';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { paginaDaPolitica } from '../../consent/pagina-da-politica';
import { PrivacidadeService } from '../../consent/privacidade-service';
import { BotaoDeEnvioDirective } from '../../shared/botao-de-envio-directive';
import { convidarAoCadastro } from '../../shared/convidar-ao-cadastro';
import { FiguraDeContaComponent } from '../../shared/figura-de-conta/figura-de-conta-component';
import { FormularioDeConta } from '../../shared/formulario-de-conta';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';

/** The first page of a sign-up. The answer for the typed CPF decides which page follows. */
@Component({
  selector: 'acesso-primeiro-acesso',
  imports: [
    BotaoDeEnvioDirective,
    CustomInputComponent,
    FiguraDeContaComponent,
    IonRouterLinkWithHref,
    PaginaDeContaComponent,
    ReactiveFormsModule,
    RouterLink,
  ],
  templateUrl: './primeiro-acesso-page.html',
})
export class PrimeiroAcessoPage extends FormularioDeConta implements OnInit {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
  private readonly privacidadeService = inject(PrivacidadeService);

  readonly form = new FormGroup({
    cpf: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, cpfValidator],
    }),
  });

  protected readonly faculdade = ehFaculdade();
  protected readonly ajuda: HeaderAction[] = [
    { icon: 'fal fa-question-circle', label: '', fn: () => this.abrir('/home-ajuda') },
  ];
  /**
   * Recovery counts as open until the settings say otherwise.
   */
  protected readonly HabilitarRecuperacaoSenha = signal(true);
  protected readonly textoUsuarioCadastrado = signal(
    'Parece que já existe um usuário cadastrado com esse CPF, experimente verificar em sua caixa de e-\u2060mail se já existe uma senha temporária, ou ',
  );
  protected readonly exibirPoliticaPrivacidade = signal(false);
  protected readonly descricaoPoliticaPrivacidade = signal(
    'Acesse o link abaixo para visualizar nosso',
  );
  /**
   * Read only when `decidir` runs, so an answer that arrives before the settings is judged by this
   * default.
   */
  private habilitarCadastroPotencialCliente = true;
  /**
   * The tenant's name is fixed when the page is created; the settings may replace the whole text
   * later.
   */
  private descricaoModalCadastro = `Agradecemos o seu interesse na ${environment.nomeTenant}. O acesso ao aplicativo é exclusivo para
    beneficiários. Quer se tornar um cliente? Contate a Vestra mais próxima e saiba como aderir.`;

  ngOnInit(): void {
    // If the settings can't be read, the defaults above apply, and everybody may go on.
    const error = (erro: unknown) => console.warn(erro);
    const { idTenant } = environment;
    // The requests are independent of one another: if one fails, its own defaults remain and the
    // others still take effect.
    this.addSubscriptions(
      this.configuracaoService.obterConfiguracaoApp(false, { idTenant }).subscribe({
        next: ({ data }) => {
          // The settings come as a list of key and value pairs. A missing list or key gives
          // undefined.
          const valor = (nome: string) => data?.find(({ chave }) => chave === nome)?.valor;
          const habilitar = valor('habilitarCadastroPotencialCliente');
          // The value is text, and 'false' would count as true if tested directly, hence the
          // comparison. 'false' closes the sign-up to strangers, while a missing key leaves the
          // default of true.
          if (habilitar) this.habilitarCadastroPotencialCliente = habilitar === 'true';
          this.descricaoModalCadastro =
            valor('descricaoModalCadastro') || this.descricaoModalCadastro;
        },
        error,
      }),
      this.configuracaoService.getConfiguracaoAutenticacaoApp().subscribe({
        next: ({ data }) => {
          this.HabilitarRecuperacaoSenha.set(data.habilitarRecuperacaoSenha);
          if (data.habilitarRecuperacaoSenha) return;
          // Reached only with recovery closed. The default text is replaced by the tenant's own
          // message, because it leads up to an offer to reset the password.
          this.textoUsuarioCadastrado.set(environment.mensagemRecuperacaoSenhaOFFPrimeiroAcesso);
        },
        error,
      }),
      this.privacidadeService.buscarPoliticaPrivacidade().subscribe({
        next: ({ exibirNoCadastroRapido, descricaoCadastroRapido }) => {
          this.exibirPoliticaPrivacidade.set(!!exibirNoCadastroRapido);
          // A missing or empty description keeps the default sentence.
          this.descricaoPoliticaPrivacidade.update((padrao) => descricaoCadastroRapido || padrao);
        },
        error,
      }),
      this.authService.currentUser.subscribe((atual) => {
        // Fills in a CPF that is already known. Without a user, the field is left as it is.
        if (atual?.usuario) this.form.patchValue({ cpf: atual.usuario.cpf });
      }),
    );
  }

  submit(): void {
    const { cpf } = this.form.getRawValue();
    this.authService.setUsuarioValues({ cpf });
    void this.perguntar(this.authService.firstAccess(cpf), (data) => this.decidir(data));
  }

  protected abrir(rota: string): Promise<boolean> {
    return this.navegacaoService.avancar(rota);
  }

  protected abrirTermoPoliticaPrivacidade(): void {
    // The insurer's policy opens in an external browser, that of the other tenants on a page of
    // the app.
    if (ehSeguradora()) {
      void this.linkExternoService.abrirNavegadorExternoSemAlertaSaida(paginaDaPolitica());
    } else {
      void this.abrir('/politica-privacidade');
    }
  }

  /**
   * A first access is tested before a pending confirmation, so the latter counts only when
   * `primeiroAcesso` is false. The 'odonto' variant comes before everything else and ignores the
   * setting for strangers. If nothing applies, the CPF already has an account.
   */
  private async decidir(encontrado: UsuarioEncontrado): Promise<void> {
    const { primeiroAcesso, aguardandoConfirmacao, usuario } = encontrado;
    if (primeiroAcesso && environment.rn_login === 'odonto') {
      await this.modalCastrar();
    } else if (primeiroAcesso) {
      // With the setting off, a known `usuario` still goes on to '/dados-validacao'; without one,
      // the explanatory window opens instead.
      if (this.habilitarCadastroPotencialCliente || usuario) await this.abrir('/dados-validacao');
      else await this.exibeModalPotencialCliente();
    } else if (aguardandoConfirmacao) {
      // The flag and the found user are stored before navigating, so that they are in place when
      // the code page opens.
      this.authService.setReenviarCadastro(true);
      this.guardarEncontrado(usuario);
      await this.abrir('/insere-codigo');
    } else {
      this.jaPossui();
    }
  }

  /** 'erro-content' makes the field show the message that the page's template has put inside it. */
  private jaPossui(): void {
    this.setCustomError('cpf', 'erro-content');
  }

  /**
   * The sign-up doesn't start here: '/dados-validacao' is opened only by the callback passed to
   * the invitation.
   */
  private modalCastrar(): Promise<void> {
    const cor = this.faculdade ? 'orange' : 'green';
    return convidarAoCadastro(
      this.modalService,
      () => void this.abrir('/dados-validacao'),
      `assets/img/acesso/usuario-cadastro-${cor}.svg`,
    );
  }

  /**
   * No actions are offered, since there is no next step for a stranger: the member stays on this
   * page.
   */
  private async exibeModalPotencialCliente(): Promise<void> {
    await this.modalService.presentModal({
      title: '',
      description: this.descricaoModalCadastro,
      imagerUrl: 'assets/img/exclamacao-circle.svg',
      actions: [],
    });
  }
}
