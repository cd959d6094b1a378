import { Component, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { switchMap } from 'rxjs';

import { consulta, listaDe } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { PessoaDoPedido } from '#core/member/pessoa-do-pedido';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { aPreencher } from '../../shared/campos';
import { PreviaDeConsultaComponent } from '../../shared/previa-de-consulta/previa-de-consulta-component';
import { corpoDaEspecialidade } from '../../shared/procedimento/procedimento';
import type { Especialidade } from '../../shared/reembolso';
import { ContextoDaCooperativa } from '../contexto-da-cooperativa';
import { PacienteDaCooperativaComponent } from '../paciente/paciente-da-cooperativa-component';
import { ReembolsoService } from '../reembolso-service';

/** How much of a consultation the cooperative would pay back. */
@Component({
  selector: 'app-solicitar-previa-reembolso-consulta',
  imports: [
    CustomSelectInputComponent,
    PacienteDaCooperativaComponent,
    PreviaDeConsultaComponent,
    ReactiveFormsModule,
  ],
  template: `
    <app-previa-de-consulta
      [calcular]="calcular"
      [campos]="{ especialidade }"
      [dados]="[contexto.recurso, especialidades]"
      [semPaciente]="!contexto.paciente()"
      [paginaOrigem]="paginaOrigem()"
    >
      <app-paciente-da-cooperativa [contexto]="contexto" />
      <custom-select-input
        label="Especialidade"
        title="Escolha a especialidade"
        bindLabel="descricao"
        [items]="listaDe(especialidades)"
        [carregando]="especialidades.isLoading()"
        [searchConfig]="{ enable: true, placeholder: 'Buscar especialidade' }"
        [formControl]="especialidade"
      />
    </app-previa-de-consulta>
  `,
})
export class SolicitarPreviaReembolsoConsultaPage {
  private readonly service = inject(ReembolsoService);

  readonly paginaOrigem = input<string>();

  private readonly para = new PessoaDoPedido();
  protected readonly contexto = new ContextoDaCooperativa(this.para);
  protected readonly especialidade = aPreencher<Especialidade>();
  protected readonly especialidades = consulta(() =>
    soDados(this.service.getTipoProcedimentoPreviaConsultaMedica()).pipe(
      switchMap(({ codigo }) => this.service.getEspecialidades(codigo)),
    ),
  );
  protected readonly listaDe = listaDe;

  protected readonly calcular = (dataProcedimento: string) => {
    const paciente = this.contexto.paciente();
    const consulta = {
      cpf: paciente?.cpf,
      carteirinha: paciente?.numeroCarteira,
      codigoSegurado: paciente?.codigo,
      nomeSegurado: paciente?.nome,
      planoSegurado: paciente?.nomePlano || this.contexto.nomePlano(),
      dataProcedimento,
      ...corpoDaEspecialidade(this.especialidade.value),
    };
    return this.para.pedir(() => this.service.postCalculoPreviaReembolso(consulta));
  };
}
