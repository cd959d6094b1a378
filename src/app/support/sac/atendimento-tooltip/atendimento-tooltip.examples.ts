import { Component } from '@angular/core';

import { AtendimentoTooltipComponent } from './atendimento-tooltip-component';

const dia = (nome: string, horaFim: string) => ({ nome, horaInicio: '08:00', horaFim });

@Component({
  selector: 'atendimento-tooltip-examples',
  imports: [AtendimentoTooltipComponent],
  template: `<atendimento-tooltip [sac]="sac" [ouvidoria]="ouvidoria" />`,
})
export default class AtendimentoTooltipExamples {
  protected readonly ouvidoria = [
    dia('Domingo', '12:00'),
    ...['Segunda', 'Terça', 'Quarta', 'Quinta', 'Sexta'].map((nome) => dia(nome, '18:00')),
    dia('Sábado', '12:00'),
    dia('Feriado', '12:00'),
  ];
  protected readonly sac = this.ouvidoria.map(({ nome }) => dia(nome, '20:00'));
}
