import { Component, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { of } from 'rxjs';

import { ConduzirTeleconsultaService } from '../wizard/detalhe/conduzir-teleconsulta-service';
import type { AtendimentoTeleconsulta } from '../wizard/models/atendimento-teleconsulta';
import { ConsultaService } from '../wizard/services/consulta-service';
import {
  ConfirmarDadosTeleconsultaSheetComponent,
  type DadosDaTeleconsulta,
} from './confirmar-dados-teleconsulta-sheet-component';
import { DetalheTeleconsultaSheetComponent } from './detalhe-teleconsulta-sheet-component';

const pessoa = {
  nome: 'MARIA APARECIDA DOS SANTOS ALBUQUERQUE FIGUEIREDO',
  numeroCarteira: '08650001240125000',
};
const atendimento: AtendimentoTeleconsulta = {
  situacao: '0',
  situacaoDescricao: 'Agendado',
  numeroGuiaOperadora: '2048212',
  dataCriacao: '2026-03-02T08:12:00',
  dataHoraInicio: '2026-03-05T14:30:00',
  pacienteNome: pessoa.nome,
  numeroCarteira: pessoa.numeroCarteira,
  especialidadeDescricao: 'CLINICA_GERAL',
  profissionalNome: 'Helena Duarte Pacheco',
};

/** A consultation in memory, which changes as it would at the back end. */
function consultaEmMemoria() {
  const mudar = (situacao: string, situacaoDescricao: string) => () => {
    Object.assign(atendimento, { situacao, situacaoDescricao });
    return of({ data: { atualizado: true } });
  };
  return {
    obterConsulta: () => of({ data: { ...atendimento } }),
    getSituacoesTeleconsulta: () => of({ data: [] }),
    renovarConsulta: mudar('998', 'Na fila'),
    confirmarConsulta: mudar('1', 'Confirmado'),
    cancelarConsulta: mudar('2', 'Cancelado'),
  };
}

@Component({
  selector: 'teleconsulta-sheets-examples',
  imports: [ConfirmarDadosTeleconsultaSheetComponent, DetalheTeleconsultaSheetComponent, IonButton],
  providers: [
    { provide: ConsultaService, useFactory: consultaEmMemoria },
    { provide: ConduzirTeleconsultaService, useClass: ConduzirTeleconsultaService },
  ],
  host: { class: 'ui-stack' },
  template: `
    <ion-button color="light" (click)="detalhe.set(true)">Uma teleconsulta</ion-button>
    <detalhe-teleconsulta-sheet agendamentoId="48212" [(show)]="detalhe" />

    <ion-button color="light" (click)="confirmacao.set(true)">Dados a confirmar</ion-button>
    <confirmar-dados-teleconsulta-sheet [dados]="dados" [(show)]="confirmacao" />
  `,
})
export default class TeleconsultaSheetsExamples {
  protected readonly detalhe = signal(false);
  protected readonly confirmacao = signal(false);
  protected readonly dados: DadosDaTeleconsulta = {
    paciente: { ...pessoa, email: 'maria@exemplo.com.br', telefoneCelular: '11987654321' },
    profissional: { nome: 'HELENA DUARTE PACHECO', especialidadeDescricao: 'CLINICA_GERAL' },
    data: '2026-03-05T00:00:00',
    hora: '14:30',
  };
}
