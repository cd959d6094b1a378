/*
 * Shows one consultation, which comes in as an input, and offers what a doctor can still do with
 * it. The buttons to start and conclude are left out if the consultation was refused, and the one
 * to share if the patient has no link. Starting uses the room link of the input or else looks for
 * one in a newly loaded list. Concluding goes through a single `envio`, which the header also
 * gets, and success leads back to the history.
 */
import { Component, computed, inject, input, resource } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { firstValueFrom, map } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { CompartilharService } from '#core/device/compartilhar-service';
import { exigirLista } from '#core/http/dados-da-resposta';
import { aceitarComAviso, motivoDaFalha } from '#core/http/desfecho';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui, deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { juntar } from '#core/text/juntar';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { TeleconsultaUtils } from '../../teleconsulta-utils';
import {
  cartaoLegivel,
  comOk,
  momentoLegivel,
  nomeLegivel,
  salaNaoPronta,
} from '../../apresentacao';
import type { ConsultaProfissional } from '../consulta-profissional';
import {
  TeleconsultaProfissionalService,
  badgeDaConsulta,
} from '../teleconsulta-profissional-service';

/** One teleconsultation: the doctor enters its room, sends the patient there, and concludes it. */
@Component({
  selector: 'detalhe-teleconsulta-profissional-page',
  imports: [FichaComponent, GenericHeaderComponent, IonContent, IonFooter, StatusBadgeComponent],
  template: `
    <generic-header
      type="transparent"
      hasBack
      [jornada]="titulo() ?? 'Teleconsulta'"
      [defaultHref]="inicio"
      [envio]="envio"
    />
    <ion-content>
      <h1>Detalhes do Agendamento</h1>
      <div class="ui-section-head">
        <span class="ui-muted">Status da Solicitação</span><status-badge [config]="badge()" />
      </div>
      <app-ficha [linhas]="linhas()" />
      @if (!consulta().motivoGlosa) {
        <p class="ui-notice is-info">
          <i class="fal fa-info-circle" aria-hidden="true"></i
          ><span>Após a teleconsulta é necessário encerrar o atendimento aqui no app.</span>
        </p>
        <div class="ui-list">
          <button
            type="button"
            class="ui-row"
            [attr.aria-busy]="iniciarTeleconsulta.emCurso()"
            (click)="iniciarTeleconsulta()"
          >
            <i class="fal fa-video" aria-hidden="true"></i
            ><span class="ui-row-text ui-row-title">Iniciar Teleconsulta</span>
          </button>
          @if (podeConcluir.value()) {
            <button
              type="button"
              class="ui-row"
              [attr.aria-busy]="envio.enviando()"
              (click)="concluir()"
            >
              <i class="fal fa-check-circle" aria-hidden="true"></i
              ><span class="ui-row-text ui-row-title">Concluir Atendimento</span>
            </button>
          }
        </div>
      }
    </ion-content>
    @if (consulta().urlPaciente) {
      <ion-footer>
        <button type="button" class="ui-button" (click)="compartilhar()">
          <i class="fal fa-share-alt" aria-hidden="true"></i>Compartilhar
        </button>
      </ion-footer>
    }
  `,
})
export class DetalheTeleconsultaProfissionalPage {
  private readonly aviso = inject(AvisoService);
  private readonly compartilharService = inject(CompartilharService);
  private readonly consultaService = inject(TeleconsultaProfissionalService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly consulta = input.required<ConsultaProfissional>();
  readonly titulo = input<string>();

  protected readonly inicio = '/professional/teleconsulta/historico';
  /**
   * Has no params, so the question is asked once for each page. Until the answer is there the
   * value is undefined and the button to conclude stays hidden.
   */
  protected readonly podeConcluir = resource({
    loader: () => this.consultaService.podeConcluir(),
  });
  /**
   * Shared by the header, the busy state of the button and `concluir`, so all three see the same
   * request.
   */
  protected readonly envio = new EnvioUnico(
    'Confira suas teleconsultas',
    'Não foi possível concluir o atendimento. Tente novamente.',
  );
  protected readonly badge = computed(() => badgeDaConsulta(this.consulta()));
  protected readonly linhas = computed((): LinhaDaFicha[] => {
    const consulta = this.consulta();
    return [
      ['N° Guia Operadora', consulta.numeroGuiaOperadora],
      ['Solicitação', momentoLegivel(consulta.dataSolicitacao)],
      ['Paciente', nomeLegivel(consulta.nomeBeneficiario)],
      ['Carteira', cartaoLegivel(consulta.numeroCarteira)],
      ['Por que não foi autorizada', consulta.motivoGlosa],
    ];
  });

  /**
   * The template reads `emCurso` of this wrapper for the busy state, so the method has to stay
   * wrapped in `umaVez`.
   */
  protected readonly iniciarTeleconsulta = umaVez(async (): Promise<void> => {
    try {
      // An empty link counts as none, because of `||`. A link found by loading the list isn't
      // stored, since the consultation is an input: if the input has no link, each new tap loads
      // the list again.
      const sala =
        this.consulta().urlSalaAtendimentoProfissionalMobileOriginal ||
        (await aindaAqui(this.relerSala()));
      // Without a link the dialog gets a callback that runs this whole method again, so a retry
      // also looks for the room again.
      if (sala) this.linkExternoService.abrirNavegadorInternoSemAlertaSaida(sala);
      else await this.modalService.presentModal(salaNaoPronta(() => this.iniciarTeleconsulta()));
    } catch (erro) {
      // Has to come before the message: an error that is thrown on from here doesn't reach the
      // notice below.
      deixarPassar(erro);
      const semMotivo = 'Não foi possível ver se a sala está pronta. Tente novamente.';
      // The reason found in the error goes first. The general text replaces it if it is empty as
      // well as if it is missing.
      void this.aviso.mostrar(motivoDaFalha(erro) || semMotivo, 5000, 'danger');
    }
  });

  /** Loads the list again, since the room may have opened in the meantime. */
  private async relerSala(): Promise<string | null | undefined> {
    // Read before the request, so that the search uses the consultation for which the list was
    // loaded.
    const { numeroGuiaOperadora } = this.consulta();
    const consultas = exigirLista(await firstValueFrom(this.consultaService.obterConsultas()));
    // The number must exist before it is compared. Without that check, undefined === undefined
    // would match the first consultation that has no number, and the doctor would enter the room
    // of another patient. With no match the result is undefined, which the caller treats as a room
    // that isn't ready.
    return consultas.find(
      (consulta) => numeroGuiaOperadora && consulta.numeroGuiaOperadora === numeroGuiaOperadora,
    )?.urlSalaAtendimentoProfissionalMobileOriginal;
  }

  /**
   * The link goes into the text unconditionally, which relies on the template showing the button
   * only if `urlPaciente` is filled. A missing name or card number gives an empty value in place
   * of its line, so no label is left without its content.
   */
  protected async compartilhar(): Promise<void> {
    const { nomeBeneficiario, numeroCarteira, urlPaciente } = this.consulta();
    const texto = juntar(
      '\n',
      nomeBeneficiario && `Consulta: ${nomeBeneficiario}`,
      numeroCarteira && `Cartão: ${numeroCarteira}`,
      `Link: ${urlPaciente}`,
    );
    try {
      await this.compartilharService.compartilhar({ texto, assunto: 'Consulta Paciente' });
    } catch (erro) {
      // Closing the share dialog is a choice of the doctor and not a failure, so it gets no
      // message.
      if (ErroDispositivo.de(erro).motivo !== 'cancelado')
        await this.modalService.showModalError('Não foi possível compartilhar o link.');
    }
  }

  /**
   * Sends the conclusion and then takes one of three ways: nothing more if the request was
   * abandoned, an error dialog if it didn't succeed, or a success dialog whose button leads to the
   * history.
   */
  protected async concluir(): Promise<void> {
    // The button isn't disabled while it is busy, so a second tap gets here and must not send the
    // conclusion again.
    if (this.envio.enviando()) return;
    const { numeroGuiaOperadora } = this.consulta();
    // A message means a refusal, even if the data says true. For example, { data: true, mensagem:
    // 'x' } becomes { data: false, mensagem: 'x' }, while { data: true } without a message keeps
    // its true. This must happen before `aceitarComAviso`, which gets the changed answer.
    const concluiu = await this.envio.fazer(
      this.consultaService.concluirAtendimento({ numeroGuiaOperadora }).pipe(
        map((resposta) => ({ ...resposta, data: !resposta.mensagem && resposta.data })),
        aceitarComAviso(),
      ),
    );
    // Checked before the result, so that neither dialog opens for an abandoned request.
    if (this.envio.abandonado) return;
    if (!concluiu) {
      await this.modalService.showModalError(this.envio.falha(), 'Atenção');
      return;
    }
    const props = {
      imagerUrl: TeleconsultaUtils.successImgUrl,
      title: 'Atenção',
      description: 'Atendimento concluído com sucesso!',
    };
    await this.modalService.presentModal(
      comOk(props, () => this.navegacaoService.voltarPara(this.inicio)),
      'alert',
      false,
    );
  }
}
