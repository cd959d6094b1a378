import { TitleCasePipe } from '@angular/common';
import { Component, computed, effect, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { type Observable, forkJoin, map } from 'rxjs';

import { CartaoSaudeService } from '#core/cms/cartao-saude-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';

type Pessoas = Observable<{ nome: string; numero: string }[]>;

/** Lists the holders and dependants of the line that the route names, to choose whose card opens. */
@Component({
  selector: 'app-carteiras-seguradora',
  imports: [EsperaComponent, GenericHeaderComponent, IonContent, NumeroCartaoPipe, TitleCasePipe],
  templateUrl: './carteiras-seguradora-page.html',
  host: { '[attr.line]': 'linha()' },
})
export class CarteirasSeguradoraPage {
  private readonly cartaoSaudeService = inject(CartaoSaudeService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly servicos = {
    saude: inject(SaudeSeguradoraService),
    odonto: inject(OdontoService),
  };

  readonly linha = input.required<'saude' | 'odonto'>();

  protected readonly produto = computed(() =>
    this.linha() === 'saude' ? 'saude-seguradora' : 'odonto',
  );
  protected readonly pessoas = rxResource({
    params: () => this.servicos[this.linha()],
    stream: ({ params: servico }) =>
      forkJoin([
        como('Titular', servico.getTodosTitulares()),
        como('Dependente', servico.getTodosDependentes()),
      ]).pipe(map((grupos) => grupos.flat())),
  });

  constructor() {
    effect(() => this.eventLoggerService.logPageView(`${this.produto()}-carteiras`));
  }

  protected openCarteira(numero: string): void {
    if (this.linha() === 'odonto') {
      void this.navegacaoService.avancar(['/produtos/odonto-carteira', numero]);
      return;
    }
    this.eventLoggerService.log('click_abrir_carteira_saude_SV');
    void this.cartaoSaudeService.cartaoBloqueadoDesatualizado(numero, 'saude-seguradora-carteiras');
  }
}

function como(tipo: string, pessoas: Pessoas) {
  return pessoas.pipe(map((lista) => lista.map(({ nome, numero }) => ({ tipo, nome, numero }))));
}
