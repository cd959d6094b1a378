import { Component, model } from '@angular/core';

import { ExpandCardComponent } from '#ui/display/cards/expand-card/expand-card-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';

/** Explains the electronic receipt of health professionals. */
@Component({
  selector: 'receita-saude-info-modal',
  imports: [ExpandCardComponent, FolhaDaPaginaComponent],
  template: `
    <app-folha-da-pagina titulo="Receita Saúde" [(aberta)]="show">
      <p>
        É o recibo eletrônico que médicos, dentistas, psicólogos, fisioterapeutas, fonoaudiólogos e
        terapeutas ocupacionais que atendem como pessoa física devem emitir desde 1º de janeiro de
        2025. Ele substitui o recibo em papel e só é emitido pelo aplicativo da Receita Federal.
      </p>
      <div class="ui-list">
        @for (topico of topicos; track topico[0]) {
          <expand-card dezeviz [title]="topico[0]"
            ><p>{{ topico[1] }}</p></expand-card
          >
        }
      </div>
    </app-folha-da-pagina>
  `,
})
export class ReceitaSaudeInfoModalComponent {
  readonly show = model(false);

  protected readonly topicos = [
    [
      'Emissão digital',
      'O profissional emite o recibo no momento do pagamento, no aplicativo da Receita Federal.',
    ],
    ['Validade fiscal', 'Ele comprova as suas despesas médicas na declaração do Imposto de Renda.'],
    [
      'Reembolso',
      'É necessário para pedir reembolso ao plano, principalmente de profissionais de fora da rede credenciada.',
    ],
    [
      'Como acessar o Receita Saúde?',
      'Na área do paciente do aplicativo da Receita Federal você consulta e guarda os recibos emitidos em seu nome.',
    ],
    [
      'Por que preciso do Receita Saúde na minha solicitação de reembolso?',
      'Ele substitui o recibo manual, mostra que um profissional habilitado fez o atendimento, tem validade fiscal e é a prova oficial ' +
        'perante a seguradora e a Receita Federal. Sem ele, o pedido pode ser negado.',
    ],
  ];
}
