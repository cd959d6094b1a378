import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map, tap } from 'rxjs';

import { DispositivoService } from '#core/device/dispositivo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import type { Resposta } from '#core/http/api-service';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { exigirConfirmacao } from '#core/http/desfecho';
import { sobreOAtual } from '#core/http/sobre-o-atual';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { focarAoAparecer } from '#core/navigation/passar-o-foco';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { GestaoPermissoesNotificationService } from '../../../lines/family/gestao-permissoes-notification-service';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';
import type {
  AlteracaoDePermissoes,
  Concedente,
  MembroDaFamilia,
  PlanoDasPermissoes,
} from '../../../lines/family/permissoes';
import { envioDeCadastro } from '../../shared/envio-de-cadastro';
import { FalhaDePermissoesComponent } from '../falha-de-permissoes-component';
import { comMudancas } from '../familia';
import { CompartilharPermissoesComponent } from './compartilhar-permissoes-component';
import { DetalharPermissoesComponent } from './detalhar-permissoes-component';
import type { EtapaDePermissoes } from './etapa';
import { PermissoesRecebidasComponent } from './permissoes-recebidas-component';
import { RegrasDeUtilizacaoComponent } from './regras-de-utilizacao-component';
import { ResponderPermissoesComponent } from './responder-permissoes-component';

/** All steps after the home page of the permissions, under one URL. */
@Component({
  selector: 'app-gerenciar-permissoes',
  imports: [
    CarregandoComponent,
    CompartilharPermissoesComponent,
    EnviadoComponent,
    DetalharPermissoesComponent,
    FalhaDePermissoesComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    PermissoesRecebidasComponent,
    RegrasDeUtilizacaoComponent,
    ResponderPermissoesComponent,
  ],
  templateUrl: './gerenciar-permissoes-page.html',
  styles: ':host { background: var(--surface-page) }',
  host: { line: 'saude' },
})
export class GerenciarPermissoesPage {
  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly eventLogger = inject(EventLoggerService);
  private readonly injector = inject(Injector);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly notificacao = inject(GestaoPermissoesNotificationService);
  private readonly service = inject(GestaoPermissoesService);
  private readonly toast = inject(ToastDezevizService);

  readonly plano = input.required<PlanoDasPermissoes>();
  readonly acao = input.required<EtapaDePermissoes>();
  readonly defaultHref = input<string>();
  /** The CPF of the relative whose offer the member is answering. */
  readonly document = input<string>();
  readonly usuarioSelecionado = input<MembroDaFamilia>();
  readonly usuarioLogadoIsTitular = input<boolean>();
  readonly alterarUsuario = input<boolean>();

  protected readonly progress = linkedSignal(this.acao);
  /** The rules are shown on top of a step, whose choices stay as they are. */
  protected readonly lendoRegras = signal(false);
  private readonly escolhas = viewChild<{ dirty: boolean }>('escolhas');
  /**
   * What the header asks about before the member leaves. While the rules are open there is nothing to ask: back
   * only closes them. After a failed request there is, because the member can still try again.
   */
  protected readonly formulario = computed(() => {
    if (this.lendoRegras()) return null;
    return this.escolhas() ?? { dirty: this.progress() === 'retorno' && !!this.envio.falha() };
  });
  protected readonly gerenciado = linkedSignal(this.usuarioSelecionado);
  protected readonly concedente = linkedSignal(() => this.document() ?? '');
  /** True while the member answers an offer, false while they change what they have accepted. */
  protected readonly aceitando = signal(true);
  protected readonly hasFullAccess = signal(false);
  protected readonly envio = envioDeCadastro('Tente novamente em alguns instantes.');
  /** The error of the last attempt to save. */
  protected readonly erro = signal<unknown>(undefined);
  protected readonly resultado = signal<{ protocolo?: string } | undefined>(undefined);
  protected lastProgress?: EtapaDePermissoes;
  private corpo?: AlteracaoDePermissoes;

  constructor() {
    inject(DispositivoService)
      .backButtonPressed$.pipe(takeUntilDestroyed())
      .subscribe(() => this.elemento.querySelector<HTMLElement>('.voltar')?.click());
  }

  protected detalhar({ document, accessDetails }: Concedente): void {
    this.concedente.set(document);
    this.hasFullAccess.set(!!accessDetails?.hasFullAccess);
    this.irPara('detalharPermissoes', 'saude_gest_permis_cons_perm_rec_ver');
  }

  protected responder(document: string, aceitando: boolean): void {
    this.concedente.set(document);
    this.aceitando.set(aceitando);
    this.irPara(
      'editarPermissoes',
      aceitando ? undefined : 'saude_gest_permis_cons_perm_rec_editar',
    );
  }

