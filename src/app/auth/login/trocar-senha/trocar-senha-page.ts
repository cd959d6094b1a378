import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';

import { ehSeguradora } from '#core/config/environment';
import { AvisoService } from '#core/overlays/aviso-service';
import { EncerramentoService } from '#core/session/encerramento-service';
import { camposIguaisValidator } from '#core/text/validators';
import { PasswordInputComponent } from '#ui/controls/password-input/password-input-component';
import { FormularioDeSenha } from '../../shared/formulario-de-senha';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { REGRAS_TAMANHO_PRIMEIRO, validarSenhaNova } from '../../shared/validar-senha-nova';

/** Shown after the log-in, before the home, while the member must change the password. */
@Component({
  selector: 'app-trocar-senha',
  imports: [PaginaDeContaComponent, PasswordInputComponent, ReactiveFormsModule],
  templateUrl: './trocar-senha-page.html',
})
export class TrocarSenhaPage extends FormularioDeSenha {
  private readonly avisoService = inject(AvisoService);
  private readonly encerramentoService = inject(EncerramentoService);

  /** This request doesn't open the general error window. */
  protected override readonly semJanelaDeErro = true;
  /** From this page, members reach the log-in only by logging out. */
  protected override readonly incerta =
    'A conexão caiu e não sabemos se a nova senha já vale. Toque em "Entrar com outra conta" e tente entrar com ela.';
  protected readonly regras = REGRAS_TAMANHO_PRIMEIRO;
  /** The controls have the names that the back end uses when it refuses a field. */
  readonly form = new FormGroup(
    {
      senha: new FormControl('', { nonNullable: true, validators: Validators.required }),
      senhaNova: new FormControl('', {
        nonNullable: true,
        validators: validarSenhaNova(this.regras),
      }),
      senhaConfirma: new FormControl('', { nonNullable: true, validators: Validators.required }),
    },
    camposIguaisValidator('senhaNova', 'senhaConfirma'),
  );

  protected override get senhaErrada(): string {
    return 'Não foi possível trocar a senha. Confira a senha atual.';
  }

  /** Logs out: otherwise no other member could log in on this phone before the password is changed. */
  protected async sair(): Promise<void> {
    await this.encerramentoService
      .encerrar()
      .catch(() => this.falha.set('Não foi possível sair agora. Tente novamente.'));
  }

  submit(): void {
    const { senha: senhaAtual, senhaNova } = this.form.getRawValue();
    const troca = this.authService.changePassword(
      { senhaAtual, senhaNova },
      ehSeguradora() ? 'true' : 'false',
    );
    void this.enviarSenha(troca, async () => {
      void this.avisoService.mostrar('Senha alterada com sucesso.');
      await this.navegacaoService.abrirComoRaiz('/');
    });
  }
}
