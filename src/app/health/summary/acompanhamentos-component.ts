/*
 * Turns a patient's lists of treatments into cards with short lines. The table `CARTOES` gives for
 * each card its title, the list to read and a function that picks the texts from an item.
 * `cartoes` applies that table to the input whenever `listas` changes, and the template only
 * prints the result. A further card needs an entry in the table and a list of that name in
 * `Acompanhamentos`.
 */
import { Component, computed, input } from '@angular/core';

import { StringUtils } from '#core/text/string-utils';
import { ExpandAtendimentoCardComponent } from '#ui/display/cards/expand-atendimento-card/expand-atendimento-card-component';
import type { Acompanhamento, Acompanhamentos } from './resumo-de-saude';

/**
 * What a function of the table returns for one item. The notes may contain undefined or empty
 * entries, because `cartoes` removes them before joining; the functions need not test each field.
 */
interface Linha {
  destaque?: string;
  notas: (string | undefined)[];
}

const nome = (texto?: string) => StringUtils.toTitleCase(texto);

/**
 * The order here is the order of the cards, and the titles must differ because the template tracks
 * the cards by them. Texts that do not pass through `nome` appear as received. In the last entry
 * the `&&` prevents a note reading "Desde undefined" when there is no entry date.
 */
const CARTOES: [titulo: string, lista: keyof Acompanhamentos, (item: Acompanhamento) => Linha][] = [
  [
    'Próximos Atendimentos',
    'listaProximosAtendimentos',
    (item) => ({
      destaque: item.estabelecimento,
      notas: [
        nome(item.especialidade),
        item.data,
        nome(item.procedimentoCodigo),
        item.procedimentoDescricao,
      ],
    }),
  ],
  [
    'Últimos atendimentos',
    'listaUltimosAtendimentos',
    (item) => ({
      destaque: nome(item.estabelecimento),
      notas: [nome(item.especialidade), item.situacao, item.dataInicioAtendimento],
    }),
  ],
  [
    'Exames',
    'listaExames',
    (item) => ({
      destaque: item.procedimentoDescricao,
      notas: [nome(item.estabelecimento), item.data],
    }),
  ],
  [
    'Equipes de Cuidado',
    'listaEquipesCuidados',
    (item) => ({
      destaque: item.profissionalResponsavel,
      notas: [nome(item.papel), item.estabelecimento],
    }),
  ],
  [
    'Programas Ativos',
    'listaProgramasAtivos',
    (item) => ({
      destaque: item.programa,
      notas: [nome(item.estabelecimento), item.dataEntrada && 'Desde ' + item.dataEntrada],
    }),
  ],
];

/** A patient's five lists of treatments, each in a card that opens and closes. */
@Component({
  selector: 'app-acompanhamentos',
  imports: [ExpandAtendimentoCardComponent],
  template: `
    @for (cartao of cartoes(); track cartao.titulo) {
      <expand-atendimento-card [title]="cartao.titulo">
        <div class="ui-section">
          @for (linha of cartao.linhas; track $index) {
            <p>
              <span class="ui-row-title">{{ linha.destaque }}</span>
              <span class="ui-row-note ui-number">{{ linha.nota }}</span>
            </p>
          } @empty {
            <p class="ui-muted">Não há informações disponíveis.</p>
          }
        </div>
      </expand-atendimento-card>
    }
  `,
  host: { class: 'ui-section' },
})
export class AcompanhamentosComponent {
  readonly listas = input.required<Acompanhamentos>();

  /**
   * A missing or null list counts as empty, so its card still appears, with the sentence for no
   * information. Dropping empty notes first avoids stray separators: the notes "Cardiologia",
   * undefined and "Confirmado" become "Cardiologia · Confirmado".
   */
  protected readonly cartoes = computed(() =>
    CARTOES.map(([titulo, lista, descrever]) => ({
      titulo,
      linhas: (this.listas()[lista] ?? [])
        .map(descrever)
        .map(({ destaque, notas }) => ({ destaque, nota: notas.filter(Boolean).join(' · ') })),
    })),
  );
}
