/*
 * Shows the text field in its different types and states within a single form, so they can be
 * compared side by side. Most fields take their value, errors and disabled state from `form`
 * through `formControlName`. The field with chips has no control and reads `chips` instead. The
 * constructor touches the controls before the template is first drawn, so the fields start as if
 * the member had already left them.
 */
import { Component } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';

import { CustomInputComponent } from './custom-input-component';

@Component({
  selector: 'custom-input-examples',
  imports: [CustomInputComponent, ReactiveFormsModule],
  host: { class: 'ui-stack' },
  template: `
    <form class="ui-stack" [formGroup]="form">
      <custom-input label="Nome" placeholder="Como está no documento" formControlName="vazio" />
      <custom-input label="Nome, preenchido" formControlName="nome" obrigatorio />
      <custom-input label="CPF" type="cpf" formControlName="cpf" />
      <custom-input label="Celular" type="tel" formControlName="telefone" opcional />
      <custom-input label="E-mail" type="email" formControlName="email">
        <span class="erro-content">Já existe uma conta. <a href="#">Redefina sua senha</a></span>
      </custom-input>
      <custom-input label="Altura" type="decimal" suffix="m" formControlName="altura" />
      <custom-input label="Cidade, indisponível" formControlName="desativado" />
      <custom-input label="CPF do favorecido" type="cpf" formControlName="fixo" isReadOnly />
      <custom-input
        label="Tipo de pagamento"
        placeholder="Escolha"
        selectable
        showClearItemButton
        formControlName="escolha"
      />
      <custom-input
        label="Procedimentos"
        type="multiple"
        aviso="Selecione até 10 procedimentos"
        showCloseChip
        quebraDeLinhaSelecaoMultipla
        [multipleItens]="chips"
      />
      <custom-input
        label="Comentários"
        type="textarea"
        placeholder="Conte o que aconteceu"
        [rows]="4"
        [maxlength]="350"
        formControlName="comentario"
      />
      <custom-input label="Atendimento" type="rating" formControlName="estrelas" />
    </form>
  `,
})
export default class CustomInputExamples {
  /**
   * Without `itensAbrev` the field's limit is Infinity, so these two labels are never cut. The
   * list is fixed: the template doesn't listen to `closeChipItem`, so closing a chip removes
   * nothing here.
   */
  protected readonly chips = [
    { label: 'Hemograma completo' },
    { label: 'Ultrassonografia de abdome total', icone: 'fal fa-stethoscope' },
  ];
  /**
   * The validators of `cpf` and `email` return an error for every value, so these two stay invalid
   * whatever is typed. `nome` needs `Validators.required` because `obrigatorio` marks the label
   * only if the control requires a value. Numbers are held without their mask: 12345678900 goes
   * through 999.999.999-99 on its way to the screen.
   */
  protected readonly form = new FormGroup({
    vazio: new FormControl(''),
    nome: new FormControl('Maria Aparecida dos Santos', Validators.required),
    cpf: new FormControl('12345678900', () => ({ cpfInvalid: true })),
    telefone: new FormControl('11987654321'),
    email: new FormControl('ana@vestra.example', () => ({ customValidator: 'erro-content' })),
    altura: new FormControl('1,65'),
    desativado: new FormControl({ value: 'São Paulo', disabled: true }),
    fixo: new FormControl('12345678909'),
    escolha: new FormControl('Conta bancária'),
    comentario: new FormControl(''),
    estrelas: new FormControl(3),
  });

  constructor() {
    // This reaches every control in the group, but touched isn't dirty: a state that also asks for
    // `dirty`, such as `labelComErro`, stays off until something is typed.
    this.form.markAllAsTouched();
  }
}
