/*
 * Shows `list-dezeviz` as a menu, a radio group, a check, a tagged row, feed rows, and in its
 * loading and error states. The menu gets its `order` markers from `ordenarLista`, while the rows
 * written out in the template set theirs by hand where they have one. No row has a form control,
 * so those that can be chosen keep the choice themselves, beginning with `selected`.
 */
import { Component } from '@angular/core';

import { ListDezevizComponent } from './list-dezeviz-component';
import type { ListDezevizItem } from './list-dezeviz-item';

/**
 * In the radio group the chosen row ignores further taps and the other one is disabled, so the
 * choice stays put. The text of "Resgate parcial" is longer than the row's limit of 75 characters.
 */
@Component({
  selector: 'list-dezeviz-examples',
  imports: [ListDezevizComponent],
  host: { class: 'ui-stack' },
  template: `
    <div class="ui-list">
      @for (item of menu; track item.id) {
        <list-dezeviz
          [icon]="item.icon"
          [title]="item.title"
          [text]="item.text"
          [order]="item.order"
          [disabled]="!!item.disabled"
        />
      }
    </div>
    <div class="ui-list" role="radiogroup" aria-label="Resgate">
      <list-dezeviz
        type="list-radio"
        title="Resgate parcial"
        text="Continue aproveitando os benefícios de longo prazo da sua previdência, mantendo parte do seu saldo investido."
        order="first"
        selected
        [listBadget]="[{ text: 'Recomendado', dezevizType: 'success', size: 'sm' }]"
      />
      <list-dezeviz
        type="list-radio"
        title="Resgate total"
        order="last"
        disabled
        [listBadget]="[{ text: 'Em carência', dezevizType: 'warning', size: 'sm' }]"
      />
    </div>
    <list-dezeviz type="list-check" title="Somente ativos" order="only" selected />
    <list-dezeviz
      type="list-tag-top-sharp"
      title="Plano Prever"
      text="Proposta 123456"
      hasBorder
      order="only"
      [listBadget]="[{ text: 'Com saldo', dezevizType: 'success', size: 'sm' }]"
    />
    <list-dezeviz
      type="list-feed"
      icon="fal fa-bell"
      title="Notificações"
      optionType="toggle"
      order="only"
      selected
    />
    <list-dezeviz type="list-feed-avatar" title="Marina Souza" text="Caminhou 5 km" order="only" />
    <list-dezeviz loading order="only" />
    <list-dezeviz error />
  `,
})
export default class ListDezevizExamples {
  /**
   * Given out of order on purpose to no harm: sorting by `itemOrder` puts "Dados pessoais" first,
   * "Limpar cache" in the middle with a null marker and "Exclusão de dados" last. The "error"
   * among that last one's icon classes makes it a dangerous action, which has no chevron at its
   * end.
   */
  protected readonly menu: ListDezevizItem[] = ListDezevizComponent.ordenarLista([
    { id: 3, itemOrder: 3, icon: 'fal fa-user-slash error', title: 'Exclusão de dados' },
    { id: 1, itemOrder: 1, icon: 'fal fa-user', title: 'Dados pessoais' },
    {
      id: 2,
      itemOrder: 2,
      icon: 'fal fa-trash-alt',
      title: 'Limpar cache',
      text: 'Nada para limpar agora',
      disabled: true,
    },
  ]);
}
