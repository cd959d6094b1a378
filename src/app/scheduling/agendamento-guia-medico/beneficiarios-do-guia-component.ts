import { Component, inject, output, signal } from '@angular/core';
import { map, tap } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { titularPrimeiro } from '#core/text/titular-primeiro';
import { OpcaoPacienteComponent } from '#ui/display/cards/paciente/opcao-paciente-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { SemCpfComponent } from '#ui/display/estados/sem-cpf/sem-cpf-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { SaudeSeguradoraService } from '../../lines/health/saude-seguradora-service';
import { AgendamentoService } from '../agendamento-service';
import { modalIndisponivel } from '../modal-indisponivel';
import { EscolhasDoGuia, type Segurado } from './escolhas-do-guia';

/**
 * The step in which the member chooses the patient. It goes on only if the patient may book with this provider.
 */
@Component({
  selector: 'app-beneficiarios-do-guia',
  imports: [EsperaComponent, OpcaoPacienteComponent, SemCpfComponent, VazioComponent],
  template: `
    @if (pacientes.hasValue()) {
      <div class="ui-list" [attr.aria-busy]="selecionarPlanoSaude.emCurso()">
        @for (paciente of pacientes.value(); track paciente.codigo) {
          <button type="button" class="ui-row" (click)="selecionarPlanoSaude(paciente)">
            <app-opcao-paciente class="ui-row-text" [paciente]="paciente" />
            <i class="fal fa-chevron-right" aria-hidden="true"></i>
          </button>
        } @empty {
          <app-vazio
            titulo="Agendamento indisponível"
            texto="Só quem tem um plano de saúde pode agendar por aqui."
          />
        }
      </div>
      @if (semCpf(); as paciente) {
        <app-sem-cpf [cartao]="paciente.codigo" />
      }
    } @else {
      <app-espera [recurso]="pacientes" />
    }
  `,
})
export class BeneficiariosDoGuiaComponent {
  private readonly agendamentoService = inject(AgendamentoService);
  private readonly escolhas = inject(EscolhasDoGuia);
  private readonly eventLogger = inject(EventLoggerService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);

  readonly escolhido = output();

  /** The chosen patient, if they have no CPF: the back end needs it to check the provider. */
  protected readonly semCpf = signal<Segurado | undefined>(undefined);

  protected readonly pacientes = recurso({
    stream: () =>
      this.saudeSeguradoraService.getDadosSegurados(true).pipe(
        map((resposta) =>
          exigirLista(resposta)
            .map(({ segurado }) => segurado)
            .sort(titularPrimeiro),
        ),
        tap((pacientes) => {
          if (pacientes.length === 1 && !this.escolhas.segurado())
            void this.selecionarPlanoSaude(pacientes[0]);
        }),
      ),
  });

  protected readonly selecionarPlanoSaude = umaVez(async (segurado: Segurado) => {
    this.semCpf.set(segurado.pessoa.cpf ? undefined : segurado);
    if (this.semCpf()) return;
    const { codigoBusca } = this.escolhas.guia.prestador ?? {};
    const acesso = await aindaAqui(
      dadosOuNada(
        this.agendamentoService.getAutenticacaoAOL(
          segurado.pessoa.cpf,
          segurado.codigo,
          codigoBusca,
        ),
      ),
    );
    if (acesso?.elegibilidades?.some(({ eligible }) => eligible)) {
      this.escolhas.segurado.set(segurado);
      this.escolhas.elegibilidades.set(acesso.elegibilidades);
      this.escolhido.emit();
    } else {
      await modalIndisponivel(this.modalService, this.linkExternoService, (acao) =>
        this.eventLogger.log(`guia_medico_agendarNovo_Indisp_${acao}`),
      );
    }
  });
}
