/*
 * Lists the check-up reports of one person at a time and shares the ticked ones as PDFs. The
 * families are loaded first and flattened into patients; from them and the card in the URL comes
 * the current patient, whose card number starts the request for reports. Ticks belong to the
 * current patient and are cleared when the patient changes. Both ways of choosing a patient, by
 * URL and by tapping, go through podeVer.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { firstValueFrom, map } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { CompartilharService } from '#core/device/compartilhar-service';
import { listaDe, recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { alternar } from '#core/state/alternar';
import { umaVez } from '#core/state/uma-vez';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { lerData } from '#core/text/dayjs';
import { ehMaiorDeIdade } from '#core/text/dia';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { type Paciente, pacienteInicial } from '#ui/display/cards/paciente/paciente';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { FamiliaOdonto } from '../../lines/dental/familia-odonto';
import { OdontoService } from '../../lines/dental/odonto-service';
import { pessoasDa } from '../../lines/health/familia';
import { EXPLICACAO_DO_SIGILO, voltarAQuemAbriu } from '../shared/paciente-da-familia';
import type { ResultadoCheckUpOdonto } from './avaliacao-bucal';
import { CheckUpOdontoService } from './check-up-odonto-service';
import { RelatorioCheckUpComponent } from './relatorio-check-up-component';

/** The reports on a person's dental X-rays. */
@Component({
  selector: 'app-odonto-check-up',
  imports: [
    CustomDezevizPatientShortComponent,
    DataMomentPipe,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    RelatorioCheckUpComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './odonto-check-up-page.html',
  host: { line: 'odonto' },
})
export class OdontoCheckUpPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly checkUpService = inject(CheckUpOdontoService);
  private readonly compartilharService = inject(CompartilharService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  readonly defaultHref = input<string>();
  /** The card that the member chose on the home. */
  readonly contrato = input<string>();
  /** The card that the member chose on this page. It is in the URL, so a reload keeps it. */
  readonly carteira = input<string>();

  protected readonly voltar = voltarAQuemAbriu('odonto', this.defaultHref);
  protected readonly pacientes = recurso({
    stream: () =>
      this.odontoService.GetCarteirasFamiliaOdonto(true).pipe(
        map(exigirLista),
        map((familias) => familias.flatMap(pacientesDa)),
      ),
  });
  /**
   * Derived from the list and the URL, yet patientChange can also set it directly. It is worked
   * out again when one of its sources changes, so whoever is set there must also be in the URL.
   */
  protected readonly paciente = linkedSignal(() => {
    const carteira = this.carteira();
    // The card in the URL obeys the same rule as a tap. If it names the member's adult spouse, the
    // spouse is filtered out and only the member remains. A child's card stays in the list beside
    // the member's own.
    const possiveis = listaDe(this.pacientes).filter(
      (um) => ehOMembro(um, this.usuario) || (um.codigo === carteira && this.podeVer(um)),
    );
    return pacienteInicial(possiveis, this.usuario, carteira, this.contrato());
  });
  protected readonly relatorios = recurso({
    // A null card number becomes undefined, which tells an Angular resource not to load. Nothing
    // is requested until there is a patient.
    params: () => this.paciente()?.codigo ?? undefined,
    // Newest first: the plus sign turns each date into milliseconds for the subtraction. The list
    // is copied because sort would change the response in place.
    stream: ({ params }) =>
      this.checkUpService.obterCheckUpOdonto(params).pipe(
        map(exigirLista),
        map((lista) =>
          [...lista].sort((um, outro) => +lerData(outro.dataAnexo) - +lerData(um.dataAnexo)),
        ),
      ),
  });
  /**
   * Starts empty again for each patient. Otherwise reports ticked for one person could be shared
   * while another is on the screen.
   */
  protected readonly marcados = linkedSignal<unknown, ResultadoCheckUpOdonto[]>({
    source: this.paciente,
    computation: () => [],
  });
  protected readonly expandido = linkedSignal({
    source: this.paciente,
    computation: (): boolean => false,
  });

  /**
   * The signal changes at once, and the card is then remembered so that the choice survives a
   * reload. A patient whose reports the member may not see is not selected; the page with the
   * explanation opens instead.
   */
  protected patientChange(paciente: Paciente): void {
    if (this.podeVer(paciente)) {
      this.paciente.set(paciente);
      this.navegacaoService.lembrar({ carteira: paciente.codigo });
    } else void this.navegacaoService.avancar(EXPLICACAO_DO_SIGILO.odonto);
  }

  /**
   * Members see their own reports and those of relatives who are under age, but not those of other
   * adults.
   */
  private podeVer(paciente: Paciente): boolean {
    return ehOMembro(paciente, this.usuario) || !ehMaiorDeIdade(paciente.dataNascimento);
  }

  protected alternar(relatorio: ResultadoCheckUpOdonto): void {
    this.marcados.update((marcados) => alternar(marcados, relatorio));
  }

  protected readonly compartilharCheckUpOdonto = umaVez(async () => {
    try {
      // The files are prepared together, and if one fails none are shared. Three ticked reports
      // become check-up-odonto, check-up-odonto-2 and check-up-odonto-3, so the names don't clash.
      const arquivos = await Promise.all(
        this.marcados().map(({ base64 }, indice) =>
          firstValueFrom(
            this.archiveService.downloadBase64PDFtoURL(
              base64,
              indice ? `check-up-odonto-${indice + 1}` : 'check-up-odonto',
            ),
          ),
        ),
      );
      await this.compartilharService.compartilhar({
        texto: 'Em anexo meu Check-up Odonto',
        assunto: 'Check-up Odonto',
        arquivos,
      });
    } catch (erro) {
      // Closing the share sheet is the member's choice, so it shows no error. Other failures, in
      // preparing the files or in sharing them, get the message below.
      if (erro instanceof ErroDispositivo && erro.motivo === 'cancelado') return;
      await this.archiveService.showModalMsg(
        'Infelizmente, não encontramos o resultado que você estava procurando.',
        'error',
      );
    }
  });
}

/**
 * The card number becomes codigo, which the page uses for the URL and for the request. The holder
 * is recognised by object identity, so pessoasDa must return the same object as familia.titular;
 * everyone else is marked DEPENDENTE, whatever their own tipo says. The plan name comes from the
 * first plan in the list.
 */
function pacientesDa(familia: FamiliaOdonto): Paciente[] {
  return pessoasDa(familia).map((pessoa) => ({
    codigo: pessoa.numero,
    nomePlano: pessoa.listaPlano?.plano?.[0]?.nome,
    nomeSituacao: pessoa.situacao,
    tipo: pessoa === familia.titular ? pessoa.tipo : 'DEPENDENTE',
    pessoa: { cpf: pessoa.cpf, nome: pessoa.nome },
    dataNascimento: pessoa.dataNascimento,
  }));
}
