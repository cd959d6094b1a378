import { Component, inject, model } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';

const PARA_SI_E_MENORES =
  'Poderá visualizar histórico e solicitar para si e para os dependentes menores de 18 anos.';

/** The rules: who may ask for whom, and who sees whose history. */
@Component({
  selector: 'app-custom-reembolso-paciente-modal',
  imports: [FolhaDaPaginaComponent],
  template: `
    <app-folha-da-pagina
      titulo="Regras de solicitação e visualização de histórico"
      [(aberta)]="show"
    >
      <p>
        <strong>Atenção:</strong> Considerando as regras do Regulamento do Plano, bem como a
        <strong>Lei Geral de Proteção de Dados n° 13.709/2018</strong> que dispõe sobre o tratamento
        de dados pessoais. Seguem abaixo as informações quanto ao direito da solicitação do
        reembolso.
      </p>
      @for (regra of regras; track regra.papel) {
        <section class="ui-card">
          <h3>{{ regra.papel }}</h3>
          @if (regra.nota) {
            <em class="ui-muted">{{ regra.nota }}</em>
          }
          <p><strong>Maior de 18 anos de idade</strong><br />{{ regra.maior }}</p>
          <p><strong>Menor de 18 anos de idade</strong><br />{{ regra.menor }}</p>
        </section>
      }
      <p>
        Para os casos abaixo, enviar as solicitações via formulário do
        <button type="button" class="ui-inline-link" (click)="onClickFaleConosco()">
          Fale Conosco</button
        >, ao final da página.
      </p>
      <ul>
        <li>
          Titular ou dependente maior de 18 anos incapacitado permanente ou temporariamente
          (necessário enviar o comprovante de incapacidade)
        </li>
        <li>Menor de 18 anos emancipado (necessário enviar o comprovante de emancipação).</li>
      </ul>
    </app-folha-da-pagina>
  `,
})
export class CustomReembolsoPacienteModalComponent {
  private readonly navegacaoService = inject(NavegacaoService);

  readonly show = model(false);

  protected readonly regras = [
    {
      papel: 'Titular',
      nota: '(Responsável contratual pelo plano.)',
      maior: PARA_SI_E_MENORES,
      menor: PARA_SI_E_MENORES,
    },
    {
      papel: 'Dependentes ou agregados',
      maior:
        'Poderá visualizar apenas seu histórico e solicitar somente para si mesmo(a), criando seu acesso no portal ou ondara.',
      menor:
        'O titular ou o próprio dependente poderão visualizar seu histórico e solicitar para si.',
    },
  ];

  protected onClickFaleConosco(): void {
    this.show.set(false);
    void this.navegacaoService.avancar('/sac');
  }
}
