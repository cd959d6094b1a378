import { Component, inject } from '@angular/core';
import { map } from 'rxjs';

import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { GuiaStore } from '../../../../lines/health/guia-store';
import type { TipoEstabelecimento } from '../../../../lines/health/prestador-guia';
import { GuiaMedicoDezevizV2Service } from '../../guia-medico-dezeviz-v2-service';
import { QuadroDeEscolhaComponent } from './quadro-de-escolha-component';

@Component({
  selector: 'app-tipo-estabelecimento',
  imports: [QuadroDeEscolhaComponent],
  template: `
    <quadro-de-escolha
      titulo="Tipo de estabelecimento"
      descricao="Selecione o tipo de estabelecimento que deseja visualizar"
      comTodos
      [lista]="tipos"
      [linhas]="linhas"
      (proximo)="submit($event)"
    />
  `,
})
export class TipoEstabelecimentoPage {
  private readonly guiaService = inject(GuiaMedicoDezevizV2Service);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly store = inject(GuiaStore);

  /**
   * The service gets the page number, so a long list arrives in parts.
   */
  protected readonly tipos = listaPaginada({
    stream: ({ pagina }) =>
      this.guiaService.obterTiposPrestadores({ pagina }).pipe(map(exigirLista)),
  });
  protected readonly linhas = ({ nome }: TipoEstabelecimento) => [nome];

  protected submit(tipoEstabelecimento: TipoEstabelecimento | null): void {
    this.store.setState({ tipoEstabelecimento });
    void this.navegacaoService.voltar('/guia-medico-seguros/home');
  }
}
