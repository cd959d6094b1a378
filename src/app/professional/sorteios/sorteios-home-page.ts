import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { lerDataNaClinica } from '#core/text/dayjs';
import { textoDeHtml } from '#core/text/texto-de-html';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import {
  type InfoDoCard,
  OrbelInfoCardComponent,
} from '#ui/display/widgets/orbel-info-card/orbel-info-card-component';
import type { Sorteio } from './sorteio';
import { SorteiosService } from './sorteios-service';

@Component({
  selector: 'sorteios-home-page',
  imports: [
    CarregandoComponent,
    CustomSegmentComponent,
    FalhaComponent,
    FimDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    OrbelInfoCardComponent,
    ReactiveFormsModule,
    VazioComponent,
  ],
  templateUrl: './sorteios-home-page.html',
})
export class SorteiosHomePage {
  private readonly sorteiosService = inject(SorteiosService);

  protected readonly navegacaoService = inject(NavegacaoService);

  readonly titulo = input<string>();

  protected readonly abas = [
    { value: 'vigentes', label: 'VIGENTES' },
    { value: 'finalizados', label: 'FINALIZADOS' },
  ];
  protected readonly aba = new FormControl('vigentes', { nonNullable: true });
  private readonly finalizados = toSignal(
    this.aba.valueChanges.pipe(map((aba) => aba === 'finalizados')),
    { initialValue: false },
  );
  protected readonly sorteios = listaPaginada({
    params: this.finalizados,
    stream: ({ params, pagina }) =>
      this.sorteiosService
        .listarSorteios(params, pagina)
        .pipe(map((resposta) => exigirLista(resposta).map((sorteio) => comoItem(sorteio, params)))),
    chave: ({ sorteio }) => sorteio.id,
  });

  constructor() {
    aoVoltar(() => this.sorteios.reload());
  }
}

function comoItem(
  sorteio: Sorteio,
  finalizado: boolean,
): { sorteio: Sorteio; rota: string; card: InfoDoCard } {
  return {
    sorteio,
    rota: `/professional/sorteios/detalhe-${finalizado ? 'finalizado' : 'vigente'}`,
    card: {
      categoria: comData('Publicado em', sorteio.dataInicioVisualizacao, 'DD/MM/YYYY'),
      titulo: sorteio.titulo,
      subTitulo: finalizado
        ? 'Confira os ganhadores'
        : comData('Sorteio dia:', sorteio.dataHoraSorteio, 'DD/MM/YYYY [às] HH[h]mm'),
      descricao: textoDeHtml(sorteio.apresentacao),
      imagem: sorteio.imagem,
    },
  };
}

/** Empty without a date. */
function comData(texto: string, data: string | null | undefined, formato: string): string {
  const dia = data && lerDataNaClinica(data).format(formato);
  return dia ? `${texto} ${dia}` : '';
}
