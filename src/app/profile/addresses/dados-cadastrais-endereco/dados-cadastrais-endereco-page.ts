import { Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map, tap } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { exigirEscritaAceita } from '#core/http/desfecho';
import { AvisoService } from '#core/overlays/aviso-service';
import { confirmar } from '#core/overlays/perguntar';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { siglaDoEstado } from '#core/text/sigla-do-estado';
import { textoDeHtml } from '#core/text/texto-de-html';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { ParaQuemComponent } from '#ui/display/para-quem/para-quem-component';
import { EnviarComponent } from '../../shared/enviar-component';
import { PaginaDeCadastro } from '../../shared/pagina-de-cadastro';
import { CamposDeEnderecoComponent, camposDeEndereco } from '../campos-de-endereco-component';

const RECEBIDA = 'Recebemos a alteração do seu endereço.';

/** Changes the street address that the member's letters go to. */
@Component({
  selector: 'app-dados-cadastrais-endereco',
  imports: [
    CamposDeEnderecoComponent,
    EnviarComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ParaQuemComponent,
  ],
  template: `
    <generic-header
      type="actions"
      title="Editar endereço"
      hasBack
      defaultHref="/orbel/configuracao"
      [formulario]="form"
      [envio]="envio"
      [actions]="endereco.hasValue() ? acoes : []"
    />
    <ion-content>
      @if (endereco.hasValue()) {
        <h2>Endereço de correspondência</h2>
        <app-para-quem class="ui-muted" />
        <campos-de-endereco [campos]="form.controls" />
      } @else {
        <app-espera forma="campos" [recurso]="endereco" [quantidade]="6" />
      }
    </ion-content>
    @if (endereco.hasValue()) {
      <ion-footer
        ><app-enviar rotulo="Solicitar alteração" [envio]="envio" (enviar)="onSubmit()"
      /></ion-footer>
    }
  `,
})
export class DadosCadastraisEnderecoPage extends PaginaDeCadastro {
  private readonly avisoService = inject(AvisoService);
  private readonly configuracaoService = inject(ConfiguracaoService);

  readonly form = new FormGroup(camposDeEndereco());
  protected readonly acoes: HeaderAction[] = [
    { icon: 'fal fa-check', nome: 'Confirmar', fn: () => this.onSubmit() },
  ];
  protected readonly endereco = recurso({
    stream: () =>
      dadosSeHouver(this.configuracaoService.getEnderecoCobranca('true')).pipe(
        tap((atual) => {
          if (atual)
            this.form.patchValue({
              ...atual,
              cidade: atual.cidade || atual.localidade,
              estado: siglaDoEstado(atual.estado || atual.uf) ?? '',
            });
        }),
      ),
  });

  constructor() {
    super();
    this.eventLogger.logPageView('editar-endereco');
  }

  submit(): void {
    if (this.envio.enviando()) return;
    void confirmar(
      this.modalService,
      {
        title: 'Solicitar alteração de endereço?',
        description:
          'Verifique se os seus dados estão corretos e solicite a atualização do seu cadastro',
        nao: 'Cancelar',
        sim: { label: 'Solicitar', color: 'primary' },
        curtos: true,
      },
      () => void this.submitConfirmado(),
    );
  }

  private async submitConfirmado(): Promise<void> {
    const resposta = await this.enviarFormulario(
      this.envio,
      this.configuracaoService.putDadosEndereco(this.form.getRawValue()).pipe(
        exigirEscritaAceita(),
        map(({ data }) => ({ data: (typeof data === 'string' && textoDeHtml(data)) || RECEBIDA })),
      ),
    );
    if (!resposta || this.envio.abandonado) return;
    await this.navegacaoService.voltarAoPerfil();
    await this.avisoService.confirmar(resposta.data, 6000);
  }
}
