import { Component, inject, input, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { of } from 'rxjs';

import { recurso, valorDe } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { emailValidator, telefoneComDddValidator } from '#core/text/validators';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { Sorteio } from './sorteio';
import { SorteiosService } from './sorteios-service';

const NAO_SALVOU = 'Não foi possível salvar sua inscrição, tente novamente mais tarde.';

@Component({
  selector: 'app-inscricao-sorteio',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    DataMomentPipe,
    EnviadoComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    VazioComponent,
  ],
  templateUrl: './inscricao-sorteio-page.html',
})
export class InscricaoSorteioPage {
  private readonly authService = inject(AuthService);
  private readonly sorteiosService = inject(SorteiosService);

  protected readonly navegacaoService = inject(NavegacaoService);

  readonly sorteio = input<Sorteio>();
  readonly idSorteio = input<string | number>();

  protected readonly valorDe = valorDe;
  protected readonly escolhido = recurso({
    params: () => ({ id: Number(this.idSorteio()), sorteio: this.sorteio() ?? null }),
    stream: ({ params: { id, sorteio } }) =>
      id ? soDados(this.sorteiosService.obterPorId(id)) : of(sorteio),
  });
  protected readonly form = new FormGroup({
    telefone: new FormControl('', { nonNullable: true, validators: telefoneComDddValidator }),
    email: new FormControl('', { nonNullable: true, validators: emailValidator }),
  });
  protected readonly envio = new EnvioUnico('Abra o sorteio outra vez', NAO_SALVOU);
  protected readonly inscrito = signal(false);

  protected async cadastrar({ id }: Sorteio): Promise<void> {
    const erro = this.conferir();
    if (erro) return this.envio.falha.set(erro);
    const { telefone, email } = this.form.getRawValue();
    const resposta = await this.envio.fazer(
      this.sorteiosService.enviarInscricao({
        idSorteio: id,
        emailUsuario: email,
        telefoneUsuario: telefone,
        nomeUsuario: this.authService.currentUserValue?.usuario.nome,
      }),
    );
    if (resposta?.data.id) this.inscrito.set(true);
    else if (resposta) this.envio.falha.set(NAO_SALVOU);
  }

  private conferir(): string | undefined {
    const { telefone, email } = this.form.getRawValue();
    if (!telefone) return 'Informe um telefone celular para prosseguir';
    if (this.form.controls.telefone.invalid)
      return 'Informe um telefone celular válido para prosseguir';
    if (!email) return 'Informe um e-mail para prosseguir';
    return this.form.invalid
      ? 'Formulário inválido! Verifique as informações antes de prosseguir.'
      : undefined;
  }
}
