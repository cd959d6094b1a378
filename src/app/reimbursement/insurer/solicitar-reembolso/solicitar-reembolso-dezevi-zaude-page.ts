import {
  Component,
  DestroyRef,
  computed,
  inject,
  input,
  resource,
  signal,
  viewChild,
} from '@angular/core';
import { FormGroup } from '@angular/forms';
import { map, switchMap } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import type { Resposta } from '#core/http/api-service';
import { consulta, consultaPor, valorDe } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { perguntar } from '#core/overlays/perguntar';
import { AuthService } from '#core/session/auth-service';
import { diaComFuso } from '#core/text/dayjs';
import { type Codigo, mesmoCodigo } from '#core/text/mesmo-codigo';
import { StringUtils } from '#core/text/string-utils';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { cartaoLembrado } from '#ui/display/cards/paciente/paciente';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { Assistente, type Passo, REVISAO } from '../../shared/assistente/assistente';
import { AssistenteComponent } from '../../shared/assistente/assistente-component';
import { avisar } from '../../shared/avisar';
import { aoChegar } from '../../shared/campos';
import { Documentos } from '../../shared/documentos/documentos';
import { DocumentosComponent } from '../../shared/documentos/documentos-component';
import { aceito } from '../../shared/envio';
import { FalhaDasListasComponent } from '../../shared/falha-das-listas/falha-das-listas-component';
import { linhasDoPaciente } from '../../shared/pacientes';
import { Pagamento, pagamentoDe } from '../../shared/pagamento/pagamento';
import { PagamentoComponent } from '../../shared/pagamento/pagamento-component';
import { Prestador, prestadorDe } from '../../shared/prestador/prestador';
import { PrestadoresSalvosComponent } from '../../shared/prestador/prestadores-salvos-component';
import { Procedimento, procedimentoDe } from '../../shared/procedimento/procedimento';
import { ProcedimentoComponent } from '../../shared/procedimento/procedimento-component';
import { RascunhoDoPedido } from '../../shared/rascunho/rascunho-do-pedido';
import type { Rascunho } from '../../shared/rascunho/rascunho-service';
import { type Reembolso, comSegurado } from '../../shared/reembolso';
import { ResumoComponent, type SecaoDoResumo } from '../../shared/resumo/resumo-component';
import { NovoReembolsoService } from '../novo-reembolso-service';
import { PacienteDaPagina, familiaDe } from '../pacientes-reembolso-service';
import { SaudeSeguradoraReembolsoService } from '../saude-seguradora-reembolso-service';
import { Comprovante } from './comprovante';
import { ComprovanteComponent } from './comprovante-component';

const PSICOLOGIA = { procedimento: 1120, especialidade: 1212 };

/** A new reimbursement of the insurer's health line, from scratch or from an earlier request or preview. */
@Component({
  selector: 'app-solicitar-reembolso-dezevi-zaude',
  imports: [
    AssistenteComponent,
    ComprovanteComponent,
    CustomDezevizPatientShortComponent,
    DocumentosComponent,
    FalhaDasListasComponent,
    PagamentoComponent,
    PrestadoresSalvosComponent,
    ProcedimentoComponent,
    ResumoComponent,
  ],
  templateUrl: './solicitar-reembolso-dezevi-zaude-page.html',
})
export class SolicitarReembolsoDezeviZaudePage extends Assistente {
  private readonly authService = inject(AuthService);
  private readonly novoReembolso = inject(NovoReembolsoService);
  private readonly rosto = this.novoReembolso.rosto;
  private readonly saudeService = inject(SaudeSeguradoraService);
  private readonly service = inject(SaudeSeguradoraReembolsoService);
  protected readonly links = inject(LinkExternoService);

  readonly defaultHref = input<string>();
  /** Only links bring this number: a request that is begun on a preview's details starts empty. */
  readonly previa = input<Codigo>();
  readonly reembolso = input<Codigo>();

