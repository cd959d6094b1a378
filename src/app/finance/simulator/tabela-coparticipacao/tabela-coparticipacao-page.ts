/*
 * Builds a table of what the chosen exams cost at each establishment, and opens an establishment
 * in the guide. The card and the exams are inputs of the search, which asks for the provider
 * codes, then for their amounts, and then adds the totals and sorts. Amounts belong to exams by
 * position alone, so the order of the exams must stay the same from the request to the table.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map, of, switchMap } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { formatarDinheiro, lerValor, somar } from '#core/text/dinheiro';
import { DinheiroPipe } from '#core/text/dinheiro-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { DadosSegurado } from '../../../lines/health/dados-segurado';
import { PrestadorCopartService } from '../prestador-copart-service';
import type { ExameCoparticipacao, ValoresDoPrestador } from '../simulacao';
import { SimuladorCoparticipacaoService } from '../simulador-coparticipacao-service';

/** What the chosen exams would cost at each establishment. */
@Component({
  selector: 'app-tabela-coparticipacao',
  imports: [
    DinheiroPipe,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './tabela-coparticipacao-page.html',
  styleUrl: '../tabela.scss',
  host: { line: 'saude' },
})
export class TabelaCoparticipacaoPage {
  private readonly destinos = inject(PrestadorCopartService);
  private readonly simulador = inject(SimuladorCoparticipacaoService);
  protected readonly navegacao = inject(NavegacaoService);

  readonly listaExamesSelecionados = input.required<ExameCoparticipacao[]>();
  readonly segurado = input.required<DadosSegurado['segurado']>();

  protected readonly selecao = '/produtos/selecao-exames';

  /** The cheapest first. A total that lacks an exam only looks cheap: such establishments come last. */
  protected readonly prestadores = recurso({
    params: () => ({
      ...this.segurado(),
      exames: this.listaExamesSelecionados()
        .map(({ code }) => code)
        .join(),
    }),
    // Without provider codes the second request is skipped and the list is empty. In the sort,
    // completeness counts before price: totals of 50 complete, 30 incomplete and 40 complete come
    // out as 40, 50, 30. A null total counts as the largest number and so ends up last; unlike
    // Infinity, that number minus itself is 0 and not NaN.
    stream: ({ params: { codigo, codigoPlano = '', exames } }) =>
      this.simulador.obterCodPrestadoresCoparticipacao().pipe(
        map(exigirLista),
        switchMap((codigos) =>
          codigos.length
            ? this.simulador
                .obterValoresCoparticipacao(codigo, codigoPlano, exames, codigos.join())
                .pipe(map(exigirLista))
            : of([]),
        ),
        map((lista) =>
          lista
            .map(comTotal)
            .sort(
              (um, outro) =>
                +outro.completo - +um.completo ||
                (um.valorTotal ?? Number.MAX_VALUE) - (outro.valorTotal ?? Number.MAX_VALUE),
            ),
        ),
      ),
  });

  protected celula(valor: number | null): string {
    // Null leaves the cell blank, while an amount below zero refers the member to the contract.
    // Zero is a known amount and is formatted as money.
    if (valor === null) return '';
    return valor < 0 ? 'Consulte seu contrato' : formatarDinheiro(valor);
  }

  protected redirecionarResultadoGuiaMedico({ nomePrestador }: ValoresDoPrestador): void {
    const { codigo, nomePlano = '', codigoPlano } = this.segurado();
    const plano = {
      numeroCarteirinha: codigo,
      planoNome: nomePlano,
      planoCodigo: codigoPlano,
      temCopart: true,
    };
    this.destinos.abrirNoGuia(nomePrestador, plano, null, 0);
  }
}

/**
 * Adds up the amounts that are neither null nor negative. Amounts of 10, -1 and 20 give a total of
 * 30 that isn't complete, since two of three are known. `valores` keeps the unknown ones, or the
 * positions would no longer match the exams. An empty list isn't complete either.
 */
function comTotal(prestador: ValoresDoPrestador) {
  const valores = (prestador.valores ?? []).map(lerValor);
  const conhecidos = valores.filter((valor) => valor !== null && valor >= 0);
  return {
    ...prestador,
    valores,
    // Without any known amount there is no total. The sum would be zero.
    valorTotal: conhecidos.length ? somar(conhecidos) : null,
    completo: conhecidos.length > 0 && conhecidos.length === valores.length,
  };
}
