/*
 * Lists the health or dental cards that can be opened and leads to the chosen one. The line
 * decides which service is asked, and both answers are turned into the same `OpcaoDeCartao` shape,
 * so sorting and display don't depend on the line. Opening a card branches on the line once more.
 */
import { Component, computed, effect, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type Observable, map } from 'rxjs';

import { CartaoSaudeService } from '#core/cms/cartao-saude-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';
import { OpcaoDeCartaoComponent } from '../../shared/opcao-de-cartao-component';
import {
  type OpcaoDeCartao,
  ehDoTitular,
  opcoesDaSaude,
  opcoesDoOdonto,
} from '../../shared/opcoes-de-cartao';

/** Lists the cards of a line that the member may see, to choose which one to open. The route names the line. */
@Component({
  selector: 'app-carteiras-seguradora',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    OpcaoDeCartaoComponent,
    VazioComponent,
  ],
  templateUrl: './carteiras-seguradora-page.html',
  host: { '[attr.line]': 'linha()' },
})
export class CarteirasSeguradoraPage {
  private readonly cartaoSaudeService = inject(CartaoSaudeService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly gestaoPermissoesService = inject(GestaoPermissoesService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);

  readonly linha = input.required<'saude' | 'odonto'>();

  /**
   * Used for the name of the logged page: health gives "saude-seguradora-carteiras" and dental
   * "odonto-carteiras".
   */
  protected readonly produto = computed(() =>
    this.linha() === 'saude' ? 'saude-seguradora' : 'odonto',
  );
  protected readonly cartoes = recurso({
    params: this.linha,
    stream: ({ params: linha }) => this.listar(linha).pipe(map(titularesPrimeiro)),
  });
  protected readonly ehDoTitular = ehDoTitular;

  constructor() {
    effect(() => this.eventLoggerService.logPageView(`${this.produto()}-carteiras`));
  }

  /**
   * Dental cards open directly by their number. Health cards are handed to `CartaoSaudeService`
   * together with the name of this page, so this method doesn't navigate for them itself.
   */
  protected openCarteira(numero: string): void {
    if (this.linha() === 'odonto') {
      void this.navegacaoService.avancar(['/produtos/odonto-carteira', numero]);
      return;
    }
    this.eventLoggerService.log('click_abrir_carteira_saude_SV');
    void this.cartaoSaudeService.cartaoBloqueadoDesatualizado(numero, 'saude-seguradora-carteiras');
  }

  /**
   * `exigirLista` runs before the conversion, so the converters work on a list and not on the
   * whole answer.
   */
  private listar(linha: 'saude' | 'odonto'): Observable<OpcaoDeCartao[]> {
    return linha === 'saude'
      ? this.gestaoPermissoesService.verDadosSegurados().pipe(map(exigirLista), map(opcoesDaSaude))
      : this.odontoService.GetCarteirasFamiliaOdonto().pipe(map(exigirLista), map(opcoesDoOdonto));
  }
}

function titularesPrimeiro(cartoes: OpcaoDeCartao[]): OpcaoDeCartao[] {
  // Sorts a copy. With a relative as `um` and the holder as `outro`, 1 - 0 = 1 puts the holder
  // first. Equal cards give 0 and keep the order of the back end, because the sort is stable.
  return cartoes.toSorted((um, outro) => Number(ehDoTitular(outro)) - Number(ehDoTitular(um)));
}