  protected readonly raiz = '/produtos/saude-seguradora-reembolsos';
  protected readonly paciente = new PacienteDaPagina('SOLICITACAO_REEMBOLSO');
  private readonly carteira = computed(() => this.paciente.atual()?.codigo);

  /** The kinds of procedure, which differ between contracts. */
  protected readonly tipos = consultaPor(this.carteira, (carteira) =>
    dadosSeHouver(this.saudeService.getDadosSegurados(true)).pipe(
      map(
        (segurados) =>
          segurados?.find(({ segurado }) => mesmoCodigo(segurado.codigo, carteira))?.segurado,
      ),
      switchMap((segurado) => this.service.getTiposProcedimento(segurado?.contractNumber)),
    ),
  );
  protected readonly procedimento = new Procedimento({
    tipos: this.tipos,
    especialidades: (tipo) => this.service.getEspecialidades(tipo),
  });
  protected readonly cids = consultaPor(
    () => this.procedimento.tipo()?.exigeCid || undefined,
    () => this.service.getCids(),
  );

  protected readonly prestador = new Prestador({
    conselhos: consultaPor(this.procedimento.chaveDosConselhos, ({ tipo, cbo }) =>
      this.service.getConselhos(tipo, cbo),
    ),
    endereco: (cep) => this.saudeService.getEnderecoPorCep(cep, true),
    linkDoCep: () => this.saudeService.getLinkCorreiosBuscaLocalidadeLogradouro(true),
    cpfDoPaciente: () => this.paciente.atual()?.pessoa.cpf,
  });

  protected readonly favorecidos = consultaPor(this.carteira, (carteira) =>
    this.service.getFavorecidos(carteira),
  );
  protected readonly pagamento = new Pagamento({
    favorecidos: computed(() =>
      valorDe(this.favorecidos)?.map(({ segurado: { codigo, tipo, pessoa } }) => ({
        codigo,
        tipo,
        nome: StringUtils.toTitleCase(pessoa?.nome),
        cpf: pessoa?.cpf,
        outro: mesmoCodigo(codigo, '0'),
      })),
    ),
    tipos: consulta(() => this.service.getTiposPagamento()),
    bancos: consulta(() => this.service.getBancos()),
  });

  protected readonly comprovante = new Comprovante(this.prestador.documento);
  protected readonly documentos = new Documentos(computed(() => this.procedimento.tipo()?.anexos));

  /** The draft to go on with. Null if there is none, and `undefined` until the member has decided. */
  private readonly aRetomar = signal<Rascunho | null | undefined>(undefined);
  /**
   * The form is shown once the member has decided about the draft. Otherwise the draft would replace what they
   * have typed.
   */
  protected readonly comeco = resource({
    params: () => this.paciente.recurso.hasValue() || undefined,
    loader: () => this.comecar(),
  });
  /** The earlier request or preview to start from. It is loaded once, even if the patient changes later. */
  protected readonly anterior = consultaPor(
    () =>
      this.paciente.lista().length && !this.aRetomar()
        ? (this.previa() ?? this.reembolso())
        : undefined,
    (numero): Resposta<Reembolso> =>
      this.service[this.previa() ? 'getPreviaReembolso' : 'getReembolso'](
        numero,
        familiaDe(this.paciente.atual()),
      ),
  );

  protected readonly tabela = consulta(() => this.service.getLinkTabelaReembolso());
  protected readonly configuracao = consulta(() => this.service.getConfiguracaoSaudeReembolso());
  protected readonly podeExibirPsicologiaOnline = computed(() => {
    const especialidade = this.procedimento.especialidade();
    return especialidade
      ? mesmoCodigo(especialidade.codigo, PSICOLOGIA.especialidade)
      : mesmoCodigo(this.procedimento.tipo()?.codigo, PSICOLOGIA.procedimento);
  });
  protected readonly valorDe = valorDe;

