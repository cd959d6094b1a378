import { Component, type OnInit, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { PessoaDadosCadastrais } from '../../../lines/health/dados-cadastrais-saude';
import { DesbloqueioService } from '../desbloqueio-service';

@Component({
  selector: 'app-sucesso-dados-cadastrais-saude',
  imports: [EnviadoComponent, GenericHeaderComponent, IonContent, IonFooter, TitleCasePipe],
  template: `
    <generic-header type="transparent" icon="close" hasBack [backButtonAction]="{ fn: concluir }" />
    <ion-content>
      <app-enviado
        titulo="Atualização enviada"
        texto="A atualização dos dados ocorrerá em, no máximo, 24 horas."
        [protocolo]="protocolo()"
      />
    </ion-content>
    <ion-footer class="ui-actions">
      @if (proximo(); as pessoa) {
        <button type="button" class="ui-button is-outline" (click)="atualizar(pessoa)">
          Atualizar dados de {{ pessoa.nome | titlecase }}
        </button>
      }
      <button type="button" class="ui-button" (click)="concluir()">Concluir</button>
    </ion-footer>
  `,
})
export class SaudeSeguradoraSucessoAtualizacaoDadosCadastraisPage implements OnInit {
  private readonly desbloqueioService = inject(DesbloqueioService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly beneficiario = input<string>();
  readonly protocolo = input<string>();
  readonly origem = input<string>();
  readonly destino = input<string>();

  protected readonly proximo = signal<PessoaDadosCadastrais | undefined>(undefined);

  ngOnInit(): void {
    void this.desbloqueioService.limparAvisos();
    this.proximo.set(this.desbloqueioService.proximoBloqueado(this.beneficiario()));
  }

  protected readonly concluir = (): Promise<boolean> => {
    const destino = this.destino();
    return destino
      ? this.navegacaoService.abrirComoRaiz(['/produtos', destino, this.beneficiario() ?? ''], {
          queryParams: { origem: this.origem() },
        })
      : this.navegacaoService.abrirComoRaiz('/produtos/saude-seguradora');
  };

  protected atualizar({ associado }: PessoaDadosCadastrais): void {
    void this.navegacaoService.abrirComoRaiz(
      '/produtos/seguradora-dados-cadastrais/saude/atualizacao',
      { queryParams: { beneficiario: associado } },
    );
  }
}
