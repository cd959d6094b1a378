/*
 * Shows a password card and a face card, whose tag is derived from one status request. A tap on
 * the face card either starts the registration or opens the options sheet and then disables the
 * face. Disabling writes the new status locally, while registering relies on the reload when the
 * member returns to this page.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso, valorDe } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { umaVez } from '#core/state/uma-vez';
import { CardDezevizComponent } from '#ui/display/cards/card-dezeviz/card-dezeviz-component';
import type { CardDezevizProps } from '#ui/display/cards/card-dezeviz/card-dezeviz-props';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { BiometriaFacialService } from '../../../auth/biometrics/biometria-facial-service';
import { BiometriaFacialDaContaService } from '../biometria-facial-da-conta-service';
import type { OpcoesBiometria } from './opcoes-biometria-modal-component';

/** Where insurers' members manage their password and their registered face. */
@Component({
  selector: 'seguranca-conta',
  imports: [
    CardDezevizComponent,
    CarregandoComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
  ],
  templateUrl: './seguranca-conta-page.html',
})
export class SegurancaContaPage {
  private readonly biometriaFacialDaConta = inject(BiometriaFacialDaContaService);
  private readonly biometriaFacialService = inject(BiometriaFacialService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly folhaService = inject(FolhaService);
  private readonly navegacaoService = inject(NavegacaoService);

  protected readonly senhaProps: CardDezevizProps = {
    cardType: 'PillTag',
    title: 'Senha de acesso',
    iconTitle: 'far fa-key',
    description: 'Atualize sua senha periodicamente e mantenha sua conta segura',
  };
  /**
   * `map(Boolean)` reduces the data to true or false. That leaves undefined free to mean "not
   * known yet", which the card below depends on.
   */
  protected readonly status = recurso({
    stream: () =>
      dadosSeHouver(this.biometriaFacialService.getStatus(false, true)).pipe(map(Boolean)),
  });
  private readonly biometriaFacialHabilitada = computed(() => valorDe(this.status));
  protected readonly biometriaProps = computed<CardDezevizProps>(() => {
    const habilitada = this.biometriaFacialHabilitada();
    // An undefined status also picks the "Desativada" tag here, but `tagList` drops it. So
    // undefined gives no tag, false gives the red one and true the green one.
    const tag = habilitada
      ? { tagLabel: 'Cadastrada', tagColor: 'success' }
      : { tagLabel: 'Desativada', tagColor: 'danger' };
    return {
      cardType: 'PillTag',
      title: 'Biometria Facial',
      iconTitle: 'far fa-face-viewfinder',
      description: 'Realize acessos mais seguros em nossas aplicações.',
      tagPosition: 'bottom',
      tagList: habilitada === undefined ? [] : [tag],
    };
  });

  constructor() {
    // Reload: the member may have registered their face on the page that they come back from.
    aoVoltar(() => this.status.reload());
  }

  protected alterarSenha(): void {
    this.eventLoggerService.log('seguranca_conta_alterar_senha_SV');
    void this.navegacaoService.avancar('/orbel/alterar-senha');
  }

  protected readonly changeBiometriaFacial = umaVez(async () => {
    this.eventLoggerService.log('seguranca_conta_biometria_SV');
    if (!this.biometriaFacialHabilitada()) {
      // Nothing is set after this call, because its end doesn't prove that a face was registered.
      // The segments spell this page's own route, so they must change together with it.
      await this.biometriaFacialDaConta.habilitar(['/orbel', 'seguranca-conta']);
    } else if ((await this.abrirOpcoes()) && (await this.biometriaFacialDaConta.desabilitar())) {
      // Reached only if the member chose the option in the sheet and `desabilitar` then gave true.
      // Closing the sheet stops the `&&` before any removal starts. Setting the value turns the
      // tag to "Desativada" without another request.
      this.status.set(false);
    }
  });

  /**
   * The sheet's code is loaded on the first tap. The import of `OpcoesBiometria` at the top is
   * type-only, so it doesn't pull the component into this page's chunk.
   */
  private async abrirOpcoes(): Promise<boolean> {
    const opcoes = await this.folhaService.abrir<unknown, OpcoesBiometria>(
      () =>
        import('./opcoes-biometria-modal-component').then((m) => m.OpcoesBiometriaModalComponent),
      {},
    );
    // A sheet closed without a choice gives undefined, which becomes false here.
    return !!opcoes?.desabilitarBiometriaFacial;
  }
}
