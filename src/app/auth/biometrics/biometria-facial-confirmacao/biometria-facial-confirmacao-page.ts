import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { firstValueFrom } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { soDados } from '#core/http/dados-da-resposta';
import { jaContada, motivoDaFalha, oQueFazer } from '#core/http/desfecho';
import { umaVez } from '#core/state/uma-vez';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import type { StatusBiometria } from '../biometria-facial';
import { BiometriaFacialDezevizStoreService } from '../biometria-facial-dezeviz-store-service';
import { BiometriaFacialService } from '../biometria-facial-service';
import { CodigoEnviadoComponent } from '../codigo-enviado/codigo-enviado-component';
import { FiguraDaBiometriaComponent } from '../figura-da-biometria/figura-da-biometria-component';
import { FluxoDaBiometria } from '../fluxo-da-biometria';
import { separarRota } from '../rota-da-biometria';
import { descreverCodigo, telefonesDoCodigo } from '../telefones-do-codigo';

/** Shows whether the face check has succeeded, and leads on. */
@Component({
  selector: 'app-biometria-facial-confirmacao',
  imports: [
    AvisoDeFalhaComponent,
    CodigoEnviadoComponent,
    FiguraDaBiometriaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
  ],
  templateUrl: './biometria-facial-confirmacao-page.html',
})
export class BiometriaFacialConfirmacaoPage extends FluxoDaBiometria {
  private readonly biometriaFacialService = inject(BiometriaFacialService);
  private readonly folhaService = inject(FolhaService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly store = inject(BiometriaFacialDezevizStoreService);

  /** The next page is already opening: ignore another tap. */
  private seguiu = false;

  readonly isCadastro = input<boolean>();
  readonly sucessoOuFracasso = input<boolean>();
  readonly dados = input<Record<string, unknown>>();

  protected readonly funcionalidade = computed(() => this.nomeFuncionalidade() || 'Continuar');
  protected readonly sucessoOuErro = computed(() =>
    this.sucessoOuFracasso() ? 'sucesso' : 'erro',
  );
  protected readonly title = computed(() => {
    if (this.sucessoOuFracasso()) {
      return this.isCadastro()
        ? 'O cadastro da sua biometria foi realizado com sucesso'
        : 'Sua identificação foi realizada com sucesso';
    }
    return this.isCadastro()
      ? 'Não conseguimos realizar seu cadastro.'
      : 'Não conseguimos realizar sua identificação';
  });
  protected readonly descFullFaceIndisp = signal('');
  protected readonly fullFaceDisponivel = signal(true);
  protected readonly falha = signal('');
  protected readonly ajuda: HeaderAction = {
    icon: 'fal fa-question-circle',
    fn: () => this.pedirAjuda(),
  };

  ionViewWillEnter(): void {
    this.seguiu = false;
  }

  protected onSeguir(): void {
    if (this.seguiu) return;
    this.seguiu = true;
    // If the page that waited for the check has been closed, nothing else leads the member on.
    if (this.deveNavegar() || !this.biometriaFacialService.alguemEspera) this.seguirParaDestino();
    this.biometriaFacialService.notificarBiometriaFinalizada();
  }

  protected readonly onTentarNovamente = umaVez(async () => {
    this.falha.set('');
    const { numeroPedido } = this.store.getSnapshot().biometriaAttempts;
    try {
      const status = await firstValueFrom(
        soDados(this.biometriaFacialService.getStatusV2(false, false, numeroPedido)),
      );
      this.tentarCom(status, numeroPedido);
    } catch (erro) {
      console.warn(erro);
      if (!jaContada(erro)) this.falha.set(motivoDaFalha(erro) || oQueFazer(erro));
    }
  });

  protected onVoltar(): void {
    this.store.clearFiltroAttemptState('biometriaAttempts');
    this.terminar(this.rotaErro() || '/orbel/home');
  }

  private seguirParaDestino(): void {
    const link = this.linkExterno();
    if (link) {
      this.linkExternoService.abrirNavegadorInterno(link);
      this.terminar(this.rota(), { isAutenticationSuccess: true });
      return;
    }
    const dados = this.dados() ?? { queryParams: separarRota(this.rota()).query };
    this.terminar(this.rota(), { isAutenticationSuccess: true, dados });
  }

  private tentarCom(status: StatusBiometria, numeroPedido: string | undefined): void {
    const telefones = telefonesDoCodigo(status);
    if (telefones && numeroPedido) {
      this.descFullFaceIndisp.set(
        descreverCodigo(
          'O código foi enviado para seu(s) telefone(s) de contato ',
          telefones,
          '$1 $2-$3',
          ', ',
        ),
      );
      this.fullFaceDisponivel.set(false);
    } else if (!this.isCadastro()) {
      this.abrir('autenticacao', {}, true);
    } else if (status.status) {
      void this.modalService.presentModal({
        title: 'Biometria facial',
        description: 'Seu cadastro biométrico foi realizado com sucesso',
        showCloseButton: false,
        actions: [{ label: 'Seguir', type: 'callback', callback: () => this.onSeguir() }],
      });
    } else {
      this.abrir('instrucao', {}, true);
    }
  }

  private async pedirAjuda(): Promise<void> {
    const carregar = () =>
      import('../biometria-facial-ajuda-modal/biometria-facial-ajuda-modal-component').then(
        (m) => m.BiometriaFacialAjudaModalComponent,
      );
    const pedido = await this.folhaService.abrir(carregar, {});
    if (pedido === 'precisoAjuda') await this.navegacaoService.avancar('/home-ajuda');
  }
}
