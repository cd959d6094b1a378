import { Component, inject, signal, viewChild } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { ehSeguradora } from '#core/config/environment';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { PaginaQueEspera } from '#core/navigation/pagina-que-espera';
import { AvisoService } from '#core/overlays/aviso-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { camposIguaisValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CadastroSenhaDezevizComponent } from '#ui/controls/cadastro-senha-dezeviz/cadastro-senha-dezeviz-component';
import { DezevizButtonComponent } from '#ui/controls/dezeviz-button/dezeviz-button-component';
import { InstrucaoSenhaComponent } from '#ui/controls/instrucao-senha/instrucao-senha-component';
import { PasswordInputComponent } from '#ui/controls/password-input/password-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import {
  REGRAS_TAMANHO_POR_ULTIMO,
  validarSenhaNova,
} from '../../../auth/shared/validar-senha-nova';

const SUCESSO = 'Senha alterada com sucesso!';
/** How long insurers' members can read that it worked before the page closes, in ms. */
const LEITURA = 2000;

/** Changes the password of a logged-in member, who must also enter the current one. */
@Component({
  selector: 'orbel-alterar-senha',
  imports: [
    CadastroSenhaDezevizComponent,
    DezevizButtonComponent,
    GenericHeaderComponent,
    InstrucaoSenhaComponent,
    IonContent,
    IonFooter,
    PasswordInputComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './alterar-senha-page.html',
})
export class AlterarSenhaPage extends BaseFormPage {
  private readonly authService = inject(AuthService);
  private readonly avisoService = inject(AvisoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly pagina = new PaginaQueEspera();
  private readonly toastDezevizService = inject(ToastDezevizService);

  protected readonly isDezevizVestra = ehSeguradora();
  private readonly cadastroSenha = viewChild(CadastroSenhaDezevizComponent);

  /** The controls have the names that the back end uses when it refuses a field. */
  readonly form = new FormGroup(
    {
      senha: new FormControl('', { nonNullable: true, validators: Validators.required }),
      senhaNova: new FormControl('', {
        nonNullable: true,
        validators: validarSenhaNova(REGRAS_TAMANHO_POR_ULTIMO),
      }),
      senhaConfirma: new FormControl('', { nonNullable: true, validators: Validators.required }),
    },
    camposIguaisValidator('senhaNova', 'senhaConfirma', 'Senha não corresponde'),
  );
  protected readonly infosSenhaForte = signal(REGRAS_TAMANHO_POR_ULTIMO);
  protected readonly envio = new EnvioUnico(
    'Confira se a nova senha já vale',
    'Não foi possível trocar a senha. Confira a senha atual, ou tente novamente em instantes.',
  );
  /** The password has been changed. The page stays open a moment longer, and must not send it again. */
  private trocada = false;

  constructor() {
    super();
    this.addSubscriptions(
      inject(ConfiguracaoService)
        .getConfiguracaoAutenticacaoApp()
        .subscribe({
          next: ({ data }) => {
            if (data && !data.habilitarSenhaForteCadastroRecuperacao) this.aceitarQualquerSenha();
          },
          // If the settings can't be read, the strict rules for the password stay.
          error: (erro: unknown) => console.warn(erro),
        }),
    );
  }

  /**
   * Called by the insurers' form: with the new password when it is strong and was typed twice alike, otherwise
   * with null.
   */
  protected aprovar(senha: string | null): void {
    this.form.patchValue({ senhaNova: senha ?? '', senhaConfirma: senha ?? '' });
  }

  /** The insurers' form for the new password shows its errors itself. */
  override obterCamposInvalidos(): void {
    this.cadastroSenha()?.mostrarErros();
    this.apontarErro();
  }

  submit(): void {
    if (!this.envio.enviando() && !this.trocada) void this.enviar();
  }

  private async enviar(): Promise<void> {
    const { senha: senhaAtual, senhaNova } = this.form.getRawValue();
    const resposta = await this.envio.fazer(
      this.comRecusaNosCampos(
        this.authService.changePassword(
          { senhaAtual, senhaNova },
          this.isDezevizVestra ? 'true' : 'false',
        ),
      ),
    );
    if (this.envio.abandonado) return;
    if (resposta) await this.concluir();
    else if (this.isDezevizVestra) this.avisarSeguradora(this.envio.falha(), 'danger');
    // This request doesn't open the general error window in any build: show the error here.
    else void this.avisoService.mostrar(this.envio.falha(), 6000, 'danger');
  }

  private async concluir(): Promise<void> {
    this.trocada = true;
    this.form.markAsPristine();
    if (this.isDezevizVestra) {
      this.avisarSeguradora(SUCESSO, 'success');
      const leitura = new Promise((resolve) => setTimeout(resolve, LEITURA, true));
      if (await this.pagina.receber(leitura))
        await this.navegacaoService.voltarPara('/orbel/seguranca-conta');
    } else {
      await this.navegacaoService.voltarAoPerfil();
      await this.avisoService.mostrar(SUCESSO, 6000);
    }
  }

  /** Shows the toast above the buttons at the foot of the page. */
  private avisarSeguradora(title: string, color: 'danger' | 'success'): void {
    this.toastDezevizService.showToast({ title, color, toastPosition: 'md-bottom' });
  }

  private aceitarQualquerSenha(): void {
    this.infosSenhaForte.set([]);
    this.f.senhaNova.setValidators(Validators.required);
    this.f.senhaNova.updateValueAndValidity();
  }
}
