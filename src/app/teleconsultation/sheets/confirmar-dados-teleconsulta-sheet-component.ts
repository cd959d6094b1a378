import { Component, computed, input, model, output } from '@angular/core';

import { lerData } from '#core/text/dayjs';
import { formatarTelefone } from '#core/text/telefone';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { cartaoLegivel, nomeLegivel } from '../apresentacao';
import type {
  PacienteTeleconsulta,
  ProfissionalTeleconsulta,
} from '../wizard/models/solicitacao-teleconsulta';

/** A booking that is about to be sent. */
export interface DadosDaTeleconsulta {
  paciente?: PacienteTeleconsulta;
  profissional?: ProfissionalTeleconsulta;
  /** "2026-03-05…" */
  data?: string;
  /** "14:30" */
  hora?: string;
}

/** Shows what is about to be sent, and asks whether to go on. */
@Component({
  selector: 'confirmar-dados-teleconsulta-sheet',
  imports: [CarregandoComponent, FichaComponent, FolhaDaPaginaComponent],
  template: `
    <app-folha-da-pagina titulo="Confirme os Dados" [aberta]="show()" (abertaChange)="close()">
      @if (dados()) {
        <img
          alt=""
          width="120"
          height="88"
          src="assets/img/produtos/teleconsulta/teleconsulta.svg"
        />
        <app-ficha [linhas]="linhas()" />
      } @else {
        <app-carregando forma="campos" [quantidade]="10" />
      }
      @if (dados()) {
        <footer class="ui-actions">
          <button type="button" class="ui-button" (click)="prosseguir()">
            Sim, quero continuar
          </button>
          <button type="button" class="ui-button is-text" (click)="close()">
            Não, desejo retornar
          </button>
        </footer>
      }
    </app-folha-da-pagina>
  `,
  styles: 'img { align-self: center }',
})
export class ConfirmarDadosTeleconsultaSheetComponent {
  readonly dados = input<DadosDaTeleconsulta>();
  readonly show = model(false);

  readonly onOkEmitter = output();
  readonly onCloseEmitter = output();

  protected readonly linhas = computed((): LinhaDaFicha[] => {
    const { paciente, profissional, data, hora } = this.dados() ?? {};
    return [
      ['Paciente', nomeLegivel(paciente?.nome)],
      ['Número da carteirinha', cartaoLegivel(paciente?.numeroCarteira)],
      ['E-mail', paciente?.email],
      ['Telefone', formatarTelefone(paciente?.telefoneCelular)],
      ['Especialidade', nomeLegivel(profissional?.especialidadeDescricao)],
      ['Médico', nomeLegivel(profissional?.nome)],
      ['Data do agendamento', data && hora && `${lerData(data).format('DD/MM/YYYY')} - ${hora}`],
    ];
  });

  protected prosseguir(): void {
    this.show.set(false);
    this.onOkEmitter.emit();
  }

  close(): void {
    if (!this.show()) return;
    this.show.set(false);
    this.onCloseEmitter.emit();
  }
}
