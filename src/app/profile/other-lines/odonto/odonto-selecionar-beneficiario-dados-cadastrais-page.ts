import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { recurso } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { FamiliaOdonto } from '../../../lines/dental/familia-odonto';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { pessoaDoCartao, pessoasDa } from '../../../lines/health/familia';
import { ehVigente } from '../../../lines/payments/contrato-dezeviz';
import {
  ListaDePessoasComponent,
  type PessoaDaLista,
} from '../../shared/lista-de-pessoas-component';

@Component({
  selector: 'app-selecionar-beneficiario-dados-cadastrais-odonto',
  imports: [EsperaComponent, GenericHeaderComponent, IonContent, ListaDePessoasComponent],
  templateUrl: '../../shared/escolha-de-beneficiario.html',
})
export class OdontoSelecionarBeneficiarioDadosCadastraisPage extends ScreenViewPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);

  /** The number of any card on the plan. */
  readonly plano = input<string>();

  protected readonly pessoas = recurso({
    params: () => String(this.plano()),
    stream: ({ params }) =>
      dadosSeHouver(this.odontoService.GetCarteirasFamiliaOdonto()).pipe(
        map((familias) => familias?.find((familia) => pessoaDoCartao(familia, params)) ?? {}),
        map((familia: FamiliaOdonto) =>
          pessoasDa(familia).map(({ numero, nome, tipo, situacao }, i): PessoaDaLista => ({
            associado: numero,
            nome,
            tipo: i ? 'Dependente' : tipo,
            atualizado: ehVigente(situacao),
          })),
        ),
      ),
  });

  constructor() {
    super();
    this.registrerScreenView('selecionar_beneficiario_dados_cadastrais_odonto_SV');
  }

  protected abrir({ associado }: PessoaDaLista): void {
    void this.navegacaoService.avancar('/produtos/odonto-dados-cadastrais/visualizacao', {
      queryParams: { beneficiario: associado },
    });
  }
}
