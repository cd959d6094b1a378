/*
 * Shows a static page of rules for sharing health plan permissions. Most of the text is fixed in
 * the template; the part on what each role may do comes from `papeis`, which two nested loops turn
 * into a heading and a list for each role. It loads nothing and has no inputs or outputs, so
 * moving to and from it is left to whatever displays it.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ExpandCardComponent } from '#ui/display/cards/expand-card/expand-card-component';

/**
 * Kept in one place because all three roles in `papeis` start with it.
 */
const PARA_SI = 'Gerenciar serviços para si mesmo.';

@Component({
  selector: 'regras-de-utilizacao',
  imports: [ExpandCardComponent, IonContent],
  template: `
    <ion-content>
      <h1 tabindex="-1">Compartilhamento de permissões</h1>
      <section class="ui-section">
        <h2>Regras de utilização do serviço de compartilhamento de permissões do plano</h2>
        <p class="ui-muted">Serviço disponível para beneficiários do Seguro Saúde.</p>
        <div class="ui-list">
          <expand-card dezeviz title="Produtos participantes"><p>Saúde</p></expand-card>
          <expand-card dezeviz title="O que pode ser compartilhado">
            <ul>
              <li><strong>Cartão do plano:</strong> Autorizar alguém a visualizar seu cartão.</li>
            </ul>
          </expand-card>
          <expand-card dezeviz title="O que cada um pode fazer">
            <div class="ui-section">
              @for (papel of papeis; track papel.nome) {
                <strong>{{ papel.nome }}</strong>
                <ul>
                  @for (regra of papel.regras; track regra) {
                    <li>{{ regra }}</li>
                  }
                </ul>
              }
            </div>
          </expand-card>
        </div>
      </section>
      <section class="ui-card is-warm">
        <h2>Importante</h2>
        <p>
          Quando você concede uma permissão, a pessoa que recebeu precisa aceitá-la antes de começar
          a usar.
        </p>
      </section>
    </ion-content>
  `,
  styleUrl: './etapa.scss',
  styles: 'ul { padding-inline-start: var(--space-5); list-style: disc }',
})
export class RegrasDeUtilizacaoComponent {
  /**
   * The order here is the order on the page. The template tracks a role by `nome` and a rule by
   * its own text, so names must differ between roles, and rules within one role. `PARA_SI` can
   * still appear in every role, since each has its own inner loop. These texts only inform and
   * enforce nothing.
   */
  protected readonly papeis = [
    {
      nome: 'Titular',
      regras: [
        PARA_SI,
        'Gerenciar serviços para os dependentes menores.',
        'Compartilhar permissões para que outros participantes usem o que ele autorizar sobre seu plano ou do dependente menor',
      ],
    },
    {
      nome: 'Dependentes maiores',
      regras: [
        PARA_SI,
        'Compartilhar permissões do próprio plano com outros participantes maiores de idade.',
        'Pode receber permissões de uso do plano dos demais participantes',
      ],
    },
    {
      nome: 'Dependentes menores',
      regras: [
        PARA_SI,
        'O titular também pode gerenciar os serviços pelo dependente menor.',
        'Não são elegíveis para conceder ou receber permissões de uso do plano dos demais participantes',
      ],
    },
  ];
}
