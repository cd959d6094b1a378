import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type Observable, firstValueFrom, map, tap } from 'rxjs';

import { AcaoLinkService } from '#core/cms/acao-link-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import type { Secao } from '#core/models/secao';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { aindaAqui, deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { titularPrimeiro } from '#core/text/titular-primeiro';
import { OpcaoPacienteComponent } from '#ui/display/cards/paciente/opcao-paciente-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { CustomFeedbackComponent } from '#ui/overlays/custom-feedback/custom-feedback-component';
import { OdontoService } from '../../../lines/dental/odonto-service';
import type { PacienteAtendimentoRemoto } from '../atendimento-remoto';
import { pacientesAtendidos } from '../pacientes-atendidos';
import { cartoesDoMembro, pessoaDoCartao } from '../../../lines/health/familia';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { motivoComCodigo } from '../../../scheduling/marcacao';
import { AbrirAtendimentoService } from '../abrir-atendimento-service';
import { PRONTO_ATENDIMENTO, ProntoAtendimentoService } from '../pronto-atendimento-service';

/** The section for the dental line's medical advice by video, or the one for the pharmacy benefit. */
export type SecaoDoAtendimento = Secao & { isProntoAtendimentoOdonto?: boolean; cpf?: string };

/**
 * The member chooses a person, and the page opens their link: to the section that it was given or, without one,
 * to the emergency care.
 */
@Component({
  selector: 'app-selecao-beneficiarios-atendimento',
  imports: [
    CarregandoComponent,
    CustomFeedbackComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IllustrationSymbolPipe,
    IonContent,
    OpcaoPacienteComponent,
    VazioComponent,
  ],
  templateUrl: './selecao-beneficiarios-atendimento-page.html',
})
export class SelecaoBeneficiariosAtendimentoPage {
  private readonly abrirAtendimentoService = inject(AbrirAtendimentoService);
  private readonly acaoLinkService = inject(AcaoLinkService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  private readonly cpf = this.usuario?.cpf ?? '';
  private readonly eventLogger = inject(EventLoggerService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);
  private readonly prontoAtendimentoService = inject(ProntoAtendimentoService);
  private readonly saudeSeguradoraService = inject(SaudeSeguradoraService);

  readonly secao = input<SecaoDoAtendimento>();
  readonly defaultHrefHome = input<string>();

  protected readonly inicio = computed(() => this.defaultHrefHome() ?? '/orbel/home');
  protected readonly fechar: HeaderAction[] = [
    { icon: 'fal fa-times', fn: () => this.navegacaoService.voltarPara('/orbel/home') },
  ];
  protected readonly textos = computed(() => {
    const secao = this.secao();
    if (!secao)
      return { titulo: 'Pronto atendimento 24h', pergunta: 'Para quem será esse atendimento' };
    return secao.isProntoAtendimentoOdonto
      ? { titulo: 'Teleorientação Médica', pergunta: 'Para quem será o atendimento?' }
      : { titulo: 'Carteira Virtual', pergunta: 'Deseja acessar a carteira de quem?' };
  });
  protected readonly falha = signal('');
  private pacienteSelecionado?: PacienteAtendimentoRemoto;

  protected readonly pacientes = recurso({
    params: () => ({ secao: this.secao() }),
    stream: ({ params: { secao } }) =>
      (secao?.isProntoAtendimentoOdonto ? this.cartoesOdonto(secao) : this.segurados(secao)).pipe(
        tap((pacientes) => {
          if (pacientes.length === 1) void this.selecionarBeneficiario(pacientes[0]);
        }),
      ),
  });

  protected readonly selecionarBeneficiario = umaVez(
    async (paciente: PacienteAtendimentoRemoto) => {
      const secao = this.secao();
      this.pacienteSelecionado = paciente;
      this.falha.set('');
      try {
        if (!secao)
          await this.abrirAtendimentoService.abrir(PRONTO_ATENDIMENTO, paciente, 'externo');
        else if (secao.isProntoAtendimentoOdonto) await this.abrirTeleorientacao(paciente.codigo);
        else await this.abrirFarmacia(secao, paciente.codigo);
      } catch (erro) {
        deixarPassar(erro);
        this.falha.set(motivoComCodigo(erro, 'OA'));
      }
    },
  );

  protected tentarNovamente(): void {
    this.eventLogger.log('clique_botao_pa_odonto_tentarNovamente');
    if (this.pacienteSelecionado) void this.selecionarBeneficiario(this.pacienteSelecionado);
  }

  private segurados(secao?: SecaoDoAtendimento): Observable<PacienteAtendimentoRemoto[]> {
    // The section is about one of the member's cards. Leave out their other ones.
    const ehOutroCartao = (segurado: PacienteAtendimentoRemoto) =>
      !!secao?.cpf &&
      segurado.codigo !== secao.numeroCarteirinha &&
      ehOMembro(segurado, this.usuario);
    return this.saudeSeguradoraService.getDadosSegurados(true).pipe(
      map((resposta) => exigirLista(resposta).filter(({ segurado }) => !ehOutroCartao(segurado))),
      map((segurados) => pacientesAtendidos(segurados, this.usuario).sort(titularPrimeiro)),
    );
  }

  /** Only the member's own cards: the advice and the prescriptions are filed under the card. */
  private cartoesOdonto({
    numeroCarteirinha,
  }: SecaoDoAtendimento): Observable<PacienteAtendimentoRemoto[]> {
    return this.odontoService.GetCarteirasFamiliaOdonto().pipe(
      map((resposta) => {
        const familias = exigirLista(resposta);
        // `numeroCarteirinha` tells which contract the member has chosen on the line's home. It may be any card
        // of that contract.
        const doContrato = familias.filter((uma) => pessoaDoCartao(uma, numeroCarteirinha));
        return cartoesDoMembro(doContrato.length ? doContrato : familias, this.usuario).map(
          ({ numero, nome, tipo, situacao, listaPlano }) => {
            const plano = listaPlano?.plano?.at(0);
            return {
              codigo: numero,
              pessoa: { nome },
              tipo: tipo ?? 'Dependente',
              nomeSituacao: situacao,
              nomePlano: plano?.nomeProduto ?? plano?.nome,
            };
          },
        );
      }),
    );
  }

  private async abrirTeleorientacao(carteira: string): Promise<void> {
    const { data: elegivel } = await aindaAqui(
      firstValueFrom(
        this.odontoService.getVerificarElegibilidadeTeleorientacaoMedica(this.cpf, carteira),
      ),
    );
    if (!elegivel) throw new Error('O plano não tem teleorientação');
    const { call } = await aindaAqui(
      firstValueFrom(this.odontoService.postCallTeleorientacaoMedica(JSON.stringify(carteira))),
    );
    if (!call) throw new Error('A sala não foi criada');
    await this.abrirESair(() => this.linkExternoService.abrirNavegadorInterno(call));
  }

  private async abrirFarmacia(secao: Secao, carteira: string): Promise<void> {
    const acesso = await aindaAqui(
      firstValueFrom(this.saudeSeguradoraService.getAcessoOmin(carteira)).catch(() => undefined),
    );
    const linkExterno = acesso?.resultado;
    if (linkExterno)
      await this.abrirESair(() => this.acaoLinkService.onAcao({ ...secao, linkExterno }));
    else this.prontoAtendimentoService.avisarFalha();
  }

  /** Goes back to the home first, so that the member finds it when they close what opens. */
  private async abrirESair(abrir: () => unknown): Promise<void> {
    await this.navegacaoService.voltarPara('/orbel/home');
    await abrir();
  }
}
