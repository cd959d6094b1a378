import { Component, computed, inject, input, resource } from '@angular/core';

import { BloquearComponentService } from '#core/cms/bloquear-component-service';
import { consulta, valorDe } from '#core/http/consulta';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { ehMaiorDeIdade } from '#core/text/dia';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { avisar } from '../../shared/avisar';
import { aoChegar } from '../../shared/campos';
import { HistoricoDeReembolsosComponent } from '../../shared/historico/historico-de-reembolsos-component';
import { LinhaDeSaude } from '../../shared/historico/linha-de-saude';
import type { Segmento, Solicitacao } from '../../shared/reembolso';
import { TipoDePreviaComponent } from '../../shared/tipo-de-previa/tipo-de-previa-component';
import { acaoDoGlossario } from '../acao-do-glossario';
import { CapturaFacialService } from '../captura-facial-service';
import { pessoaDoReembolso } from '../contexto-da-cooperativa';
import { ReembolsoService } from '../reembolso-service';
import { LinhaDaCooperativa } from './linha-da-cooperativa';

/** The reimbursements and previews of the selected person of a cooperative's plan. */
@Component({
  selector: 'app-historico-reembolsos',
  imports: [
    HistoricoDeReembolsosComponent,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    TipoDePreviaComponent,
  ],
  template: `
    <app-historico-de-reembolsos
      subtitulo="Reembolso"
      [carteira]="contexto.paciente()?.numeroCarteira"
      [dados]="[contexto.recurso]"
      [inicial]="segmento()"
      [pessoas]="contexto.usaSelecao() ? [] : contexto.familia()"
      [mensagens]="mensagens()"
      [acoes]="acoes"
      [podeDetalhar]="podeDetalhar"
      (solicitarReembolso)="capturaFacial.novoReembolso($event)"
      (solicitarPrevia)="tipoDePrevia.show.set(true)"
    >
      @if (contexto.mostraSelecao()) {
        <saude-singular-beneficiario-selecionado-card />
      }
    </app-historico-de-reembolsos>
    <app-tipo-de-previa #tipoDePrevia />
  `,
  providers: [LinhaDaCooperativa, { provide: LinhaDeSaude, useExisting: LinhaDaCooperativa }],
  host: { line: 'plano' },
})
export class HistoricoReembolsosPage {
  private readonly bloquearService = inject(BloquearComponentService);
  private readonly modalService = inject(ModalService);
  private readonly service = inject(ReembolsoService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  protected readonly capturaFacial = inject(CapturaFacialService);
  protected readonly contexto = inject(LinhaDaCooperativa).contexto;

  /** The list that is shown first. */
  readonly segmento = input<Segmento>();

  protected readonly acoes = [acaoDoGlossario()];
  private readonly sobreReembolsos = consulta(() =>
    this.service.buscarMensagens('reembolsoInicio'),
  );
  private readonly sobrePrevias = consulta(() => this.service.buscarMensagens('previaInicio'));
  protected readonly mensagens = computed(() => ({
    reembolso: valorDe(this.sobreReembolsos)?.mensagem,
    previa: valorDe(this.sobrePrevias)?.mensagem,
  }));

  private readonly semAcesso = resource({
    params: () => this.contexto.paciente()?.numeroCarteira,
    loader: async ({ params }) =>
      !(await this.bloquearService.validarAcesso(params, TipoFuncionalidade.Reembolso)),
  });

  constructor() {
    aoChegar(
      () => valorDe(this.semAcesso),
      () => void this.bloquearService.openModalError(),
    );
  }

  /**
   * Members see the details of their own requests and of those for minors. What adults were treated for is
   * shown to themselves only.
   */
  protected readonly podeDetalhar = (
    reembolso: Solicitacao,
    cartoes: readonly string[],
  ): boolean => {
    const familia = [this.contexto.paciente() ?? [], this.contexto.familia()].flat();
    const pedidos = familia.filter(({ numeroCarteira }) => cartoes.includes(numeroCarteira));
    const paciente = pessoaDoReembolso([...pedidos, ...familia], reembolso);
    // If neither card nor name tells whose request it is, it may belong to anybody whose requests are listed.
    const ehOutroAdulto = (paciente ? [paciente] : pedidos).some(
      (pessoa) => !ehOMembro(pessoa, this.usuario) && ehMaiorDeIdade(pessoa.dataNascimento),
    );
    if (!ehOutroAdulto) return true;
    void avisar(
      this.modalService,
      {
        title: 'Atenção',
        description:
          'Detalhamentos de Reembolso de pacientes maiores de 18 anos só podem ser visualizados pelo paciente.',
      },
      'OK',
    );
    return false;
  };
}
