import { Component, computed, input, output } from '@angular/core';

export type NomeDaDica = 'plano' | 'status' | 'tipo' | 'segundaVia' | 'codigo';

const DICAS: Record<NomeDaDica, { titulo: string; texto: string; proxima?: NomeDaDica }> = {
  plano: {
    titulo: 'Escolha qual plano ou beneficiário',
    texto: 'Você pode fazer a gestão de todos os seus planos bem como seus dependentes, se houver.',
  },
  status: {
    titulo: 'Status da fatura',
    texto: 'Aqui você verifica o status atual da sua fatura',
    proxima: 'tipo',
  },
  tipo: {
    titulo: 'Tipos de fatura',
    texto: 'Aqui você pode consultar todas as suas faturas que estão pendentes e pagas',
    proxima: 'segundaVia',
  },
  segundaVia: {
    titulo: '2ª via de fatura',
    texto: 'Aqui você pode baixar ou compartilhar sua fatura.',
    proxima: 'codigo',
  },
  codigo: {
    titulo: 'Copiar código',
    texto: 'Aqui você pode copiar a linha digitável para pagamento de sua fatura.',
  },
};

/**
 * One of the tips that the member sees on the first visit. It stands in the page, next to the part that it
 * explains, and covers nothing.
 */
@Component({
  selector: 'app-dica',
  template: `
    <h3>{{ dica().titulo }}</h3>
    <p>{{ dica().texto }}</p>
    <div class="ui-chips">
      <button type="button" class="ui-button is-quiet is-small" (click)="seguir.emit(null)">
        Fechar
      </button>
      @if (dica().proxima; as proxima) {
        <button type="button" class="ui-button is-quiet is-small" (click)="seguir.emit(proxima)">
          Próximo
        </button>
      }
    </div>
  `,
  host: { class: 'ui-card is-warm', role: 'status' },
})
export class DicaComponent {
  readonly nome = input.required<NomeDaDica>();
  /** The name of the tip to show next; null ends the tips. */
  readonly seguir = output<NomeDaDica | null>();

  protected readonly dica = computed(() => DICAS[this.nome()]);
}
