import { Component, computed, effect, inject, resource } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { firstValueFrom, from, map } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso, valorDe } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { EscritaRecusada, oQueFazer, textoDaFalha } from '#core/http/desfecho';
import { areasDoMembro } from '#core/member/areas-do-membro';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { perguntar } from '#core/overlays/perguntar';
import { AuthService } from '#core/session/auth-service';
import { ToqueDeixado } from '#core/state/ainda-aqui';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { ListDezevizComponent } from '#ui/controls/list-dezeviz/list-dezeviz-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BiometriaFacialService } from '../../../auth/biometrics/biometria-facial-service';
import { BiometriaService } from '../../../auth/login/biometria-service';
import { BiometriaFacialDaContaService } from '../biometria-facial-da-conta-service';
import { PoliticasComponent } from '../politicas/politicas-component';
import { temBemEstar } from '../tem-bem-estar';

const BIOMETRIA = 'BIOMETRIA';

/** The member's privacy settings, and the switches for face and fingerprint. */
@Component({
  selector: 'app-privacidade',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    ListDezevizComponent,
    PoliticasComponent,
  ],
  templateUrl: './privacidade-page.html',
})
export class PrivacidadePage {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly avisoService = inject(AvisoService);
  private readonly biometriaFacialDaConta = inject(BiometriaFacialDaContaService);
  private readonly biometriaFacialService = inject(BiometriaFacialService);
  private readonly biometriaService = inject(BiometriaService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  private readonly atual = toSignal(inject(AuthService).currentUser);
  /** The list of birthdays only contains the cooperative's doctors. */
  protected readonly eProfissional = computed(() => !!this.atual()?.usuario.crm);
  protected readonly exibirBemEstar = temBemEstar();

  private readonly areas = areasDoMembro();
  protected readonly exibirControleBiometriaFacial = computed(() => {
    const comBiometria: number[] = [AreaInternaApp.SEGURO_SAUDE, AreaInternaApp.PREVIDENCIA];
    return !!this.areas()?.some((area) => comBiometria.includes(area));
  });
  protected readonly statusFacial = recurso({
    params: () => this.exibirControleBiometriaFacial() || undefined,
    stream: () =>
      dadosSeHouver(this.biometriaFacialService.getStatus(false, true)).pipe(map(Boolean)),
  });
  protected readonly exibirAutenticacaoBiometrica = toSignal(
    from(this.biometriaService.biometriaDisponivel()),
  );
  protected readonly statusDoAparelho = resource({
    params: () => this.exibirAutenticacaoBiometrica() || undefined,
    loader: () => this.checarBiometria(),
  });

  protected readonly biometriaFacialHabilitada = new FormControl(false, { nonNullable: true });
  protected readonly autenticacaoBiometricaHabilitada = new FormControl(false, {
    nonNullable: true,
  });
  private mudando = false;

  constructor() {
    inject(EventLoggerService).logPageView('privacidade');
    effect(() => this.biometriaFacialHabilitada.setValue(valorDe(this.statusFacial) ?? false));
    effect(() =>
      this.autenticacaoBiometricaHabilitada.setValue(valorDe(this.statusDoAparelho) ?? false),
    );
    // Reload: the member may have registered their face on the page that they come back from.
    aoVoltar(() => this.statusFacial.reload());
  }

  protected abrir(pagina: string): void {
    void this.navegacaoService.avancar(`/orbel/privacidade/${pagina}`);
  }

  protected changeBiometriaFacial(): Promise<void> {
    return this.mudar(this.biometriaFacialHabilitada, async (ligar) => {
      if (!ligar) return !(await this.biometriaFacialDaConta.desabilitar());
      await this.biometriaFacialDaConta.habilitar(['/orbel', 'privacidade']);
      // The switch stays off until the face is registered. The status is read again when this page is shown
      // again.
      return false;
    });
  }

  protected changeAutenticacaoBiometrica(): Promise<void> {
    return this.mudar(this.autenticacaoBiometricaHabilitada, async (ligar) =>
      ligar
        ? !!(await this.biometriaService.habilitarBiometria())
        : !(await this.desabilitarAutenticacaoBiometrica()),
    );
  }

  /**
   * The switch has already moved when this is called. `aplicar` makes the change, and returns the final
   * position. If it fails, the switch moves back.
   */
  private async mudar(
    chave: FormControl<boolean>,
    aplicar: (ligar: boolean) => Promise<boolean>,
  ): Promise<void> {
    const ligar = chave.value;
    if (this.mudando) {
      chave.setValue(!ligar);
      return;
    }
    this.mudando = true;
    try {
      chave.setValue(await aplicar(ligar));
    } catch (erro) {
      console.warn(erro);
      chave.setValue(!ligar);
      if (erro instanceof ToqueDeixado) return;
      void this.avisoService.mostrar(
        textoDaFalha(
          erro,
          'Abra esta página de novo e confira a chave',
          `Não foi possível mudar agora. ${oQueFazer(erro)}`,
        ),
        5000,
        'danger',
      );
    } finally {
      this.mudando = false;
    }
  }

  /** Returns true if the log-in by fingerprint has been removed, false if the member has changed their mind. */
  private async desabilitarAutenticacaoBiometrica(): Promise<boolean> {
    const confirmou = await perguntar(this.modalService, {
      title: 'Tem certeza que deseja desativar o acesso por biometria?',
      description: 'Ao confirmar essa ação seus dados de biometria serão excluídos.',
      nao: 'Voltar',
      sim: { label: 'Excluir', color: 'danger' },
    });
    if (!confirmou) return false;

    const resposta = await firstValueFrom(this.biometriaService.removerBiometria());
    const removida = resposta.data === true;
    await this.armazenamento.set(BIOMETRIA, !removida);
    if (!removida) throw new EscritaRecusada(resposta);
    await this.biometriaService.esquecerChave();
    return true;
  }

  private async checarBiometria(): Promise<boolean> {
    // Without a key on the phone this log-in is off, whatever the back end has registered. The key remains when
    // the storage is cleared, and on iPhones even when the app is deleted. So a missing value in the storage
    // doesn't mean "off".
    if ((await this.armazenamento.get<boolean>(BIOMETRIA)) === false) return false;
    if (!(await this.biometriaService.chaveEhDoMembro())) return false;
    return !!(await firstValueFrom(dadosSeHouver(this.biometriaService.obterStatusBiometria())));
  }
}
