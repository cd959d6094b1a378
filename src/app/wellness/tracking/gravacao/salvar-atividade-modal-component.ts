import { Component, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { firstValueFrom, timeout } from 'rxjs';

import { CompartilharService } from '#core/device/compartilhar-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { desfechoDesconhecido, exigirEscritaAceita } from '#core/http/desfecho';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { AuthService } from '#core/session/auth-service';
import { umaVez } from '#core/state/uma-vez';
import { comPrazo } from '#core/storage/com-prazo';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { CustomTextareaComponent } from '#ui/controls/custom-textarea/custom-textarea-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { Atividade, linkProprio } from '../../shared/gateway/modelos';
import { AtividadeService } from '../atividade/atividade-service';
import { AutorDaAtividadeComponent } from '../atividade/autor-da-atividade-component';
import { DadosAtividadeComponent } from '../atividade/dados-atividade-component';
import { PrivacidadeAtividadeComponent } from '../atividade/privacidade-atividade-component';
import { FotosAtividadeComponent } from '../fotos/fotos-atividade-component';
import { iconeDaModalidade, segundosParaHora } from '../shared/formatos';
import { JanelasService } from '../shared/janelas-service';
import { fotosDaGravacao } from './fotos-da-gravacao';

/** In ms. How long the window waits for anything about the provisional copy. */
const ESPERA_PELA_COPIA = 10_000;
/**
 * In ms. Shorter than for other requests: the member can't leave the window while the recording is sent. Not for
 * a recording with photos: on a weak line they may take longer.
 */
const PRAZO_PARA_SALVAR = 120_000;

export type FimDaGravacao = Partial<Record<'save' | 'remove' | 'close', true>>;

/** Ends a recording. A provisional copy is saved at once, so that closing the app loses nothing. */
@Component({
  selector: 'app-salvar-atividade-modal',
  imports: [
    AutorDaAtividadeComponent,
    AvisoDeFalhaComponent,
    CustomTextareaComponent,
    DadosAtividadeComponent,
    FotosAtividadeComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    LinhaComponent,
    PrivacidadeAtividadeComponent,
    ReactiveFormsModule,
  ],
  template: `
    <generic-header
      type="actions"
      title="Salvar atividade"
      hasBack
      [backButtonAction]="voltar"
      [travado]="envio.enviando()"
      [actions]="actions"
    />
    <ion-content>
      <zad-iziro-autor-da-atividade propria [atividade]="atividade()" />
      <div class="ui-list">
        <button
          type="button"
          fim="fal fa-share-alt"
          [linha]="modalidade?.label ?? 'Atividade física'"
          [icone]="icone"
          nota="Compartilhar"
          (click)="onShare()"
        ></button>
      </div>
      <zad-iziro-dados-atividade [atividade]="atividade()">
        <zad-iziro-privacidade-atividade />
        <zad-iziro-fotos-atividade />
        <custom-textarea label="Descrição da atividade" [rows]="3" [formControl]="comentario" />
      </zad-iziro-dados-atividade>
    </ion-content>
    <ion-footer class="ui-actions">
      @if (envio.falha()) {
        <aviso-de-falha>{{ envio.falha() }}</aviso-de-falha>
      }
      <button
        type="button"
        class="ui-button"
        [attr.aria-busy]="terminar.emCurso()"
        (click)="onSave()"
      >
        Salvar atividade
      </button>
    </ion-footer>
  `,
})
export class SalvarAtividadeModalComponent {
  private readonly atividadeService = inject(AtividadeService);
  private readonly compartilharService = inject(CompartilharService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly midias = fotosDaGravacao().midias;
  private readonly janelas = inject(JanelasService);
  private readonly janela = inject(IonModalToken);

  protected readonly modalidade = this.atividadeService.getAtividade().modalidadeEsportiva;
  protected readonly icone = iconeDaModalidade(this.modalidade?.value);
  protected readonly atividade = signal<Atividade>({
    ...this.atividadeService.resumo(),
    subida: this.atividadeService.elevation,
  });
  private readonly audiencia = viewChild.required(PrivacidadeAtividadeComponent);
  protected readonly comentario = new FormControl(
    this.atividadeService.getAtividade().comentario ?? '',
    { nonNullable: true },
  );
  protected readonly envio = new EnvioUnico('Confira suas atividades recentes');
  /** Saving and giving up exclude each other. */
  protected readonly terminar = umaVez((passos: () => Promise<void>) => passos());
  protected readonly voltar = { fn: () => this.encerrar({ close: true }) };
  protected readonly actions = [
    {
      icon: 'fal fa-trash-alt',
      nome: 'Deletar atividade',
      fn: () => this.janelas.confirmarExclusaoDaAtividade(() => this.encerrar({ remove: true })),
    },
  ];

  /** Never settles after a log-out: the service may then already hold the copy of the next member. */
  private readonly provisoria = this.fimDeSessao.nestaSessao(this.salvarProvisoria());

  constructor() {
    inject(EventLoggerService).logPageView('salvar-atividade-automatica');
    // Keep the comment with the recording: the member may go on recording, and open this window again later.
    this.comentario.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe((comentario) => this.atividadeService.setAtividade({ comentario }));
    const authService = inject(AuthService);
    // While the recording is being saved or given up, the window stays open. After a log-out it must close, or
    // it would cover the log-in page.
    this.janela.canDismiss = async (fim?: FimDaGravacao) =>
      !!fim || !this.terminar.emCurso() || !authService.currentUserValue?.token;
    // Closed by other means, such as the phone's back button, the recording goes on without its copy.
    inject(DestroyRef).onDestroy(() => void this.apagarProvisoria());
  }

  protected onSave(): Promise<void> {
    return this.terminar(async () => {
      await this.semPrender(this.provisoria);
      // If the member logs out during this wait, the recording must not be sent for the next one.
      const privacidade = await this.fimDeSessao.nestaSessao(this.audiencia().escolhida());
      this.atividadeService.setAtividade({
        midias: this.midias(),
        comentario: this.comentario.value,
        privacidade,
      });
      const pedido = this.atividadeService.salvarAtividadeGPS(true);
      const limitado = this.midias().length ? pedido : pedido.pipe(timeout(PRAZO_PARA_SALVAR));
      if (await this.envio.gravar(limitado)) {
        await this.semPrender(this.atividadeService.apagarProvisoriaOuAvisar());
        this.midias.set([]);
        await this.janela.dismiss({ save: true });
      }
    });
  }

  protected async onShare(): Promise<void> {
    const { distancia, energia, duracaoAtividade } = this.atividade();
    const nome = this.modalidade?.label ?? 'atividade física';
    // The energy is unknown until the provisional copy has been answered.
    const queima = energia
      ? `\n\n    Queimei ${Math.round(energia)} kcal enquanto fiz ${nome} com bem-estar!`
      : '';
    const texto = `Fiz ${nome} durante ${distancia} m em ${segundosParaHora(duracaoAtividade)} h${queima}`;
    await this.compartilharService.compartilharOuAvisar({ texto, assunto: 'Zad-iziro' });
  }

  private encerrar(fim: FimDaGravacao): Promise<void> {
    return this.terminar(async () => {
      // If it is unknown whether the provisional copy has arrived, a failed deletion doesn't keep the member
      // here.
      if ((await this.semPrender(this.apagarProvisoria())) || !this.provisoriaChegou()) {
        if (fim.remove) {
          void this.atividadeService.apagarProvisoriaOuAvisar();
          this.midias.set([]);
          this.atividadeService.descartar();
        }
        await this.janela.dismiss(fim);
      } else {
        this.envio.falha.set('Não foi possível apagar o registro provisório. Tente novamente.');
      }
    });
  }

  private async salvarProvisoria(): Promise<void> {
    // A recording that was interrupted while it was being saved already has its provisional copy.
    if (this.atividadeService.provisoria) return;
    const copia = {
      ...this.atividadeService.resumo(),
      midias: [],
      comentario: 'comentário',
      privacidade: 0,
    };
    const enviada: Atividade = { ...copia, pontosGeoReferenciados: [] };
    this.atividadeService.provisoria = enviada;
    let guardada: Atividade | undefined = enviada;
    try {
      const resposta = await firstValueFrom(
        this.atividadeService.inserirAtividades(copia).pipe(exigirEscritaAceita()),
      );
      if (resposta?.data) {
        guardada = resposta.data;
        const { energia, localizacao } = guardada;
        this.atividade.update((atual) => ({ ...atual, energia, localizacao }));
      }
    } catch (erro) {
      if (!desfechoDesconhecido(erro)) guardada = undefined;
    }
    if (this.atividadeService.provisoria === enviada) this.atividadeService.provisoria = guardada;
    // The window has closed without waiting for this answer, and the copy was not found at the back end then.
    else if (guardada) await this.atividadeService.apagarProvisoria(guardada);
  }

  /**
   * Waits for the provisional copy, but not for long: the member doesn't need it. If the session ends first, the
   * rest of the action doesn't run, because it would save or discard the next member's recording.
   */
  private semPrender<T>(espera: Promise<T>): Promise<T | undefined> {
    const limitada = comPrazo(espera, ESPERA_PELA_COPIA).catch(() => undefined);
    return this.fimDeSessao.nestaSessao(limitada);
  }

  private provisoriaChegou(): boolean {
    return !!linkProprio(this.atividadeService.provisoria ?? {});
  }

  private async apagarProvisoria(): Promise<boolean> {
    await this.provisoria;
    return this.atividadeService.apagarProvisoria();
  }
}
