import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type Observable, firstValueFrom, map } from 'rxjs';

import { listaPaginada } from '#core/http/lista-paginada';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { diaOuTexto } from '#core/text/dia';
import { EstadoDaListaComponent } from '#ui/display/estados/estado-da-lista/estado-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type {
  CodigoCorvina,
  PaginaCorvina,
  PrestadorIrregularCorvina,
  SubstituicaoCorvina,
} from '../guia-corvina-models';
import {
  GuiaMedicoCorvinaService,
  REGISTROS_POR_PAGINA,
  paginaCorvina,
} from '../guia-medico-corvina-service';

type Filtro = 'substituicoes' | 'exclusoes' | 'suspensoes';

/** A sentence about one provider. `partes` holds plain words and values (names, dates) in turn. */
interface Aviso {
  codigo: CodigoCorvina;
  partes: (string | undefined)[];
}

const O_PRESTADOR = 'O(a) prestador(a) ';

/** The changes of the provider network: replaced, excluded and suspended providers. */
@Component({
  selector: 'app-movimentacoes-prestadores',
  imports: [EstadoDaListaComponent, GenericHeaderComponent, IonContent, VazioComponent],
  templateUrl: './movimentacoes-prestadores-page.html',
  styleUrl: '../../../shared/resultados.scss',
  host: { line: 'plano' },
})
export class MovimentacoesPrestadoresPage {
  private readonly avisoService = inject(AvisoService);
  private readonly guia = inject(GuiaMedicoCorvinaService);
  private readonly navegacao = inject(NavegacaoService);

  protected readonly filtros: { value: Filtro; label: string }[] = [
    { value: 'substituicoes', label: 'Substituições' },
    { value: 'exclusoes', label: 'Exclusões' },
    { value: 'suspensoes', label: 'Suspensões' },
  ];
  protected readonly filtroSelecionado = signal<Filtro>('substituicoes');

  protected readonly acoes = computed(() => {
    const description =
      'Neste filtro, são apresentados os prestadores da rede assistencial sem substituição, conforme as exceções previstas na Resolução Normativa nº 365/14 da Agência Nacional de Saúde Suplementar (ANS).';
    return this.filtroSelecionado() === 'exclusoes'
      ? [{ icon: 'fal fa-info-circle', tooltipConfig: { description } }]
      : [];
  });

  protected readonly movimentacoes = listaPaginada({
    tamanho: REGISTROS_POR_PAGINA,
    params: () => this.filtroSelecionado(),
    stream: ({ params, pagina }) => this.ler(params, paginaCorvina(pagina)),
  });

  protected readonly abrirPrestador = umaVez(async (codigoPrestador: CodigoCorvina) => {
    const filtro = { codigoPrestador, cpfCnpj: null, crm: null, rede: null, ufCrm: null };
    const pedido = this.guia.ObterPrestadorGuiaMedicoCorvina(filtro);
    const resultado = await aindaAqui(firstValueFrom(pedido).catch(() => null));
    const detalheSelecionado = resultado?.prestadores?.at(0);
    if (detalheSelecionado)
      await this.navegacao.avancar('/guia-medico-corvina/detalhe', {
        state: { detalheSelecionado },
      });
    else
      await this.avisoService.mostrar('Não foi possível localizar este prestador', 5000, 'danger');
  });

  protected changeFiltro(filtro: Filtro): void {
    if (filtro === this.filtroSelecionado()) return;
    this.movimentacoes.value.set([]);
    this.filtroSelecionado.set(filtro);
  }

  private ler(filtro: Filtro, pagina: PaginaCorvina): Observable<Aviso[][] | undefined> {
    switch (filtro) {
      case 'substituicoes':
        return this.guia
          .ObterPrestadoresSubstituicoesGuiaMedicoCorvina(pagina)
          .pipe(map((lidas) => lidas?.substituicoes?.map(substituicao)));
      case 'exclusoes':
        return this.guia
          .ObterPrestadoresExcluidosGuiaMedicoCorvina(pagina)
          .pipe(map((lidas) => lidas?.prestadores?.map(exclusao)));
      case 'suspensoes':
        return this.guia
          .ObterPrestadoresSuspensosGuiaMedicoCorvina(pagina)
          .pipe(map((lidas) => lidas?.prestadores?.map(suspensao)));
    }
  }
}

function substituicao(troca: SubstituicaoCorvina): Aviso[] {
  return [
    {
      codigo: troca.codigoExcluido,
      partes: [
        O_PRESTADOR,
        troca.nomeExcluido,
        ...comData(' encerra seu atendimento', ' em ', troca.dataExcluido),
      ],
    },
    {
      codigo: troca.codigoSubstituto,
      partes: [
        'Como substituto, oferecemos o prestador ',
        troca.nomeSubstituto,
        ...comData('', ', com início de atendimento em ', troca.dataInicioSubstituto),
      ],
    },
  ];
}

function exclusao({ codigo, nome, dataAtualizacaoDados }: PrestadorIrregularCorvina): Aviso[] {
  return [
    {
      codigo,
      partes: [
        O_PRESTADOR,
        nome,
        ...comData(' encerra/encerrou seu atendimento', ' em ', dataAtualizacaoDados),
      ],
    },
  ];
}

function suspensao({ codigo, nome, dataInicial, dataFinal }: PrestadorIrregularCorvina): Aviso[] {
  return [
    {
      codigo,
      partes: [
        O_PRESTADOR,
        nome,
        ' estará com os seus atendimentos suspensos no período de ',
        diaOuTexto(dataInicial),
        ' a ',
        diaOuTexto(dataFinal),
        '.',
      ],
    },
  ];
}

/** The end of a sentence, with its date when that came. */
function comData(texto: string, ligacao: string, data?: string): string[] {
  const dia = diaOuTexto(data);
  return dia ? [texto + ligacao, dia, '.'] : [`${texto}.`];
}
