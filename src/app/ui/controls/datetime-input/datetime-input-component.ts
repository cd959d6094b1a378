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

/** In years, as where a birth date is typed as text. */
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
  /** A birth date lies too far back for a calendar that goes month by month. */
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
 * A date, a date with its time, or a time of day, which is held as that much time after the epoch, in
 * UTC. A tap opens the calendar or the wheels; a keyboard can write it too.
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

  /** The value, each time that it is set. */
  readonly close = output<Dayjs | null>();

  protected readonly modo = computed(() => MODOS[this.mode()]);
  private readonly digitado = signal<string | null>(null);
  private readonly saiu = signal(false);
  /** Only a whole date is a value; what is typed until then stays in the field. */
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
        // An empty field opens where all days and months can be chosen.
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

  /** The chosen time of that day. */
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

/** "7:45", as it is shown, whichever of its digits is being changed; and "0745", as it is typed. */
function mascaraDeHora(texto: string, digitando?: boolean): string {
  return /^\d?:\d{0,2}$/.test(texto) ? texto : mascarar(texto, '00:00', digitando);
}
