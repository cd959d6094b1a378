import { Component, inject, input, linkedSignal, signal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { AvisoService } from '../../../core/overlays/aviso-service';
import { ModalService } from '../../../core/overlays/modal-service';
import { type Dia, formatarDia, hoje, lerDia } from '../../../core/text/dia';
import { CustomInputComponent } from '../../controls/custom-input/custom-input-component';
import { AvisoDeFalhaComponent } from '../../display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '../../display/estados/espera/espera-component';
import { FolhaComponent } from '../folha/folha-component';
import { ChipsDeFiltroComponent } from './chips-de-filtro-component';
import { EdicaoDoFiltro } from './edicao-do-filtro';
import { falhaDoIntervalo, limiteDoFim } from './intervalo-do-filtro';

/** Narrows a list of authorisations, which hears of it through the store. Opened by `FolhaService`. */
@Component({
  selector: 'app-filtro-autorizacoes',
  imports: [
    AvisoDeFalhaComponent,
    ChipsDeFiltroComponent,
    CustomInputComponent,
    EsperaComponent,
    FolhaComponent,
  ],
  templateUrl: './filtro-autorizacoes-component.html',
})
export class FiltroAutorizacoesComponent extends EdicaoDoFiltro {
  private readonly avisoService = inject(AvisoService);
  private readonly modalService = inject(ModalService);
  protected readonly janela = inject(IonModalToken);

  readonly opcaoPeriodo = input<'ano' | 'inicio-fim'>('ano');
  readonly toastFiltroAplicado = input(false);

  protected readonly inicio = linkedSignal(() => lerDia(this.guardado().dataInicio));
  protected readonly fim = linkedSignal(() => lerDia(this.guardado().dataFim));
  protected readonly falha = signal<string | undefined>(undefined);
  protected readonly formatarDia = formatarDia;

  private readonly beneficiarios = linkedSignal(() => this.guardado().beneficiarios ?? null);

  protected async escolherInicio(): Promise<void> {
    const inicio = await this.escolherDia('Selecionar data inicial', this.inicio(), null, hoje());
    if (!inicio) return;
    this.inicio.set(inicio);
    this.fim.update((fim) => (fim && fim >= inicio && fim <= limiteDoFim(inicio) ? fim : null));
  }

  protected async escolherFim(): Promise<void> {
    const inicio = this.inicio();
    const fim =
      inicio &&
      (await this.escolherDia('Selecionar data final', this.fim(), inicio, limiteDoFim(inicio)));
    if (fim) this.fim.set(fim);
  }

  protected limparDatas(): void {
    this.inicio.set(null);
    this.fim.set(null);
    this.falha.set(undefined);
  }

  protected limpar(): void {
    this.limparDatas();
    this.anosMarcados.set([]);
    this.situacoesMarcadas.set([]);
    this.beneficiarios.set(null);
  }

  protected aplicar(): void {
    this.falha.set(falhaDoIntervalo(this.inicio(), this.fim()));
    if (this.falha()) return;
    this.guardar({
      dataInicio: formatarDia(this.inicio()) || null,
      dataFim: formatarDia(this.fim()) || null,
      beneficiarios: this.beneficiarios(),
    });
    if (this.toastFiltroAplicado())
      void this.avisoService.confirmar('Filtro aplicado com sucesso!', 3000);
    void this.janela.dismiss();
  }

  private async escolherDia(
    title: string,
    initialValue: Dia | null,
    minValue: Dia | null,
    maxValue: Dia,
  ): Promise<Dia | null> {
    const formato = 'YYYY-MM-DD';
    const modal = await this.modalService.showModalCalendarioPicker({
      title,
      initialValue,
      minValue,
      maxValue,
      initialValueFormat: formato,
      minValueFormat: formato,
      maxValueFormat: formato,
      selectedValueFormat: formato,
    });
    return lerDia((await modal.onWillDismiss<string>()).data);
  }
}
