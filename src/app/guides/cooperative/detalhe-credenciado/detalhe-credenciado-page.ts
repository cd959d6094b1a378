import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { secoesDaArea } from '#core/cms/secoes-da-area';
import { ClipboardService } from '#core/device/clipboard-service';
import type { Ponto } from '#core/device/google-maps-service';
import { semEsperarDemais } from '#core/http/consulta';
import { opcional } from '#core/http/nova-tentativa';
import { Endereco } from '#core/models/endereco';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { juntar } from '#core/text/juntar';
import { SemQuebraPipe } from '#core/text/sem-quebra-pipe';
import { TelefonePipe } from '#core/text/telefone-pipe';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { MapaComponent } from '#ui/display/mapa/mapa-component';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { ContatoDoPrestadorService } from '../../shared/contato-do-prestador-service';
import { FavoritoComponent } from '../../shared/favorito-component';
import { AgendamentoDoGuiaService } from '../agendamento-do-guia-service';
import { aviso, avisoDaQualificacao } from '../avisos';
import {
  enderecoPorExtenso,
  especialidadesDe,
  pontoDoCredenciado,
  qualificacoesDoCredenciado,
} from '../dados-do-credenciado';
import { GuiaMedicoFavoritosService } from '../guia-medico-favoritos-service';
import type {
  Credenciado,
  EspecialidadeGuiaMedico,
  QualificacaoGuiaMedico,
} from '../guia-medico-models';
import { GuiaMedicoService, configuracaoDoGuia, qualificacoesDoGuia } from '../guia-medico-service';
import { aparenciaDoTipo } from '../tipo-area-medica';

/** One provider at one address: how to reach it, what it offers, and the way to an appointment. */
@Component({
  selector: 'app-detalhe-credenciado',
  imports: [
    CarregandoComponent,
    FalhaComponent,
    FavoritoComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    MapaComponent,
    SemQuebraPipe,
    SumirSeFalharDirective,
    TelefonePipe,
  ],
  templateUrl: './detalhe-credenciado-page.html',
  styleUrl: '../../shared/prestador.scss',
  host: { line: 'plano' },
})
export class DetalheCredenciadoPage {
  private readonly agendamento = inject(AgendamentoDoGuiaService);
  private readonly clipboard = inject(ClipboardService);
  private readonly folhaService = inject(FolhaService);
  private readonly modalService = inject(ModalService);
  protected readonly contato = inject(ContatoDoPrestadorService);
  protected readonly favoritosService = inject(GuiaMedicoFavoritosService);

  readonly credenciado = input.required<Credenciado>();

  /** Null if the CMS sections can't be loaded: then the page can't tell whether the guide takes bookings. */
  protected readonly secoes = secoesDaArea();
  protected readonly configuracao = configuracaoDoGuia();
  private readonly todasQualificacoes = qualificacoesDoGuia();
  private readonly guiaService = inject(GuiaMedicoService);
  private readonly todasEspecialidades = opcional(() => this.guiaService.getEspecialidades(), []);

  protected readonly juntar = juntar;
  protected readonly tipo = computed(() =>
    aparenciaDoTipo(this.credenciado().tipo, !!this.configuracao()?.nacional),
  );
  protected readonly qualificacoes = computed(() =>
    qualificacoesDoCredenciado(this.credenciado(), this.todasQualificacoes()),
  );
  protected readonly especialidades = computed(() =>
    this.atendidasEntre(this.todasEspecialidades() ?? []),
  );
  /** The page waits for all of these: parts that appear one by one would move the rest. */
  protected readonly completo = semEsperarDemais(
    () => this.configuracao() && this.todasQualificacoes() && this.todasEspecialidades(),
  );
  protected readonly endereco = computed(() => enderecoPorExtenso(this.credenciado().endereco));
  protected readonly telefones = computed(() => this.credenciado().endereco?.contatos ?? []);
  protected readonly ponto = computed(() => pontoDoCredenciado(this.credenciado()));
  protected readonly marcadores = computed(() => {
    const posicao = this.ponto();
    return posicao
      ? [{ posicao, titulo: this.credenciado().nome, icone: 'assets/icon/Pins.svg' }]
      : [];
  });

  protected readonly onClickAgendar = umaVez(async () => {
    // Load the specialties again if that has failed. The page works without them, but the booking would say
    // that the provider has none.
    const todas = await aindaAqui(this.guiaService.getEspecialidades().catch(() => undefined));
    if (todas) await this.agendamento.agendar(this.credenciado(), this.atendidasEntre(todas));
    else
      await this.modalService.showModalError(
        'Não foi possível carregar as especialidades. Tente novamente em instantes.',
      );
  });

  constructor() {
    // Other features open this page too, before any list has read the favourites.
    if (!this.favoritosService.favoritos().length) void this.favoritosService.atualizar();
  }

  protected explicar(qualificacao: QualificacaoGuiaMedico): void {
    void this.modalService.presentModal(avisoDaQualificacao(qualificacao));
  }

  protected onCopyEndereco(): void {
    this.clipboard.copy(this.endereco()).then(
      () => this.modalService.presentModal(aviso('Endereço copiado com sucesso!')),
      (erro: unknown) => console.warn('O endereço não foi copiado:', erro),
    );
  }

  protected onCompartilharMedico(): void {
    const { nome, endereco } = this.credenciado();
    const telefone = new TelefonePipe().transform(this.telefones().at(0));
    const texto = `${nome}\n\nEndereço: ${Endereco.toString(endereco ?? {})}`;
    void this.contato.compartilhar(
      telefone ? `${texto} - Telefone: ${telefone}` : texto,
      'Guia Médico',
    );
  }

  protected onClickNavegar({ lat, lng }: Ponto): void {
    const texto = 'Usar o mesmo aplicativo para abrir na próxima vez?';
    void this.contato.comoChegar([lat, lng], {
      lugar: this.endereco(),
      lembrar: { titulo: 'Lembrar sua escolha?', texto },
    });
  }

  protected abrirModalReportarProblema(): void {
    void this.folhaService.abrir(
      () =>
        import('./reportar-problemas-sheet-component').then(
          (m) => m.ReportarProblemasSheetComponent,
        ),
      { credenciado: this.credenciado() },
    );
  }

  private atendidasEntre(todas: readonly EspecialidadeGuiaMedico[]): EspecialidadeGuiaMedico[] {
    const semUrgencia = this.configuracao()?.habilitarDadosBrasil;
    return especialidadesDe(
      this.credenciado(),
      todas.filter((uma) => !(semUrgencia && uma.urgenciaEmergencia)),
    );
  }
}
