import { Component, inject } from '@angular/core';
import { map } from 'rxjs';

import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { GuiaStore } from '../../../../lines/health/guia-store';
import type { Qualificacao } from '../../../../lines/health/prestador-guia';
import { GuiaMedicoDezevizV2Service } from '../../guia-medico-dezeviz-v2-service';
import { PAGINA_UNICA, QuadroDeEscolhaComponent } from './quadro-de-escolha-component';

@Component({
  selector: 'app-qualificacao',
  imports: [QuadroDeEscolhaComponent],
  template: `
    <quadro-de-escolha
      titulo="Qualificações"
      descricao="Selecione a qualificação que deseja visualizar"
      comTodos
      [lista]="qualificacoes"
      [linhas]="linhas"
      (proximo)="submit($event)"
    />
  `,
})
export class QualificacaoPage {
  private readonly guiaService = inject(GuiaMedicoDezevizV2Service);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly store = inject(GuiaStore);

  /**
   * The request takes no page number, so the list is marked as complete in one piece.
   */
  protected readonly qualificacoes = listaPaginada({
    stream: () => this.guiaService.obterQualificacoes().pipe(map(exigirLista)),
    tamanho: PAGINA_UNICA,
  });
  protected readonly linhas = ({ nome }: Qualificacao) => [nome];

  protected submit(qualificacao: Qualificacao | null): void {
    this.store.setState({ qualificacao: qualificacao?.codigo || null });
    void this.navegacaoService.voltar('/guia-medico-seguros/home');
  }
}
