import {
  Component,
  computed,
  inject,
  input,
  model,
  output,
  signal,
  untracked,
} from '@angular/core';
import { map } from 'rxjs';

import { listaDe, recurso } from '#core/http/consulta';
import { exigirResposta } from '#core/http/dados-da-resposta';
import { alternar } from '#core/state/alternar';
import { acharCoisas } from '#core/text/acha';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { MAXIMO_DE_PROCEDIMENTOS } from '../regras-da-simulacao';
import type { ProcedimentoCopart } from '../simulacao';
import { SimuladorCoparticipacaoService } from '../simulador-coparticipacao-service';

/** Lets the member search and tick the procedures of a plan. A row that is ticked stays where it is. */
@Component({
  selector: 'app-escolha-de-procedimentos',
  imports: [EsperaComponent, SearchInputComponent, VazioComponent],
  template: `
    <search-input
      showIconSearch
      placeholder="Buscar procedimento"
      [encontrados]="encontrados().length"
      (search)="termo.set($event)"
      (clear)="termo.set('')"
    />
    @if (procedimentos.hasValue()) {
      <div class="ui-list">
        @for (procedimento of mostrados(); track procedimento.itemMedico) {
          <button
            type="button"
            class="ui-row"
            role="checkbox"
            [attr.aria-checked]="selecao().includes(procedimento)"
            (click)="clickProcedimento(procedimento)"
          >
            <span class="ui-mark"></span>
            <span class="ui-row-text">
              <span class="ui-row-title">{{ procedimento.nomeItem }}</span>
              <span class="ui-row-note">{{ procedimento.nomeSinonimo }}</span>
            </span>
          </button>
        } @empty {
          <app-vazio compacta titulo="Nenhum procedimento encontrado" />
        }
      </div>
      @if (encontrados().length > mostrados().length) {
        <p class="ui-small ui-muted">Há mais procedimentos. Busque pelo nome para encontrá-los.</p>
      }
    } @else {
      <app-espera [recurso]="procedimentos" />
    }
  `,
  host: { class: 'ui-section' },
})
export class EscolhaDeProcedimentosComponent {
  private readonly simulador = inject(SimuladorCoparticipacaoService);

  readonly carteira = input.required<string>();
  readonly selecao = model.required<ProcedimentoCopart[]>();
  /** The member has ticked more procedures than one simulation takes. */
  readonly limite = output();

  protected readonly termo = signal('');
  protected readonly procedimentos = recurso({
    params: this.carteira,
    stream: ({ params }) =>
      this.simulador.ObterProcedimentosCopart(params).pipe(
        map(exigirResposta),
        map((lista) => lista?.procedimentos ?? []),
      ),
  });

  /** Each new search lists the ticked procedures first. `untracked`, so that a tick alone moves no row. */
  protected readonly encontrados = computed(() => {
    const escolhidos = untracked(this.selecao);
    const codigos = escolhidos.map(({ itemMedico }) => itemMedico);
    const todos = listaDe(this.procedimentos);
    return acharCoisas(
      this.termo(),
      [...escolhidos, ...todos.filter(({ itemMedico }) => !codigos.includes(itemMedico))],
      ({ nomeItem, nomeSinonimo }) => [nomeItem, nomeSinonimo],
    ).achadas;
  });
  protected readonly mostrados = computed(() => this.encontrados().slice(0, 60));

  protected clickProcedimento(procedimento: ProcedimentoCopart): void {
    const selecao = alternar(this.selecao(), procedimento);
    if (selecao.length > MAXIMO_DE_PROCEDIMENTOS) this.limite.emit();
    else this.selecao.set(selecao);
  }
}
