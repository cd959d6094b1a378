/*
 * Lists the groups of services for the kind named in the route and keeps the group chosen for a
 * closer look. One request is enough: each group can bring its guides along in `paciente`, so
 * choosing one loads nothing more.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { caminhos } from '#core/config/caminhos';
import { ApiService, segmentos } from '#core/http/api-service';
import { consultaPor } from '#core/http/consulta';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { ReaisPipe } from '../shared/reais-pipe';
import { GuiasDoServicoComponent } from './guias-do-servico-component';
import type { GrupoDeServicos } from './producao';

/**
 * The keys are the values of `selecionado`, so they must match the route's spelling exactly, in
 * lower case and without accents.
 */
const TITULOS = new Map([
  ['internacoes', 'Internações'],
  ['consultaemconsultorio', 'Consulta em Consultório'],
  ['producaocias', 'Produção CIAS'],
  ['servicosdiversos', 'Serviços Diversos'],
  ['producaosos', 'Produção SOS'],
]);

@Component({
  selector: 'app-servicos-prestados',
  imports: [
    EsperaComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    GuiasDoServicoComponent,
    IonContent,
    ReaisPipe,
    VazioComponent,
  ],
  templateUrl: './servicos-prestados-page.html',
})
export class ServicosPrestadosPage {
  private readonly api = inject(ApiService);

  readonly selecionado = input.required<string>();

  /**
   * A kind without an entry shows its raw route value as the title and still loads.
   */
  protected readonly titulo = computed(() => TITULOS.get(this.selecionado()) ?? this.selecionado());
  protected readonly aberto = signal(false);
  /**
   * Holds the whole group, not an index, so it stays valid if the list loads again, though with
   * the earlier data.
   */
  protected readonly grupo = signal<GrupoDeServicos | undefined>(undefined);
  /**
   * The kind becomes part of the request's path, so it goes through `segmentos` instead of being
   * joined as it is.
   */
  protected readonly grupos = consultaPor(this.selecionado, (selecionado) =>
    this.api.ler<GrupoDeServicos[]>(`${caminhos.servicosPrestados}/${segmentos(selecionado)}`),
  );
}
