import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { recurso } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { GmsProfissionalCardComponent } from '../profissional-card/gms-profissional-card-component';
import { AgendamentoOnlineService } from '../services/agendamento-online-service';
import { ObterUsuarioGuiaService } from '../services/obter-usuario-guia-service';
import { DataHoraAgendamentoComponent } from '../widgets/data-hora-agendamento-component';
import { GmsStatusAgendamentoComponent } from '../widgets/gms-status-agendamento-component';

/** The bookings made in the older guide: those to come, and the others. */
@Component({
  selector: 'app-minhas-consultas',
  imports: [
    CustomSegmentComponent,
    DataHoraAgendamentoComponent,
    EsperaComponent,
    GenericHeaderComponent,
    GmsProfissionalCardComponent,
    GmsStatusAgendamentoComponent,
    IonContent,
    VazioComponent,
  ],
  templateUrl: './minhas-consultas-page.html',
  styles: '.ui-card { gap: var(--space-3) }',
  host: { line: 'saude' },
})
export class MinhasConsultasPage {
  private readonly agendamentoService = inject(AgendamentoOnlineService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly usuarioService = inject(ObterUsuarioGuiaService);

  protected readonly abas = [
    { value: 'agendadas', label: 'Agendadas' },
    { value: 'anteriores', label: 'Anteriores' },
  ];
  protected readonly abaSelecionada = signal<unknown>('agendadas');

  private readonly ativos = recurso({
    stream: () =>
      this.usuarioService.comCliente((id) => this.agendamentoService.listarAgendamentosAtivos(id)),
  });
  private readonly inativos = recurso({
    stream: () =>
      this.usuarioService.comCliente((id) =>
        this.agendamentoService.listarAgendamentosInativos(id),
      ),
  });
  protected readonly daAba = computed(() =>
    this.abaSelecionada() === 'agendadas' ? this.ativos : this.inativos,
  );
  protected readonly semNenhum = computed(() =>
    [this.ativos, this.inativos].every((lista) => lista.hasValue() && !lista.value()?.length),
  );

  constructor() {
    aoVoltar(() => this.recarregar());
  }

  /** Leads to the family doctor, since only they can be booked online. */
  protected agendar(): void {
    void this.navegacaoService.avancar('/guia-medico-seguros-old/medico-familia');
  }

  protected recarregar(): void {
    this.ativos.reload();
    this.inativos.reload();
  }
}
