import {
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';
import { DataUtils } from '#core/text/data-utils';
import { type Dayjs, dayjs, lerData } from '#core/text/dayjs';
import { CampoComJanela } from '#ui/controls/campo-com-janela/campo-com-janela';
import { CampoComJanelaComponent } from '#ui/controls/campo-com-janela/campo-com-janela-component';
import { rodasDeHora } from '#ui/controls/campo-com-janela/rodas-de-hora';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { regraPropria } from '#ui/controls/campo/regra-propria';
import { mascarar } from '#ui/controls/mascara/mascara';

/** The highest age in years, as in the validator for typed birth dates. */
const IDADE_MAXIMA = 130;

const DATA = {
  formato: 'DD/MM/YYYY',
  exemplo: '00/00/0000',
  mascara: '00/00/0000',
  icone: 'fal fa-calendar',
  invalida: 'Data inválida',
};

const MODOS = {
  date: DATA,
  /** Birth dates are chosen on wheels: they lie too far back for a calendar that goes month by month. */
  nascimento: DATA,
  datetime: {
    formato: 'DD/MM/YYYY, HH:mm',
    exemplo: '00/00/0000, 00:00',
    mascara: '00/00/0000, 00:00',
    icone: 'fal fa-calendar',
    invalida: 'Data inválida',
  },
  time: {
    formato: 'HH:mm',
    exemplo: '00:00',
    mascara: mascaraDeHora,
    icone: 'fal fa-clock',
    invalida: 'Horário inválido',
  },
};

/**
 * A field for a date, a date with its time, or a time of day. A tap opens a calendar or wheels, and the value
 * can also be typed. A time of day is held as a `Dayjs` on 1 January 1970 in UTC.
 */
@Component({
  selector: 'datetime-input',
  imports: [CampoComJanelaComponent],
  template: `
    <campo-com-janela
      [campo]="this"
      [mascara]="modo().mascara"
      [exemplo]="modo().exemplo"
      [icone]="modo().icone"
      [horizontal]="isHorizontal()"
      (digitar)="digitar($event)"
      (sair)="sair()"
    />
  `,
})
export class DatetimeInputComponent extends CampoComJanela<Dayjs> {
  private readonly modalService = inject(ModalService);

  readonly mode = input<keyof typeof MODOS>('date');
  readonly min = input<Dayjs | Date | null>(null);
  readonly max = input<Dayjs | Date | null>(null);
  readonly allowFutureDates = input(true, { transform: booleanAttribute });
  readonly isHorizontal = input(false, { transform: booleanAttribute });

  /** Emits the value each time that it is set, also by the form. */
  readonly close = output<Dayjs | null>();

  protected readonly modo = computed(() => MODOS[this.mode()]);
  private readonly digitado = signal<string | null>(null);
  private readonly saiu = signal(false);
  /** Shows what the member types, or else the value. An incomplete date gives the form no value. */
  readonly texto = computed(() => this.digitado() ?? this.formatar(this.valor()));

  private readonly falha = computed(() => {
    const digitado = this.digitado();
    const valor = this.valor();
    if (digitado && !valor) return this.modo().invalida;
    const { min, max } = this.limites();
    const passo = this.modo() === DATA ? 'day' : 'minute';
    if (valor && max && valor.isAfter(max, passo)) return `Escolha até ${this.formatar(max)}.`;
    if (valor && min && valor.isBefore(min, passo)) {
      return `Escolha a partir de ${this.formatar(min)}.`;
    }
    return null;
  });

  constructor() {
    super();
    regraPropria(this, () => (this.falha() ? { customValidator: this.falha() } : null));
  }

  override writeValue(valor: Dayjs | null): void {
    this.digitado.set(null);
    super.writeValue(valor);
    this.close.emit(valor);
  }

  protected override mudar(valor: Dayjs | null): void {
    super.mudar(valor);
    this.close.emit(valor);
  }

  protected override escolher(valor: Dayjs): void {
    this.digitado.set(null);
    super.escolher(valor);
  }

  protected override recusa(): string | null {
    return this.saiu() || acompanhar(this.controle())?.touched ? this.falha() : null;
  }

  protected digitar(texto: string): void {
    this.saiu.set(false);
    this.digitado.set(texto);
    this.mudar(this.ler(texto));
  }

  protected sair(): void {
    this.saiu.set(true);
  }

  protected async escolherNoModal(): Promise<Dayjs | undefined> {
    if (this.mode() === 'time') return this.escolherHora(dayjs.utc(0));
    const { min, max } = this.limites();
    if (this.mode() === 'nascimento') {
      const rodas = await this.modalService.showModalDateScrollPicker({
        title: this.label() ?? undefined,
        // An empty field starts thirty years ago. Starting today, the wheels would lack the days and months to
        // come.
        initialValue: (this.valor() ?? dayjs().subtract(30, 'year').startOf('year')).toDate(),
        minValueYear: min?.year(),
        maxValue: max?.toDate(),
      });
      const { data } = await rodas.onWillDismiss<string>();
      return data ? lerData(data, DATA.formato) : undefined;
    }
    const modal = await this.modalService.showModalCalendarioPicker({
      title: this.label() ?? undefined,
      initialValue: this.valor()?.toDate(),
      minValue: min?.toDate(),
      maxValue: max?.toDate(),
    });
    const { data } = await modal.onWillDismiss<string>();
    const dia = data ? lerData(data, DATA.formato) : undefined;
    return dia && this.mode() === 'datetime' ? this.escolherHora(dia) : dia;
  }

  /** Opens the wheels for a time of day, and resolves with that time on the given day. */
  private async escolherHora(dia: Dayjs): Promise<Dayjs | undefined> {
    const { min, max } = this.limites();
    const minutos = (data: Dayjs) => data.diff(dia, 'minute');
    const valor = this.mode() === 'time' ? this.valor()?.utc() : this.valor();
    const inicial = valor ?? dayjs();
    const modal = await this.modalService.presentModal(
      rodasDeHora(
        60 * inicial.hour() + inicial.minute(),
        {
          min: min ? Math.max(0, minutos(min)) : undefined,
          max: max ? Math.min(24 * 60 - 1, minutos(max)) : undefined,
        },
        { title: 'Selecionar horário' },
      ),
      'rodas',
    );
    const { data } = await modal.onWillDismiss<number>();
    return data === undefined ? undefined : dia.add(data, 'minute');
  }

  private limites(): { min?: Dayjs; max?: Dayjs } {
    const [min, max] = [this.min(), this.max()].map((data) => (data ? dayjs(data) : undefined));
    const agora = dayjs();
    const nascimento = this.mode() === 'nascimento';
    const semFuturo = nascimento || (!this.allowFutureDates() && this.mode() !== 'time');
    return {
      min: min ?? (nascimento ? agora.subtract(IDADE_MAXIMA, 'year').startOf('year') : undefined),
      max: semFuturo && !max?.isBefore(agora) ? agora : max,
    };
  }

  private formatar(valor: Dayjs | null): string {
    if (!valor) return '';
    return this.mode() === 'time'
      ? DataUtils.momentToTime(valor)
      : valor.format(this.modo().formato);
  }

  private ler(texto: string): Dayjs | null {
    const { formato } = this.modo();
    const inteiro = texto.replace(/^\d:/, '0$&');
    const data = inteiro.length === formato.length ? lerData(inteiro, formato) : null;
    if (!data?.isValid()) return null;
    return this.mode() === 'time' ? dayjs.utc(0).hour(data.hour()).minute(data.minute()) : data;
  }
}

/** Leaves "7:45" as it is shown, whichever digit the member changes, and turns "0745" into "07:45". */
function mascaraDeHora(texto: string, digitando?: boolean): string {
  return /^\d?:\d{0,2}$/.test(texto) ? texto : mascarar(texto, '00:00', digitando);
}
