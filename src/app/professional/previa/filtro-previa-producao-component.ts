/*
 * Edits the dates and types of a production preview filter and hands the result to the parent. The
 * fields start from the filtro input and change locally; the parent learns of it through aplicado,
 * once erroDoPeriodo finds nothing wrong. Both dates are kept as DD/MM/YYYY text and turned into
 * Dia values for comparing.
 */
import { Component, inject, input, linkedSignal, output } from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';
import { type Dia, formatarDia, hoje, lerDia, somarDias } from '#core/text/dia';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { ChipsDeFiltroComponent } from '#ui/overlays/filtro-autorizacoes/chips-de-filtro-component';
import {
  type PreviaProducaoFiltro,
  TIPOS_DA_PREVIA,
  erroDoPeriodo,
} from './previa-producao-service';

/** Changes a copy of the filter until the doctor applies it. */
@Component({
  selector: 'app-filtro-previa-producao',
  imports: [AvisoDeFalhaComponent, ChipsDeFiltroComponent, LinhaComponent],
  templateUrl: './filtro-previa-producao-component.html',
  host: { class: 'ui-section' },
})
export class FiltroPreviaProducaoComponent {
  private readonly modalService = inject(ModalService);

  readonly filtro = input.required<PreviaProducaoFiltro>();
  readonly aplicado = output<PreviaProducaoFiltro>();

  protected readonly opcoes = TIPOS_DA_PREVIA;
  /**
   * A linkedSignal can be set locally, yet returns to the parent's value when a new filtro
   * arrives.
   */
  protected readonly dtIni = linkedSignal(() => this.filtro().dtIni);
  protected readonly dtFim = linkedSignal(() => this.filtro().dtFim);
  protected readonly tipos = linkedSignal(() => this.filtro().tipoAtendimento);
  protected readonly erro = linkedSignal({
    // The source builds a new array whenever either date changes, so an error from aplicar
    // disappears as soon as a date is edited.
    source: () => [this.dtIni(), this.dtFim()],
    computation: (): string | undefined => undefined,
  });

  protected async escolherInicio(): Promise<void> {
    const inicio = await this.escolher('Selecionar data inicial', this.dtIni(), hoje());
    if (!inicio) return;
    this.dtIni.set(formatarDia(inicio));
    const fim = lerDia(this.dtFim());
    // Keeps the end within the range that the new start allows. With a start of 10/03 the limit is
    // 09/04, or today if that is earlier, so an end of 15/04 is cleared.
    if (fim && (fim < inicio || fim > ultimoDia(inicio))) this.dtFim.set('');
  }

  protected async escolherFim(): Promise<void> {
    const inicio = lerDia(this.dtIni());
    // Without a start date, inicio is null and no calendar opens, because the limits of the end
    // depend on it.
    const fim =
      inicio &&
      (await this.escolher(
        'Selecionar data final',
        this.dtFim() || this.dtIni(),
        ultimoDia(inicio),
        inicio,
      ));
    if (fim) this.dtFim.set(formatarDia(fim));
  }

  protected limparDatas(): void {
    this.dtIni.set('');
    this.dtFim.set('');
  }

  protected aplicar(): void {
    const filtro = { dtIni: this.dtIni(), dtFim: this.dtFim(), tipoAtendimento: this.tipos() };
    this.erro.set(erroDoPeriodo(filtro));
    // Reads the error that was set just above; a filter with an error stays in the form.
    if (!this.erro()) this.aplicado.emit(filtro);
  }

  /**
   * Waits for the calendar to close, then reads its text. A null result makes both callers keep
   * the current date.
   */
  private async escolher(
    title: string,
    atual: string,
    ultimo: Dia,
    primeiro?: Dia,
  ): Promise<Dia | null> {
    const modal = await this.modalService.showModalCalendarioPicker({
      title,
      initialValue: atual,
      initialValueFormat: 'DD/MM/YYYY',
      maxValue: formatarDia(ultimo),
      maxValueFormat: 'DD/MM/YYYY',
      minValue: formatarDia(primeiro),
      minValueFormat: 'DD/MM/YYYY',
      selectedValueFormat: 'DD/MM/YYYY',
    });
    const { data } = await modal.onDidDismiss<string>();
    return lerDia(data);
  }
}

/**
 * The last end date allowed: 30 days after the start, but not later than today.
 */
function ultimoDia(inicio: Dia): Dia {
  const limite = somarDias(inicio, 30);
  return limite < hoje() ? limite : hoje();
}
