/*
 * Shows the questions one by one and sends the answers together at the end. `ngOnInit` loads the
 * questions, and `montar` builds one required control for each, under its `indice`; `progress` is
 * a position in the list, a different number that must not be used as a key. `next` and `previous`
 * move that position, and `submit` posts the answers. No questions or a refusal lead to
 * `exibirErro`, while an accepted questionnaire updates the stored user and opens the page for the
 * new password.
 */
import { Component, type OnInit, computed, signal, viewChild } from '@angular/core';
import { FormControl, FormRecord, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonItem } from '@ionic/angular/ion-item';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';

import type { PerguntaRecuperacao, QuestionarioAceito } from '#core/session/conta';
import { StringUtils } from '#core/text/string-utils';
import { ErrorMsgComponent } from '#ui/controls/error-msg/error-msg-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { FormularioDoQuestionario } from '../formulario-do-questionario';

type Opcao = PerguntaRecuperacao['respostas'][number];

/** Questions that only the member can answer, one at a time. */
@Component({
  selector: 'app-questionario-recupera-senha',
  imports: [
    CarregandoComponent,
    ErrorMsgComponent,
    IonItem,
    IonProgressBar,
    IonRadio,
    IonRadioGroup,
    PaginaDeContaComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './questionario-recupera-senha-page.html',
  styleUrl: './questionario-recupera-senha-page.scss',
})
export class QuestionarioRecuperaSenhaPage extends FormularioDoQuestionario implements OnInit {
  private readonly quadro = viewChild.required(PaginaDeContaComponent);

  /** The answers, by the question's `indice`. */
  readonly form = new FormRecord<FormControl<Opcao | null>>({});
  protected readonly questionario = signal<PerguntaRecuperacao[]>([]);
  /** The position of the current question, from 0. */
  protected readonly progress = signal(0);
  /**
   * Undefined while the questions are not there yet.
   */
  protected readonly atual = computed(() => this.questionario().at(this.progress()));
  protected readonly ultima = computed(() => this.progress() === this.questionario().length - 1);

  ngOnInit(): void {
    if (!this.cpf) return;
    void this.enviarOuSair(
      this.authService.getQuestionarioRecuperarSenhaDezeviz(this.cpf, true),
      (perguntas) => (perguntas?.length ? this.montar(perguntas) : this.exibirErro()),
    );
  }

  submit(): void {
    // Goes by the list and not by the form, because an object yields number-like keys in rising
    // order: questions 0, 6, 5 would come out as 0, 5, 6.
    const respostas = this.questionario().map(({ indice }) => ({
      indice,
      resposta: this.form.controls[indice].value?.resposta ?? '',
    }));
    void this.enviarOuSair(
      this.authService.postQuestionarioRecuperarSenhaDezeviz(this.cpf, respostas, true),
      (aceito) => (aceito ? this.abrirNovaSenha(aceito) : this.exibirErro()),
    );
  }

  protected next(): void {
    // Checks the current question alone, since the form as a whole stays invalid while later
    // questions are open.
    const controle = this.form.controls[this.atual()?.indice ?? ''];
    if (controle.invalid) {
      // `onlySelf` keeps the form itself from counting as changed when nothing has been answered.
      controle.markAsDirty({ onlySelf: true });
      controle.markAsTouched();
      this.obterCamposInvalidos();
    } else {
      this.irPara(this.progress() + 1);
    }
  }

  protected previous(): void {
    this.irPara(this.progress() - 1);
  }

  private get cpf(): string {
    return StringUtils.rmNonNumbers(this.authService.currentUserValue?.usuario?.cpf);
  }

  private montar(lista: PerguntaRecuperacao[]): void {
    // The back end may leave out the `indice` of the first question, which is 0.
    const perguntas = lista.map((uma, lugar) => ({ ...uma, indice: uma.indice ?? lugar }));
    // With `indice` missing, 6 and 5, the controls get the keys "0", "6" and "5".
    for (const { indice } of perguntas) {
      this.form.addControl(
        String(indice),
        new FormControl<Opcao | null>(null, Validators.required),
      );
    }
    // Set after the controls exist, because `next` and `submit` look them up by the `indice` of
    // these questions.
    this.questionario.set(perguntas);
  }

  private irPara(indice: number): void {
    this.progress.set(indice);
    this.quadro().irAoTitulo();
  }

  private async abrirNovaSenha(aceito: QuestionarioAceito): Promise<void> {
    const { nome, dataNascimento, celular: telefone, email, resultado: codigo } = aceito;
    // The order matters: a CPF in the stored user replaces the one with digits only, and the data
    // from the answer, coming last, replaces what was stored.
    this.authService.setUsuarioValues({
      cpf: this.cpf,
      ...this.authService.currentUserValue?.usuario,
      nome,
      dataNascimento,
      telefone,
      email,
    });
    // The code travels in the navigation state, so it doesn't become part of the address.
    await this.sairPara('/recuperar-senha-questionario-dezeviz/alterar-senha', {
      state: { codigo },
    });
  }
}
