import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { EnvioUnico } from '#core/navigation/envio-unico';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { SafePipe } from '#core/text/safe-pipe';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PassosComponent } from '#ui/display/passos/passos-component';
import { DetalhesBodyStoreService } from '../../shared/body/detalhes-body-store-service';
import { lerMedida } from '../../shared/gateway/modelos';
import { CardInputRangeComponent } from '../../shared/questionnaires/card-input-range-component';
import { CardInputTextoComponent } from '../../shared/questionnaires/card-input-texto-component';
import { QuestionarioInicialService } from '../../shared/questionnaires/questionario-inicial-service';
import { BemEstarOnboardingService } from './bem-estar-onboarding-service';
import { PESO_MINIMO, SLIDES } from './slides';

const [PESO_E_ALTURA, SENTIMENTOS] = [1, 2];

/** The back end's limits. Check them here: it answers two slides later, when these fields are out of sight. */
function foraDosLimites(peso: number, altura: number): string {
  if (peso > 300) return `O peso deve estar entre ${PESO_MINIMO} kg e 300 kg`;
  return altura < 0.8 || altura > 3 ? 'A altura deve estar entre 0,8 m e 3 m' : '';
}

/** The first steps in the wellness area: four questions that give the first health score. */
@Component({
  selector: 'zad-iziro-onboarding',
  imports: [
    AvisoDeFalhaComponent,
    CardInputRangeComponent,
    CardInputTextoComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    PassosComponent,
    SafePipe,
  ],
  templateUrl: './bem-estar-onboarding-page.html',
  styles: `
    img {
      align-self: center;
      height: 176px;
      margin-top: var(--space-4);
    }

    .menor {
      height: 96px;
    }

    .ui-stack,
    .ui-muted {
      text-align: center;
    }
  `,
  host: { line: 'bemestar' },
})
export class BemEstarOnboardingPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly onboardingService = inject(BemEstarOnboardingService);
  private readonly questionarioService = inject(QuestionarioInicialService);

  /** The sliders hold null once the member has skipped them. */
  protected readonly form = new FormGroup({
    peso: new FormControl('', { nonNullable: true }),
    altura: new FormControl('', { nonNullable: true }),
    ansiedade: new FormControl<number | null>(0.5),
    qualidadeSono: new FormControl<number | null>(0.5),
  });
  private readonly respostas = toSignal(this.form.valueChanges, { initialValue: this.form.value });
  protected readonly envio = new EnvioUnico('Confira sua conexão');
  protected readonly falha = this.envio.falha;

  protected readonly iteracaoAtual = signal(0);
  protected readonly ultimaPergunta = SLIDES.length - 2;
  protected readonly slide = computed(() => SLIDES[this.iteracaoAtual()]);
  protected readonly terminou = computed(() => this.iteracaoAtual() > this.ultimaPergunta);
  protected readonly podePular = computed(() => this.iteracaoAtual() === SENTIMENTOS);
  protected readonly respostaRealizada = computed(() => {
    const { peso, altura, ansiedade, qualidadeSono } = this.respostas();
    if (this.iteracaoAtual() === SENTIMENTOS) return ansiedade != null && qualidadeSono != null;
    if (this.iteracaoAtual() !== PESO_E_ALTURA) return true;
    return lerMedida(peso) >= PESO_MINIMO && lerMedida(altura) > 0;
  });

  protected readonly sair = { fn: () => this.navegacaoService.abrirComoRaiz('/') };
  protected readonly pular = [{ label: 'Pular', fn: () => this.onPular() }];

  constructor() {
    inject(FormulariosAbertos).avisarAoFechar(() => this.form.dirty && !this.terminou(), {
      envio: () => this.envio,
    });
    void this.onboardingService.jaRespondeuPesoAltura().then((salvo) => {
      if (salvo && !this.form.value.peso) this.form.patchValue(salvo);
    });
    inject(DetalhesBodyStoreService)
      .state.pipe(takeUntilDestroyed())
      .subscribe((valores) => {
        for (const campo of ['peso', 'altura'] as const) {
          const valor = lerMedida(valores[campo]);
          if (valor) this.form.controls[campo].setValue(valor.toFixed(2).replace('.', ','));
        }
      });
  }

  protected async onNextSlide(): Promise<void> {
    const { peso, altura } = this.form.getRawValue();
    if (this.iteracaoAtual() === PESO_E_ALTURA) {
      this.falha.set(foraDosLimites(lerMedida(peso), lerMedida(altura)));
      if (this.falha()) return;
      void this.onboardingService.respondeuPesoAltura({ peso, altura });
    }
    if (this.iteracaoAtual() === this.ultimaPergunta && !(await this.enviar())) return;
    this.iteracaoAtual.update((atual) => atual + 1);
  }

  protected async navegarParaHomeBemEstar(): Promise<void> {
    await this.onboardingService.acessouOnboarding();
    await this.navegacaoService.abrirComoRaiz(['/zad-iziro', 'home']);
  }

  protected readonly anterior = () => {
    if (this.envio.enviando()) return;
    this.falha.set('');
    this.iteracaoAtual.update((atual) => atual - 1);
  };

  private onPular(): void {
    this.form.patchValue({ ansiedade: null, qualidadeSono: null });
    this.iteracaoAtual.set(SENTIMENTOS + 1);
  }

  private enviar(): Promise<unknown> {
    const respostas = Object.entries(this.form.getRawValue())
      .filter(([, valor]) => valor !== null)
      .map(([codigo, valor]) => [codigo, String(valor).replace('.', ',')]);
    return this.envio.fazer(
      this.questionarioService.salvarQuestionarioInicial(Object.fromEntries(respostas)),
    );
  }
}
