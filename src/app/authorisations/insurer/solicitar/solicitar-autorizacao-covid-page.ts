/*
 * Prepares the shared request form for a single kind of care, 'Exames'. Loading finds the patient
 * and the kind, writes both into the form and so opens its first fields; from there the base class
 * handles the provider, the documents and the sending. The form isn't usable before `paciente` has
 * loaded.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { forkJoin, map, of } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { AvaliacaoCardComponent } from '#ui/display/cards/avaliacao-card/avaliacao-card-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SnackbarComponent } from '#ui/overlays/snackbar/snackbar-component';
import { PacientesAutorizacaoService } from '../pacientes-autorizacao-service';
import { trocarTipo } from './campos-da-solicitacao';
import { CamposDoPedidoComponent } from './campos-do-pedido-component';
import { FormularioDeSolicitacao } from './formulario-de-solicitacao';

/** Asks for an RT-PCR test, for the person whom the Covid-19 page has put into the store. */
@Component({
  selector: 'app-solicitar-autorizacao-covid',
  imports: [
    AvaliacaoCardComponent,
    AvisoDeFalhaComponent,
    CamposDoPedidoComponent,
    EnviadoComponent,
    EsperaComponent,
    FichaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    NumeroCartaoPipe,
    SnackbarComponent,
    TitleCasePipe,
  ],
  templateUrl: './solicitar-autorizacao-covid-page.html',
})
export class SolicitarAutorizacaoCovidPage extends FormularioDeSolicitacao {
  private readonly pacientesService = inject(PacientesAutorizacaoService);

  /**
   * Fields of this class are set after the base's constructor has run. The base may therefore read
   * this one only later, as its computed signals and effects do.
   */
  protected readonly fluxoCovid = true;
  protected readonly inicio = '/produtos/saude-seguradora-covid';

  protected readonly paciente = recurso({
    stream: () => {
      const { segurado } = this.store.getSnapshot();
      // After a reload the store is empty: load the patients, and find the chosen one among them.
      if (segurado) this.pacientesService.escolher(segurado);
      // Both ways give a list, so the lookup below is the same for them.
      const pacientes = segurado ? of([segurado]) : this.pacientesService.carregar();
      // `forkJoin` emits once, when both sources have completed.
      return forkJoin([pacientes, soDados(this.autorizacaoService.getTiposAtendimento(true))]).pipe(
        map(([todos, tipos]) => {
          const paciente = this.pacientesService.escolhido(todos);
          const exames = tipos.find(({ nome }) => nome === 'Exames');
          // Thrown before the form is touched, this becomes the error of the stream.
          if (!paciente || !exames) throw new Error('O exame não pode ser solicitado');
          this.f.segurado.setValue(paciente);
          // The copy makes the place required whatever the back end's flag says. It keeps the name
          // 'Exames', by which `anexosDe` adds the optional report. Loading again resets the
          // fields that the member has filled in.
          trocarTipo(this.form, { ...exames, exigeLocal: true });
          return paciente;
        }),
      );
    },
  });

  constructor() {
    super();
    // The page itself sets the patient and the kind, so they don't count as the member's work; a
    // chosen provider does.
    inject(FormulariosAbertos).avisarAoFechar(() => !this.enviada() && !!this.f.local.value);
    this.registrerScreenView('solicitar_autorizacao_covid_saude_SV');
  }

  override checkFormValidators(): void {
    super.checkFormValidators();
    // The base marks the steps reached so far. If an earlier one is still open, `local` isn't
    // among them, and `faltaLocal` would stay silent.
    this.f.local.markAsTouched();
  }

  protected retornar(): void {
    void this.navegacaoService.abrirComoRaiz(this.inicio);
  }

  protected solicitarOutra(): void {
    // The patient goes along, so that the member needn't choose the person again. `replaceUrl`
    // puts the new page in the place of this one in the history.
    void this.navegacaoService.avancar('/produtos/saude-seguradora-autorizacoes/solicitar', {
      state: { paciente: this.paciente.value() },
      replaceUrl: true,
    });
  }
}
