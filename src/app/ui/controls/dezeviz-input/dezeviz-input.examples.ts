/*
 * Shows the insurer's field in most of its modes, together with its read-only and disabled states.
 * Each field takes its form control through `[control]`, so no forms module is imported.
 */
import { Component } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';

import { DezevizInputComponent } from './dezeviz-input-component';

@Component({
  selector: 'dezeviz-input-examples',
  imports: [DezevizInputComponent],
  host: { class: 'ui-stack' },
  template: `
    <dezeviz-input label="Nome" [control]="nome" />
    <dezeviz-input label="CPF" mode="cpf" [control]="cpf" />
    <dezeviz-input label="CEP" mode="cep" [control]="cep" />
    <dezeviz-input label="Endereço" readonly [control]="endereco" />
    <dezeviz-input label="Senha" mode="password" [control]="senha" />
    <dezeviz-input label="É uma pessoa exposta politicamente?" mode="radio" [control]="sim" />
    <dezeviz-input
      label="Banco"
      mode="select"
      bindValue="nome"
      exibirBuscar
      [selectItemList]="bancos"
      [control]="banco"
    />
    <dezeviz-input label="Buscar por nome" mode="search" [control]="busca" />
    <dezeviz-input label="Titular da conta" mode="review" [control]="nome" />
    <dezeviz-input label="Agência, indisponível" mode="numeric" disabled [control]="agencia" />
  `,
})
export default class DezevizInputExamples {
  /**
   * Two fields share this control, the editable "Nome" and the `review` one, so both stand for the
   * same value.
   */
  protected readonly nome = new FormControl('Maria Aparecida dos Santos Albuquerque Figueiredo');
  protected readonly cpf = new FormControl('', Validators.required);
  protected readonly cep = new FormControl('01310100');
  protected readonly endereco = new FormControl('Avenida Paulista, 1000, Bela Vista, São Paulo');
  protected readonly senha = new FormControl('Vestra!2024');
  /**
   * Null matches neither default button, as "Não" holds false, so the question starts unanswered.
   */
  protected readonly sim = new FormControl(null);
  protected readonly banco = new FormControl(null);
  protected readonly busca = new FormControl('');
  protected readonly agencia = new FormControl('1234');
  /**
   * The select shows `nome`, through `bindValue`, but the control receives the whole object,
   * `codigo` included.
   */
  protected readonly bancos = [
    { codigo: '001', nome: 'Banco do Brasil' },
    { codigo: '104', nome: 'Caixa Econômica Federal' },
  ];

  /**
   * The empty CPF is invalid from the start, and touching it gives the field the state of one that
   * was left unfilled.
   */
  constructor() {
    this.cpf.markAsTouched();
  }
}
