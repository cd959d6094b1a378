import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map, of, tap } from 'rxjs';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { recurso } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { CartaoBloqueadoDezeviZaudeStore } from '../../../lines/health/cartao-bloqueado-dezevi-zaude-store';
import { SaudeSeguradoraDadosCadastraisService } from '../../../lines/health/saude-seguradora-dados-cadastrais-service';
import {
  ListaDePessoasComponent,
  type PessoaDaLista,
} from '../../shared/lista-de-pessoas-component';
import { rotuloDoTipo } from '../../shared/textos';

@Component({
  selector: 'app-selecionar-beneficiario-dados-cadastrais',
  imports: [EsperaComponent, GenericHeaderComponent, IonContent, ListaDePessoasComponent],
  templateUrl: '../../shared/escolha-de-beneficiario.html',
})
export class SaudeSeguradoraSelecionarBeneficiarioDadosCadastraisPage extends ScreenViewPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly service = inject(SaudeSeguradoraDadosCadastraisService);
  private readonly store = inject(CartaoBloqueadoDezeviZaudeStore);

  /** The number of the holder's card. */
  readonly plano = input<string>();

  protected readonly pessoas = recurso({
    params: () => ({ plano: this.plano() }),
    stream: ({ params: { plano } }) =>
      (plano ? dadosSeHouver(this.service.getDependentesDadosCadastrais(plano)) : of(null)).pipe(
        tap((familia) => this.store.setProp('beneficiario', familia)),
        map((familia): PessoaDaLista[] =>
          (familia ? [familia, ...(familia.dependentes ?? [])] : []).map((pessoa) => ({
            ...pessoa,
            tipo: rotuloDoTipo(pessoa.tipo),
          })),
        ),
      ),
  });

  constructor() {
    super();
    this.registrerScreenView('selecionar_beneficiario_dados_cadastrais_saude_SV');
    aoVoltar(() => this.pessoas.reload());
  }

  protected abrir({ associado, atualizado }: PessoaDaLista): void {
    void this.navegacaoService.avancar('/produtos/seguradora-dados-cadastrais/saude/atualizacao', {
      queryParams: { beneficiario: associado, atualizado: String(atualizado !== false) },
    });
  }
}
