/*
 * Shows the select field in four states: searchable with the descriptions switched off, sorted
 * with one entry disabled, borderless over plain strings, and disabled with no items. The first
 * two are bound to form controls, one starting with an entry chosen and the other with none, while
 * the third gets its value as a plain attribute.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { DezevizSelectInputComponent } from './dezeviz-select-input-component';

@Component({
  selector: 'dezeviz-select-input-examples',
  imports: [DezevizSelectInputComponent, ReactiveFormsModule],
  host: { class: 'ui-stack' },
  template: `
    <dezeviz-select-input
      label="Especialidade"
      bindLabel="nome"
      bindDescription="areas"
      bindTermosLeigos="leigos"
      orderByLetter
      lupaIcon
      [showDescription]="false"
      [destaques]="['Família', 'Clínica Médica', 'Pediatria']"
      [items]="especialidades"
      [searchConfig]="{ enable: true, listItens: true }"
      [formControl]="especialidade"
    />
    <dezeviz-select-input
      label="Urgência"
      bindLabel="nome"
      orderByLetter
      prontoSocorro
      [items]="urgencia"
      [formControl]="atendimento"
    />
    <dezeviz-select-input
      label="Sem borda"
      hasNoBorder
      [items]="['Este mês', 'Mês passado']"
      value="Este mês"
    />
    <dezeviz-select-input label="Indisponível" disabled [items]="[]" />
  `,
})
export default class DezevizSelectInputExamples {
  /**
   * The first field names the keys `nome`, `areas` and `leigos` in its `bind…` attributes, so
   * rename them in both places. `leigos` may be absent, as in the fourth entry. Of the
   * `destaques`, 'Família' is just part of a name and 'Clínica Médica' differs in case from the
   * entry here.
   */
  protected readonly especialidades = [
    { nome: 'Cardiologia', areas: 'Arritmia, Hipertensão, Marca-passo', leigos: 'coração' },
    { nome: 'Clínica médica', areas: 'Consulta geral', leigos: 'clínico geral' },
    { nome: 'Dermatologia', areas: 'Alergias, Cirurgia, Unhas', leigos: 'pele' },
    { nome: 'Medicina de Família e Comunidade', areas: 'Consulta geral' },
    { nome: 'Ortopedia', areas: 'Joelho, Mão, Ombro, Pé', leigos: 'ossos' },
    { nome: 'Otorrinolaringologia', areas: 'Audição, Olfato, Voz', leigos: 'ouvido garganta' },
    { nome: 'Pediatria', areas: 'Consulta, Vacinas', leigos: 'criança' },
  ];
  protected readonly urgencia = [
    { nome: 'Hospital geral' },
    { nome: 'Pronto Socorro Adulto' },
    { nome: 'Pronto Socorro Infantil', disabled: true },
    { nome: 'Todos' },
  ];
  /**
   * Holds the entry object itself, not its name. `especialidades` has to stay declared above,
   * because field initializers run from top to bottom.
   */
  protected readonly especialidade = new FormControl(this.especialidades[0]);
  protected readonly atendimento = new FormControl(null);
}
