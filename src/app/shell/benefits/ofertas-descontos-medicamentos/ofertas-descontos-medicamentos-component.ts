/*
 * Hands the pharmacy offers, with a title and an introduction, to the shared offer list. The two
 * texts come from the settings in OfertaStore, with fixed ones where those are missing or empty.
 * The offers are loaded by the component itself and reshaped for the list.
 */
import { Component, inject } from '@angular/core';
import { map } from 'rxjs';

import { ehSeguradora, environment } from '#core/config/environment';
import { recurso } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { ListaDeOfertasComponent } from '../lista-de-ofertas/lista-de-ofertas-component';
import { OfertaService } from '../oferta-service';
import { OfertaStore } from '../oferta-store';
import { TipoOferta } from '../tipo-oferta';

/** The pharmacies where members pay less. */
@Component({
  selector: 'app-ofertas-descontos-medicamentos',
  imports: [ListaDeOfertasComponent],
  template: `
    <app-lista-de-ofertas
      tituloVazio="Ainda não temos desconto&#10;em medicamentos disponível"
      [titulo]="configuracaoMenu?.titulo || 'Desconto em Medicamentos'"
      [introducao]="configuracaoMenu?.subtitulo || introducao"
      [ofertas]="descontos"
    />
  `,
})
export class OfertasDescontosMedicamentosComponent {
  private readonly ofertaService = inject(OfertaService);

  /**
   * Read once, when the component is created: the settings must be loaded before that, because a
   * later load does not change these texts.
   */
  protected readonly configuracaoMenu = inject(OfertaStore).menuDe(TipoOferta.DescontoMedicamento);
  protected readonly introducao = ehSeguradora()
    ? 'Clientes do seguro saúde da Vozodiz Vestra e Vestra Odonto têm descontos especiais! Veja as farmácias parceiras.'
    : `Aproveite vantagens exclusivas dos clientes da ${environment.nomeTenant} na nossa rede de parceiros.`;
  /** An empty list stays a list, not null: the introduction is then still shown. */
  protected readonly descontos = recurso({
    // Renames one field: { titulo: 'A', descricao: 'B' } becomes { titulo: 'A', subtitulo: 'B' }.
    // Only a missing list turns into null; [] is mapped to [].
    stream: () =>
      dadosSeHouver(this.ofertaService.getOfertasDescontosMedicamentos()).pipe(
        map(
          (lista) =>
            lista?.map(({ descricao, ...desconto }) => ({ ...desconto, subtitulo: descricao })) ??
            null,
        ),
      ),
  });
}
