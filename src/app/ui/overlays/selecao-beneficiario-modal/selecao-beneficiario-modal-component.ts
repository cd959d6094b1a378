import {
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  type OnInit,
  afterNextRender,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { Platform } from '@ionic/angular/platform';
import { ToastController } from '@ionic/angular/toast-controller';
import { type Subscription, first } from 'rxjs';

import { SaudeSingularService } from '#core/member/saude-singular-service';
import type { SelecaoBeneficiarioState } from '#core/member/selecao-beneficiario-state';
import type { Beneficiario } from '#core/models/beneficiario';
import type { Plano } from '#core/models/plano';
import { PRIORIDADE_DA_JANELA } from '#core/overlays/prioridades-do-voltar';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { CardSelectComponent } from '#ui/display/cards/card-select/card-select-component';
import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '#ui/display/cards/status-badge/status-badge-component';
import { situacaoDe, situacaoParada } from '#ui/display/cards/paciente/paciente';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

const titulos = {
  SELECAO_PLANO: 'Escolha o plano',
  SELECAO_BENEFICIARIO: 'Escolha o beneficiário',
};

/**
 * A modal in which the member chooses a plan, and then one of the people insured by it. Closes with the new
 * `state`, or without a value if the present choice stays. A step with a single choice is skipped.
 */
@Component({
  selector: 'selecao-beneficiario-modal',
  imports: [
    CardSelectComponent,
    CarregandoComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
    NumeroCartaoPipe,
    StatusBadgeComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './selecao-beneficiario-modal-component.html',
  styleUrl: './selecao-beneficiario-modal-component.scss',
})
export class SelecaoBeneficiarioModalComponent implements OnInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly janela = inject(IonModalToken);
  private readonly saudeSingularService = inject(SaudeSingularService);
  private readonly toastController = inject(ToastController);

  readonly state = input.required<SelecaoBeneficiarioState>();

  /** The choice so far. It reaches the store only when the modal closes. */
  protected readonly escolha = linkedSignal(() => ({ ...this.state() }));
  protected readonly planos = computed(() => this.state().planos ?? []);
  protected readonly etapaAtual = signal<keyof typeof titulos>('SELECAO_PLANO');
  protected readonly titulo = computed(() => titulos[this.etapaAtual()]);
  protected readonly pedido = signal<'nenhum' | 'carregando' | 'falhou'>('nenhum');
  protected readonly voltar = { icon: 'fal fa-arrow-left', fn: () => this.aoVoltar() };
  private busca?: Subscription;
  private aviso?: HTMLIonToastElement;

  constructor() {
    const botao = inject(Platform).backButton.subscribeWithPriority(PRIORIDADE_DA_JANELA, () =>
      this.aoVoltar(),
    );
    inject(DestroyRef).onDestroy(() => {
      botao.unsubscribe();
      this.busca?.unsubscribe();
      void this.aviso?.dismiss();
    });
  }

  ngOnInit(): void {
    if (this.planos().length !== 1) return;
    this.etapaAtual.set('SELECAO_BENEFICIARIO');
    this.selecionarPlano(this.planos()[0]);
  }

  protected selecionarPlano(plano: Plano): void {
    this.busca?.unsubscribe();
    this.escolha.update((escolha) => ({ ...escolha, planoSelecionado: plano }));
    this.pedido.set('carregando');
    this.busca = this.saudeSingularService
      .getBeneficiarios(plano.identificadorPlano)
      .pipe(first())
      .subscribe({
        next: (familia) => {
          this.pedido.set('nenhum');
          this.receberFamilia(familia);
        },
        error: () => this.pedido.set('falhou'),
      });
  }

  protected selecionarBeneficiario(beneficiario: Beneficiario): void {
    const state = { ...this.escolha(), beneficiarioSelecionado: beneficiario };
    void this.janela.dismiss({ state });
  }

  protected igual(um: unknown, outro: unknown): boolean {
    return JSON.stringify(um) === JSON.stringify(outro);
  }

  /** Whether another plan has the same names: members can have the same plan in two cooperatives. */
  protected temIgual(plano: Plano): boolean {
    const palavras = ({ nome, nomeContratante, nomeTitular, codigoRegistroAns }: Plano) =>
      [nome, nomeContratante, nomeTitular, codigoRegistroAns].join('|').toLowerCase();
    return this.planos().some((um) => um !== plano && palavras(um) === palavras(plano));
  }

  protected situacao(registro: Plano | Beneficiario): StatusBadgeConfig | null {
    return situacaoParada(registro) ?? situacaoDe({ nomeSituacao: 'Ativo' });
  }

  private receberFamilia(familia: Beneficiario[]): void {
    this.escolha.update((escolha) => ({ ...escolha, beneficiariosPlanoSelecionado: familia }));
    if (familia.length !== 1) {
      this.irPara('SELECAO_BENEFICIARIO');
      return;
    }
    if (this.planos().length === 1) {
      this.escolha.update((escolha) => ({ ...escolha, permitirTroca: false }));
    }
    this.selecionarBeneficiario(familia[0]);
  }

  private aoVoltar(): void {
    const { planoSelecionado, beneficiarioSelecionado } = this.escolha();
    if (this.etapaAtual() === 'SELECAO_BENEFICIARIO' && this.planos().length > 1) {
      this.irPara('SELECAO_PLANO');
    } else if ((planoSelecionado && beneficiarioSelecionado) || this.pedido() === 'falhou') {
      void this.janela.dismiss();
    } else {
      void this.avisar(this.titulo());
    }
  }

  private irPara(etapa: keyof typeof titulos): void {
    this.busca?.unsubscribe();
    this.pedido.set('nenhum');
    if (this.etapaAtual() === etapa) return;
    this.etapaAtual.set(etapa);
    // Focus the new title, where screen readers go on: the element that had the focus is gone.
    afterNextRender(
      () => {
        const titulo = this.host.querySelector('h1');
        titulo?.setAttribute('tabindex', '-1');
        titulo?.focus();
      },
      { injector: this.injector },
    );
  }

  private async avisar(message: string): Promise<void> {
    void this.aviso?.dismiss();
    const toast = await this.toastController.create({
      message,
      position: 'bottom',
      duration: 6000,
      color: 'danger',
    });
    this.aviso = toast;
    await toast.present();
  }
}