  readonly form = new FormGroup({
    procedimento: this.procedimento.grupo,
    prestador: this.prestador.grupo,
    pagamento: this.pagamento.grupo,
    comprovante: this.comprovante.grupo,
    documentos: this.documentos.grupo,
  });

  private readonly prestadoresSalvos = viewChild.required(PrestadoresSalvosComponent);

  readonly passos = signal<Passo[]>([
    { id: 'procedimento', titulo: 'Dados do procedimento', campos: [this.f.procedimento] },
    {
      id: 'prestador',
      titulo: 'Preencha os campos abaixo',
      texto: 'Essas informações estão no recibo ou nota fiscal',
      completar: this.prestador.aoCompletar,
      campos: [this.f.prestador, this.f.pagamento],
      podeSeguir: () => this.prestadoresSalvos().oferecerSalvar(),
    },
    {
      id: 'documentos',
      titulo: 'Anexe seus documentos',
      texto: 'Os documentos são necessários para análise',
      campos: [this.f.comprovante, this.f.documentos],
    },
    REVISAO,
  ]);

  protected readonly resumo = computed((): SecaoDoResumo[] => {
    acompanhar(this.form);
    const recibo = {
      nome: this.comprovante.regra()?.nome ?? '',
      controle: this.comprovante.campos.notaFiscal,
    };
    return [
      {
        titulo: 'Dados do procedimento',
        passo: 'procedimento',
        linhas: [...linhasDoPaciente(this.paciente.atual()), ...this.procedimento.linhas()],
      },
      {
        titulo: 'Documentos necessários',
        passo: 'documentos',
        linhas: this.comprovante.linhas(),
        documentos: [recibo, ...this.documentos.campos()],
      },
      { titulo: 'Dados do prestador', passo: 'prestador', linhas: this.prestador.linhas() },
      { titulo: 'Dados bancários', passo: 'prestador', linhas: this.pagamento.linhas() },
    ];
  });

  protected override readonly comRascunho = true;
  private readonly rascunho = new RascunhoDoPedido(this.form, () => {
    const { prestador } = acompanhar(this.form).getRawValue();
    const carteira = this.carteira();
    if (!this.procedimento.tipo() || !carteira) return undefined;
    return {
      carteira,
      procedimento: this.procedimento.dados(),
      membrosEquipe: [],
      prestador,
      pagamento: this.pagamento.dados(),
    };
  });

  constructor() {
    super();
    this.registrerScreenView('solicitar_reembolso_saude_SV');
    aoChegar(
      () => this.aRetomar() === null && valorDe(this.anterior),
      (anterior) => this.preencherDe(comSegurado(anterior)),
    );
    aoChegar(
      () => this.paciente.lista().length > 0 && this.aRetomar(),
      (rascunho) => this.preencher(rascunho),
    );
    aoChegar(this.pagamento.cpfInutilizavel, () => void this.showModalValidacao());
    inject(DestroyRef).onDestroy(() => {
      // Delete the draft of a request that the member has given up: only an interrupted one is offered again.
      this.rascunho.desistir();
      this.novoReembolso.gastarRosto(this.rosto);
    });
  }

  concluir(): void {
    void this.navegacaoService.voltarPara('/produtos/saude-seguradora-reembolsos/historico');
  }

  protected override voltar(): unknown {
    return this.navegacaoService.voltar(this.defaultHref() || this.raiz);
  }

  protected override podeSair(): boolean {
    return this.podeFecharPagina || (this.form.pristine && !this.rascunho.retomado());
  }

