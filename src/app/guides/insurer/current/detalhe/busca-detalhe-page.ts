/*
 * Shows one provider in full from the object that the calling page hands over, without a request
 * of its own. Rows, address, map point, contacts and qualifications are computed from that single
 * input, so they follow it if it changes. From here the member can share the provider as text or
 * go on to the plans it accepts, for which only the provider's code travels along.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { formatarDocumento } from '#core/text/documento';
import { SemQuebraPipe } from '#core/text/sem-quebra-pipe';
import { TelefonePipe } from '#core/text/telefone-pipe';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import type { PrestadorGuia } from '../../../../lines/health/prestador-guia';
import { ContatarService } from '../../contatar-service';
import { ListaRecolhidaComponent } from '../../lista-recolhida-component';
import { MapaDoPrestadorComponent } from '../../mapa-do-prestador-component';
import { pontoDe } from '../../ponto-de';
import { contatosDe, linhaDoEndereco, qualificacoesDe, textoParaCompartilhar } from '../prestador';

/** Everything that the search's answer says about one provider. */
@Component({
  selector: 'app-busca-detalhe',
  imports: [
    GenericHeaderComponent,
    IonContent,
    ListaRecolhidaComponent,
    MapaDoPrestadorComponent,
    SemQuebraPipe,
    TelefonePipe,
  ],
  templateUrl: './busca-detalhe-page.html',
  styles:
    'img { width: 32px; height: 32px } .dado { display: block } dd { margin: 0 } h1 + h2 { margin-top: var(--space-6) }',
  host: { line: 'saude' },
})
export class BuscaDetalhePage {
  private readonly navegacaoService = inject(NavegacaoService);
  protected readonly contatarService = inject(ContatarService);

  /**
   * Required, so Angular throws if it is read before it is set. Field initialisers may therefore
   * read it only inside `computed` or a callback.
   */
  readonly detalheSelecionado = input.required<PrestadorGuia>();

  /**
   * Rows without a value are dropped, so the page shows no label with nothing beside it. A
   * provider with a name and a type but no value for 'Atendido por' simply lacks that row.
   */
  protected readonly dados = computed(() => {
    const { detalhes, tipoPrestador } = this.detalheSelecionado();
    return [
      { rotulo: 'Nome ou razão social', valor: detalhes?.razaoSocialOuNome },
      { rotulo: 'CPF ou CNPJ', valor: formatarDocumento(detalhes?.documentoPrestador) },
      { rotulo: 'Tipo de prestador', valor: tipoPrestador },
      { rotulo: 'Atendido por', valor: detalhes?.vestraCredenciada },
    ].filter(({ valor }) => valor);
  });
  protected readonly endereco = computed(() => linhaDoEndereco(this.detalheSelecionado().endereco));
  protected readonly ponto = computed(() => pontoDe(this.detalheSelecionado().endereco));
  protected readonly contatos = computed(() => contatosDe(this.detalheSelecionado()));
  protected readonly qualificacoes = computed(() => qualificacoesDe(this.detalheSelecionado()));

  protected readonly actions: HeaderAction[] = [
    {
      icon: 'fal fa-share-alt',
      nome: 'Compartilhar',
      // Reads the input on the tap. Building the text together with the array would read it too
      // early, while the page is being constructed.
      fn: () => this.contatarService.compartilhar(textoParaCompartilhar(this.detalheSelecionado())),
    },
  ];

  protected verPlanosAtendidos(): void {
    void this.navegacaoService.avancar('/guia-medico-seguros/planos-atendidos', {
      state: { termoBuscado: this.detalheSelecionado().codigoPrestador },
    });
  }
}
