import { Component, computed, inject, input, signal } from '@angular/core';
import { map } from 'rxjs';

import { FuncionalidadeCodigoErro } from '#core/http/codigo-erro';
import { recurso } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { ExpandCardComponent } from '#ui/display/cards/expand-card/expand-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import type { AutorizacaoDezeviZaude } from '../../../lines/health/autorizacao-dezevi-zaude';
import { SaudeSeguradoraAutorizacaoService } from '../../../lines/health/saude-seguradora-autorizacao-service';
import { falhaComCodigo } from '../falha-com-codigo';

const GRUPOS = [
  {
    nome: 'Autorizados',
    situacoes: ['aprovado', 'autorizados'],
    tipo: 'success',
    icone: 'fal fa-check',
  },
  {
    nome: 'Em Análise',
    situacoes: ['em análise', 'em analise'],
    tipo: 'warning',
    icone: 'fal fa-clock',
  },
  {
    nome: 'Cancelados',
    situacoes: ['cancelado', 'cancelados'],
    tipo: 'neutral',
    icone: 'fal fa-ban',
  },
  { nome: 'Negados', situacoes: ['negado', 'negados'], tipo: 'danger', icone: 'fal fa-times' },
];

/** The procedures of an order, grouped by state. They load when the member unfolds them. */
@Component({
  selector: 'app-procedimentos',
  imports: [EsperaComponent, ExpandCardComponent],
  template: `
    <expand-card dezeviz leftTitle title="Procedimentos" (toggleClick)="aberto.set(true)">
      @if (grupos.hasValue()) {
        <div class="ui-stack">
          @for (grupo of grupos.value(); track grupo.nome) {
            <ul class="ui-section" [attr.aria-label]="grupo.nome">
              <li>
                <span class="ui-badge" [class]="'is-' + grupo.tipo"
                  ><i aria-hidden="true" [class]="grupo.icone"></i> {{ grupo.nome }}</span
                >
              </li>
              @for (item of grupo.itens; track $index) {
                <li>
                  <span class="ui-row-title">{{ item.descricao }}</span>
                  <span class="ui-row-note ui-number"
                    >Código {{ item.codigo }} · Quantidade: {{ item.quantidade ?? 1 }}</span
                  >
                </li>
              }
            </ul>
          } @empty {
            <p class="ui-muted">Ainda não há procedimentos neste pedido.</p>
          }
        </div>
      } @else if (aberto()) {
        <app-espera compacta [recurso]="grupos" [quantidade]="1" [texto]="errorMessage()" />
      }
    </expand-card>
  `,
  styles: ':host { display: block }',
})
export class ProcedimentosComponent {
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);

  readonly pedido = input.required<AutorizacaoDezeviZaude>();

  protected readonly aberto = signal(false);
  protected readonly grupos = recurso({
    params: () => (this.aberto() ? this.pedido() : undefined),
    stream: ({ params: { numero, status, subStatus } }) =>
      soDados(
        this.autorizacaoService.getProcedimentos(numero, true, `${status}/${subStatus ?? ''}`),
      ).pipe(
        map(({ itensProcedimento }) =>
          GRUPOS.map((grupo) => ({
            ...grupo,
            itens: (itensProcedimento ?? []).filter((item) =>
              grupo.situacoes.includes(String(item?.indSituacao).toLowerCase()),
            ),
          })).filter(({ itens }) => itens.length),
        ),
      ),
  });
  protected readonly errorMessage = computed(() =>
    falhaComCodigo(this.grupos.error(), FuncionalidadeCodigoErro.autorizacao),
  );
}
