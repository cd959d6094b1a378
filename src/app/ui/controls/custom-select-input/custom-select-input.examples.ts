/*
 * Shows the select in its main variants inside one reactive form, followed by the separate
 * `campo-selecionavel`. Each select is tied by `formControlName` to a control in `form`, whose
 * starting value decides whether the field opens empty, filled, disabled or without a matching
 * option. The binds decide what the control holds: with `bindValue` a code, without it the item
 * itself, which for a bank is the whole object.
 */
import { Component } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';

import { CampoSelecionavelComponent } from '#ui/controls/campo-selecionavel/campo-selecionavel-component';
import { OptionTmpDirective } from '#ui/controls/opcoes/option-tmp-directive';
import { CustomSelectInputComponent } from './custom-select-input-component';

@Component({
  selector: 'custom-select-input-examples',
  imports: [
    CampoSelecionavelComponent,
    CustomSelectInputComponent,
    OptionTmpDirective,
    ReactiveFormsModule,
  ],
  host: { class: 'ui-stack' },
  template: `
    <form class="ui-stack" [formGroup]="form">
      <custom-select-input
        label="Banco"
        title="Escolha o banco"
        bindLabel="nome"
        bindDescription="codigo"
        formControlName="banco"
        [items]="bancos"
        [searchConfig]="{ enable: true, placeholder: 'Buscar banco' }"
      />
      <custom-select-input
        label="Plano, com uma linha própria"
        bindLabel="nome"
        bindValue="codigo"
        formControlName="plano"
        [items]="planos"
      >
        <ng-template option-tmp let-plano="item">
          <strong class="ui-row-title">{{ plano.nome }}</strong>
          <span class="ui-row-note ui-number">CARTÃO - {{ plano.codigo }}</span>
        </ng-template>
      </custom-select-input>
      <custom-select-input
        label="Tipo de conta"
        formControlName="conta"
        [items]="['Conta corrente', 'Conta poupança']"
      />
      <custom-select-input
        label="Qualificações"
        bindLabel="nome"
        bindValue="codigo"
        isMultiple
        formControlName="qualificacoes"
        [items]="bancos.slice(0, 12)"
      />
      <custom-select-input
        label="Estado, com limpar"
        clear
        formControlName="estado"
        [items]="estados"
        (clearValue)="form.controls.estado.reset()"
      />
      <custom-select-input
        label="Município entre 5.000"
        formControlName="municipio"
        [items]="municipios"
        [searchConfig]="{ enable: true }"
      />
      <custom-select-input
        label="Opção que não existe mais"
        formControlName="antiga"
        [items]="estados"
      />
      <custom-select-input label="Indisponível" formControlName="fixa" [items]="estados" />
    </form>
    <campo-selecionavel mensagemPadrao="Selecione o ramo" />
    <campo-selecionavel value="Seguro residencial" />
    <campo-selecionavel mensagemPadrao="Selecione o plano" disabled />
  `,
})
export default class CustomSelectInputExamples {
  /**
   * Plain strings need no binds: the same string is the label and the form's value.
   */
  protected readonly estados = ['Acre', 'Bahia', 'Ceará', 'Distrito Federal', 'Espírito Santo'];
  protected readonly planos = [
    { nome: 'Plano Nacional Apartamento', codigo: '0 865 00012345678 9' },
    { nome: 'Plano Regional Enfermaria', codigo: '0 865 00087654321 0' },
  ];
  /**
   * Index 0 gives code "001" and "Banco da Serra 1"; index 59 gives "060" and "Cooperativa do Vale
   * 60". The number in the name keeps names unique, so the field doesn't add the description to
   * tell them apart.
   */
  protected readonly bancos = Array.from({ length: 60 }, (_, i) => ({
    codigo: String(i + 1).padStart(3, '0'),
    nome: ['Banco da Serra', 'Crédito São João', 'Cooperativa do Vale'][i % 3] + ` ${i + 1}`,
  }));
  /**
   * A long list to try out the search: the last index, 4999, leaves remainder 4 and gives "Campo
   * Belo 5000".
   */
  protected readonly municipios = Array.from(
    { length: 5000 },
    (_, i) => `${['São José', 'Água Boa', 'Ribeirão', 'Vitória', 'Campo Belo'][i % 5]} ${i + 1}`,
  );

  /**
   * The starting values must match what the binds yield: `plano` holds the `codigo` of the first
   * plan, `conta` the string itself. "Guanabara" is deliberately absent from `estados`, which
   * makes `semOpcao` true. `estado` returns to null only because the template calls `reset()` on
   * `clearValue`; the field alone would leave "Ceará" in the form.
   */
  protected readonly form = new FormGroup({
    banco: new FormControl(null, Validators.required),
    plano: new FormControl('0 865 00012345678 9'),
    conta: new FormControl('Conta corrente'),
    qualificacoes: new FormControl([]),
    estado: new FormControl('Ceará'),
    municipio: new FormControl(null),
    antiga: new FormControl('Guanabara'),
    fixa: new FormControl({ value: 'Bahia', disabled: true }),
  });

  constructor() {
    // `invalido` needs a touched or dirty control, so without this the empty required bank
    // wouldn't count as invalid until someone used it.
    this.form.markAllAsTouched();
  }
}
