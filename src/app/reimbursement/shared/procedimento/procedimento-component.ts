import { Component, type Resource, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { listaDe } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { DiaCorrente } from '#core/text/dia-corrente';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { mesmoItem } from '../campos';
import { EscolhaComponent } from '../escolha/escolha-component';
import { FalhaDasListasComponent } from '../falha-das-listas/falha-das-listas-component';
import { raizDaSaude } from '../raiz';
import type { Cid } from '../reembolso';
import { textoDasSessoes } from '../sessoes/reembolso-dezevi-zaude-sessoes-store';
import { Procedimento, textoDoCid } from './procedimento';

/** The fields of a `Procedimento`. */
@Component({
  selector: 'app-procedimento',
  imports: [
    CustomInputComponent,
    CustomSelectInputComponent,
    DatetimeInputComponent,
    EscolhaComponent,
    FalhaDasListasComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './procedimento-component.html',
  styles: '.sessoes { white-space: pre-line }',
  host: { class: 'ui-stack' },
})
export class ProcedimentoComponent {
  private readonly diaCorrente = inject(DiaCorrente);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly procedimento = input.required<Procedimento>();
  readonly rotuloDoValor = input('Valor total do procedimento');
  /** The last day that can be chosen: today, unless the page says otherwise. */
  readonly ultimoDia = input<Dayjs>();
  readonly cids = input<Resource<Cid[] | null | undefined>>();

  protected readonly ate = computed(() => this.ultimoDia() ?? dayjs(this.diaCorrente.hoje()));
  protected readonly campos = computed(() => acompanhar(this.procedimento().grupo).controls, {
    equal: () => false,
  });
  protected readonly opcoesDeCid = computed(() => {
    const cids = this.cids();
    return cids ? listaDe(cids).map((cid) => ({ ...cid, texto: textoDoCid(cid) })) : [];
  });
  protected readonly atendimentos = [
    { valor: 'Teleatendimento', rotulo: 'Telemedicina' },
    { valor: 'Presencial', rotulo: 'Presencial' },
  ];
  protected readonly listaDe = listaDe;
  protected readonly mesmoItem = mesmoItem;
  protected readonly textoDasSessoes = textoDasSessoes;

  protected abrirSessoes(): void {
    const { tipo, especialidade } = this.procedimento();
    this.procedimento().prepararSessoes();
    void this.navegacaoService.avancar(`${raizDaSaude()}/solicitar-reembolso/sessoes`, {
      state: { procedimento: especialidade()?.descricao ?? tipo()?.nome ?? '' },
    });
  }
}