  protected async enviar(): Promise<string | undefined> {
    const paciente = this.paciente.atual();
    const usuario = this.authService.currentUserValue?.usuario;
    const biometria = this.rosto ?? {};
    const evento = await this.authService.obterInformacaoDispositivo('Solicitar reembolso');
    const { conta } = this.pagamento;
    const pedido = () =>
      aceito(
        this.service.postReembolso({
          nomeSegurado: paciente?.pessoa.nome,
          tipoSegurado: paciente?.tipo,
          codigoSegurado: paciente?.codigo,
          cpfSegurado: paciente?.pessoa.cpf,
          emailSegurado: usuario?.email,
          telefoneSegurado: usuario?.telefone,
          ...this.procedimento.corpo(),
          dataProcedimento: diaComFuso(this.procedimento.data),
          cid: this.procedimento.campos.cid.value?.codigo ?? null,
          sessoes: this.procedimento.corpoDasSessoes(),
          tipoAtendimento: this.procedimento.campos.tipoAtendimento.value,
          ...this.prestador.corpo(),
          ...this.pagamento.corpo(),
          ...(conta && { digitoAgenciaBanco: conta.digitoAgencia }),
          ...this.comprovante.corpo(),
          documentos: this.documentos.enviados(({ tipo }) => tipo),
          realizouBiometriaFacial: biometria.id ?? null,
          registroBiometriaFacial: biometria.photo || null,
          resultadoBiometriaFacial: biometria.similarity || null,
          similaridadeBiometriaFacial: biometria.similarity || null,
          dataCadastroBiometriaFacial: null,
          numIdBeneficiario: evento.dispositivo_uuid ?? null,
          evento,
        }),
      );
    const { protocolo } = await this.rascunho.enviar(pedido);
    this.pagamento.guardarConta();
    return protocolo?.ans;
  }

  protected override aoEnviar(): void {
    this.novoReembolso.gastarRosto(this.rosto);
  }

  protected onClickDocumentosInfo(): void {
    void avisar(this.modalService, {
      title: 'Saiba mais',
      description:
        'A Vozodiz Vestra está autorizada a solicitar aos prestadores de serviço bem como aos segurados todas as informações ou ' +
        'documentações necessárias para qualquer assunto que se relacione aos documentos apresentados de acordo com as condições gerais ' +
        'do contrato e leis vigentes. A não autenticidade dos documentos apresentados ou a omissão de qualquer informação em não ' +
        'conformidade pode constituir fraude contra o seguro.',
    });
  }

  private async comecar(): Promise<void> {
    const paciente = this.paciente.atual();
    this.aRetomar.set((await this.rascunho.oferecer(paciente ? [paciente.codigo] : [])) ?? null);
    this.rascunho.acompanhar();
  }

  /**
   * If the member can't choose the patient of the earlier request any more, nothing is filled in: it would be
   * for somebody else.
   */
  private preencherDe(anterior: Reembolso): void {
    const carteira = cartaoLembrado(this.paciente.lista(), anterior.segurado);
    if (!carteira) return;
    this.preencher({
      carteira,
      procedimento: procedimentoDe(anterior),
      ...(!this.previa() && {
        prestador: prestadorDe(anterior),
        pagamento: pagamentoDe(anterior),
      }),
    });
  }

  private preencher({ carteira, procedimento, prestador, pagamento }: Partial<Rascunho>): void {
    const paciente = this.paciente.lista().find(({ codigo }) => codigo === carteira);
    if (paciente) this.paciente.trocar(paciente);
    if (procedimento) this.procedimento.preencher(procedimento);
    if (prestador) this.prestador.preencher(prestador);
    if (pagamento) this.pagamento.preencher(pagamento);
  }

  private async showModalValidacao(): Promise<void> {
    const aviso = {
      title: 'CPF inválido',
      description:
        'O CPF do favorecido bancário está inválido. Para prosseguir, atualize os dados cadastrais.',
      nao: 'Voltar e revisar',
      sim: 'Corrigir Dados',
    };
    if (!(await perguntar(this.modalService, aviso))) return;
    // Let the member leave without a question: this page stays open below, with what was typed.
    this.podeFecharPagina = true;
    await this.navegacaoService.avancar('/produtos/seguradora-dados-cadastrais');
    this.podeFecharPagina = false;
  }
}