  protected verRegras(): void {
    this.eventLogger.log('saude_opt_contr_gest_permis_regras');
    this.lendoRegras.set(true);
    this.focarTitulo();
  }

  protected enviar(corpo: AlteracaoDePermissoes): void {
    if (this.envio.enviando()) return;
    this.corpo = corpo;
    const compartilha = this.progress() === 'gerenciarPermissoes';
    this.irPara(
      'retorno',
      compartilha ? 'saude_gest_permis_comp_perm_alt' : 'saude_gest_permis_cons_perm_rec_savalt',
    );
    void this.salvar();
  }

  protected tentarNovamente(): void {
    this.eventLogger.log(
      this.compartilhou
        ? 'saude_gest_permis_comp_perm_tentar_nv'
        : 'saude_gest_permis_cons_perm_rec_fee_nv',
    );
    void this.salvar();
  }

  protected get compartilhou(): boolean {
    return this.lastProgress === 'gerenciarPermissoes';
  }

  protected cancelar(): void {
    const compartilha = this.progress() === 'gerenciarPermissoes';
    this.eventLogger.log(
      compartilha ? 'saude_gest_permis_comp_perm_cancel' : 'saude_gest_permis_cons_perm_rec_cancel',
    );
    this.voltar(true);
  }

  protected readonly voltar = (cancelou = false): void => {
    const etapa = this.progress();
    const destino = this.defaultHref();
    if (this.lendoRegras()) {
      this.lendoRegras.set(false);
      this.focarTitulo();
    } else if (etapa === 'regrasUtilizacao') {
      this.sair();
    } else if (etapa === 'detalharPermissoes') {
      this.irPara('permissoesRecebidas', 'saude_gest_permis_cons_perm_rec_voltar');
    } else if (destino) {
      void this.navegacaoService.voltarPara(destino);
    } else if (etapa === 'editarPermissoes') {
      this.irPara(this.aceitando() ? 'permissoesRecebidas' : 'detalharPermissoes');
    } else if (etapa === 'retorno') {
      if (this.compartilhou) this.sair('saude_gest_permis_comp_perm_fee_off');
      else this.irPara('permissoesRecebidas');
    } else {
      this.sair(
        etapa === 'gerenciarPermissoes' && !cancelou
          ? 'saude_gest_permis_comp_perm_voltar'
          : undefined,
      );
    }
  };

  private async salvar(): Promise<void> {
    if (!this.corpo) return;
    this.resultado.set(undefined);
    this.erro.set(undefined);
    const { compartilhou } = this;
    const pedido = compartilhou
      ? this.compartilhar(this.corpo)
      : this.service.PutPermissoes(this.corpo);
    const enviado = await this.envio.gravar(
      pedido.pipe(exigirConfirmacao(), tap({ error: (erro) => this.erro.set(erro) })),
    );
    if (!enviado) return;
    if (!compartilhou) this.notificacao.eventGestao.next(true);
    this.resultado.set({ protocolo: enviado.resposta.data?.protocol });
  }

  /**
   * The back end takes all permissions at once. Those that the member didn't change are read again right
   * before, and sent as they are then.
   */
  private compartilhar(mudancas: AlteracaoDePermissoes): Resposta<{ protocol: string }> {
    const { contrato, codigoFamilia } = this.plano();
    return sobreOAtual(
      dadosSeHouver(
        this.service.GetPermissoesCompartilhadas(mudancas.document, contrato, codigoFamilia),
      ).pipe(map((dados) => dados?.permissionsList)),
      (atuais) =>
        this.service.PostPermissoes({
          ...mudancas,
          permissions: comMudancas(atuais, mudancas.permissions),
        }),
    );
  }

  private irPara(etapa: EtapaDePermissoes, evento?: string): void {
    this.toast.dismiss();
    if (evento) this.eventLogger.log(evento);
    this.lastProgress = this.progress();
    this.progress.set(etapa);
    this.focarTitulo();
  }

  private focarTitulo(): void {
    afterNextRender(() => void focarAoAparecer(this.elemento.querySelector('h1')), {
      injector: this.injector,
    });
  }

  private sair(evento?: string): void {
    if (evento) this.eventLogger.log(evento);
    const { contrato, codigoFamilia } = this.plano();
    void (contrato
      ? this.navegacaoService.voltarPara('/produtos/gestao-permissoes', {
          queryParams: { contrato, codigoFamilia },
        })
      : this.navegacaoService.abrirComoRaiz('/orbel/home', { queryParams: { idPlataforma: 8 } }));
  }
}
