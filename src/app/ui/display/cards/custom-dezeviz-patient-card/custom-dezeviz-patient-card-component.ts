/*
 * Shows an insured person and lets the member pick another from a list. The card never changes
 * `patient` itself: the choice leaves through `change`, and the parent has to pass it back in.
 * Because the class is generic, the parent gets its own record type back.
 */
import { TitleCasePipe } from '@angular/common';
import {
  Component,
  type TemplateRef,
  booleanAttribute,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';

import { NumeroCartaoPipe } from '../../../../core/text/numero-cartao-pipe';
import { ListaDeOpcoesService } from '../../../controls/opcoes/lista-de-opcoes-service';
import type { ContextoDaOpcao } from '../../../controls/opcoes/opcoes-component';
import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '../status-badge/status-badge-component';

/** Somebody insured by a health plan. */
export interface PacienteSegurado {
  pessoa?: { nome?: string | null } | null;
  /** Holder or dependant. */
  tipo?: string | null;
  nomePlano?: string | null;
  /** The number of the card. */
  codigo?: string | null;
  nomeSituacao?: string | null;
}

/** An insured person, and the way to another one. Pages listen to the click of the element itself. */
@Component({
  selector: 'custom-seguros-patient-card',
  imports: [NumeroCartaoPipe, StatusBadgeComponent, TitleCasePipe],
  templateUrl: './custom-dezeviz-patient-card-component.html',
  styleUrl: './custom-dezeviz-patient-card-component.scss',
})
export class CustomDezevizPatientCardComponent<T extends PacienteSegurado> {
  private readonly listaDeOpcoesService = inject(ListaDeOpcoesService);

  readonly patient = input<T | null>();
  readonly patients = input<readonly T[] | null>([]);
  readonly isDezevizVestra = input(false, { transform: booleanAttribute });
  readonly dependente = input(false, { transform: booleanAttribute });

  readonly change = output<T>();

  /**
   * Draws one row of the list. Being required, it throws if read before the view exists; `trocar`
   * reads it only at a tap.
   */
  private readonly opcao = viewChild.required<TemplateRef<ContextoDaOpcao>>('opcao');

  protected async trocar(evento: Event): Promise<void> {
    // Without this the tap would bubble to the host and count as a tap on the card. It has to run
    // before the `await`, since by then the event has already travelled on.
    evento.stopPropagation();
    // `patients` may be bound to null, which its default does not cover; the list is then empty.
    const escolhida = await this.listaDeOpcoesService.escolher<T>({
      title: 'Escolha uma opção',
      items: (this.patients() ?? []).map((item) => ({ item })),
      optionTemplate: this.opcao(),
    });
    // A list closed without a choice emits nothing. Choosing the person already shown does emit.
    if (escolhida?.item) this.change.emit(escolhida.item);
  }

  /**
   * Compares in lower case but shows a capital first: "ATIVO" becomes "Ativo" with the success
   * look. A missing name gives an empty text and the neutral icon.
   */
  protected situacao(nome: string | null | undefined): StatusBadgeConfig {
    const minusculas = nome?.toLowerCase();
    const text = nome ? nome[0].toUpperCase() + nome.slice(1).toLowerCase() : '';
    if (minusculas === 'ativo') return { text, icon: 'fal fa-check', dezevizType: 'success' };
    if (minusculas === 'suspenso') return { text, icon: 'fal fa-clock', dezevizType: 'warning' };
    // Mends a status that arrives with a broken letter: "Exclu¿do" is shown as "Excluído". Only
    // the first "¿" is replaced.
    return { text: text.replace('¿', 'í'), icon: 'fal fa-minus' };
  }
}
