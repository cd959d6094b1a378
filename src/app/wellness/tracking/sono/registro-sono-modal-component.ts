import { Component, type OnInit, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import {
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  type ValidatorFn,
  Validators,
} from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { merge } from 'rxjs';

import { EnvioUnico } from '#core/navigation/envio-unico';
import { type Dayjs, dayjs, lerData } from '#core/text/dayjs';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { MinutesInputComponent } from '#ui/controls/minutes-input/minutes-input-component';
import { DonutChartComponent } from '#ui/display/charts/donut-chart/donut-chart-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BemEstarStore } from '../../shared/gateway/bem-estar-store';
import { menorQueValidator } from '../../shared/questionnaires/menor-que-validator';
import { botaoDeFechar } from '../shared/botao-de-fechar';
import { segundosParaHora } from '../shared/formatos';
import { HabitosVidaService } from './habitos-vida-service';
import { type RegistroSono, horariosDoSono } from './registro-sono';

/** Creates a sleep record, or changes the one it is given. Closes with the saved record. */
@Component({
  selector: 'app-registro-sono-modal',
  imports: [
    AvisoDeFalhaComponent,
    CustomSelectInputComponent,
    DatetimeInputComponent,
    DonutChartComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    MinutesInputComponent,
    ReactiveFormsModule,
  ],
  template: `
    <generic-header
      type="actions"
      icon="times"
      hasBack
      [backButtonAction]="fechar"
      [formulario]="form"
      [envio]="envio"
      [title]="sono() ? 'Editar dados' : 'Registro de sono'"
    />
    <ion-content [formGroup]="form">
      <div class="eficiencia">
        <donut-chart
          gradient=""
          strokerColor="var(--line)"
          [size]="86"
          [strokeWidth]="8"
          [showPill]="false"
          [value]="eficiencia()"
          ><i class="fal fa-moon" aria-hidden="true"></i
        ></donut-chart>
        <p>
          <strong class="ui-amount">{{ eficiencia() }}%</strong><br />do tempo na cama dormindo
        </p>
      </div>
      <datetime-input
        label="Hora de ir para a cama"
        mode="datetime"
        formControlName="data_dormir"
        [allowFutureDates]="false"
      />
      <datetime-input
        label="Hora ao sair da cama"
        mode="datetime"
        formControlName="data_acordar"
        [allowFutureDates]="false"
      />
      <p>
        Tempo na cama: <strong class="ui-number">{{ tempoNaCama() }} h</strong>
      </p>
      <minutes-input
        label="Tempo dormindo"
        formControlName="tempo_dormindo"
        [max]="minutosNaCama()"
      />
      <custom-select-input
        label="Vezes acordado"
        title="Vezes acordado"
        formControlName="vezes_acordado"
        [items]="vezes()"
      />
      @if (origem()) {
        <p class="ui-small ui-muted">Origem do registro: {{ origem() }}</p>
      }
    </ion-content>
    <ion-footer class="ui-actions">
      @if (envio.falha()) {
        <aviso-de-falha>{{ envio.falha() }}</aviso-de-falha>
      }
      <button
        type="button"
        class="ui-button"
        [attr.aria-busy]="envio.enviando()"
        (click)="onSubmit()"
      >
        Salvar registro
      </button>
    </ion-footer>
  `,
  styles: `
    .eficiencia {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-4);
    }
    donut-chart {
      flex: none;
    }
  `,
})
export class RegistroSonoModalComponent extends BaseFormPage implements OnInit {
  private readonly habitosVidaService = inject(HabitosVidaService);
  private readonly janela = inject(IonModalToken);
  private readonly store = inject(BemEstarStore);

  readonly sono = input<RegistroSono>();

  private readonly abertura = dayjs();
  protected readonly fechar = botaoDeFechar();
  protected readonly envio = new EnvioUnico(
    'Confira seus registros de sono',
    'Seu registro de sono não foi salvo. Tente novamente em instantes.',
  );
  /** When the night ended, as a proposal: at eight, or now if it isn't eight yet. */
  private readonly acordou = dayjs(Math.min(+this.abertura, +this.abertura.startOf('day').hour(8)));
  protected readonly minutosNaCama = signal(
    this.acordou.diff(this.abertura.startOf('day'), 'minute'),
  );

  /**
   * Compares with the time of each check: the member may open the form in bed, and fill it in after the night.
   */
  private readonly atePresente: ValidatorFn[] = [
    Validators.required,
    (campo) => menorQueValidator(dayjs(), 'a hora atual')(campo),
  ];
  /**
   * The values of fields whose hour the record lacks. They show midnight, and are invalid until the member
   * chooses the hour.
   */
  private readonly semHora = new Set<unknown>();
  private readonly comHora: ValidatorFn = ({ value }) =>
    this.semHora.has(value) ? { customValidator: 'Informe o horário' } : null;
  private readonly depoisDeDeitar: ValidatorFn = ({ value, parent }) => {
    const deitou = parent?.get('data_dormir')?.value as Dayjs | undefined;
    if (!deitou || !value) return null;
    const minutos = dayjs(value as Dayjs).diff(deitou, 'minute');
    if (minutos <= 0)
      return { customValidator: 'Informe um horário depois da hora de ir para a cama' };
    return minutos > 1440 ? { customValidator: 'Tempo na cama deve ser menor que 24 horas' } : null;
  };
  private readonly dentroDaCama: ValidatorFn = (campo) =>
    menorQueValidator(this.minutosNaCama(), 'Tempo de sono')(campo);

  readonly form = new FormGroup({
    data_dormir: new FormControl(this.abertura.startOf('day'), {
      nonNullable: true,
      validators: [...this.atePresente, this.comHora],
    }),
    data_acordar: new FormControl(this.acordou, {
      nonNullable: true,
      validators: [...this.atePresente, this.comHora, this.depoisDeDeitar],
    }),
    tempo_dormindo: new FormControl(this.minutosNaCama(), {
      nonNullable: true,
      validators: [Validators.required, this.dentroDaCama],
    }),
    vezes_acordado: new FormControl('0', { nonNullable: true, validators: Validators.required }),
  });

  private readonly dormindo = toSignal(this.form.controls.tempo_dormindo.valueChanges, {
    initialValue: this.minutosNaCama(),
  });
  protected readonly tempoNaCama = computed(() => segundosParaHora(this.minutosNaCama() * 60));
  protected readonly eficiencia = computed(() =>
    Math.min(100, Math.round((100 * this.dormindo()) / this.minutosNaCama()) || 0),
  );
  /** Up to 20 times, or more if a watch has counted more. */
  protected readonly vezes = computed(() =>
    Array.from({ length: Math.max(20, this.sono()?.tempoAcordado ?? 0) + 1 }, (_, i) => String(i)),
  );
  protected readonly origem = computed(() =>
    this.sono() ? this.sono()?.origem?.replace('manual', 'Manual') : 'Manual',
  );

  constructor() {
    super();
    const { data_dormir, data_acordar, tempo_dormindo } = this.form.controls;
    merge(data_dormir.valueChanges, data_acordar.valueChanges)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        data_acordar.updateValueAndValidity({ emitEvent: false });
        if (!data_dormir.value || !data_acordar.value) return;
        this.minutosNaCama.set(Math.max(0, data_acordar.value.diff(data_dormir.value, 'minute')));
        tempo_dormindo.setValue(this.minutosNaCama());
      });
  }

  ngOnInit(): void {
    const sono = this.sono();
    if (!sono) return;
    const momento = (dia: string, hora?: string) => {
      const lido = lerData(`${dia} ${hora || '00:00:00'}`, 'DD/MM/YYYY HH:mm:ss');
      if (!hora) this.semHora.add(lido);
      return lido;
    };
    this.form.patchValue({
      data_dormir: momento(sono.data, sono.hora),
      data_acordar: momento(sono.dataFim, sono.horaFim),
      vezes_acordado: String(sono.tempoAcordado || 0),
    });
    if (!sono.hora || !sono.horaFim) this.minutosNaCama.set(Math.trunc(sono.tempoCama / 60) || 0);
    // Set this after the dates: each change of a date replaces it with the whole time in bed.
    this.form.controls.tempo_dormindo.setValue(Math.trunc(sono.tempoAdormecido / 60) || 0);
  }

  async submit(): Promise<void> {
    const valores = this.form.getRawValue();
    const { id = '', links = [] } = this.sono() ?? {};
    const registro = {
      id,
      links,
      ...horariosDoSono(valores.data_dormir, valores.data_acordar),
      tempoCama: this.minutosNaCama() * 60,
      tempoAdormecido: valores.tempo_dormindo * 60,
      tempoAcordado: Number(valores.vezes_acordado),
      origem: this.origem(),
    };
    const pedido = id
      ? this.habitosVidaService.editarSono(registro)
      : this.habitosVidaService.inserirSono(registro);
    const resposta = await this.enviarFormulario(this.envio, pedido);
    if (!resposta) return;
    this.store.setState({ lastUpdatedDate: new Date() });
    await this.janela.dismiss(resposta.data);
  }
}
