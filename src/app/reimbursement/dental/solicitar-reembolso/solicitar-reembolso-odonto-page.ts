import { Component, computed, inject, input, linkedSignal, signal, viewChild } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';

import { consulta, listaDe, valorDe } from '#core/http/consulta';
import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { AuthService } from '#core/session/auth-service';
import { dayjs, diaComFuso } from '#core/text/dayjs';
import { DiaCorrente } from '#core/text/dia-corrente';
import { digitos } from '#core/text/digitos';
import { lerEndereco } from '#core/text/ler-endereco';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { StringUtils } from '#core/text/string-utils';
import { formatarTelefone } from '#core/text/telefone';
import { emailValidator, telefoneComDddValidator } from '#core/text/validators';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputFileComponent } from '#ui/controls/custom-input-file/custom-input-file-component';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { pacienteInicial } from '#ui/display/cards/paciente/paciente';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { SaudeSeguradoraReembolsoService } from '../../insurer/saude-seguradora-reembolso-service';
import { Assistente, type Passo, REVISAO } from '../../shared/assistente/assistente';
import { AssistenteComponent } from '../../shared/assistente/assistente-component';
import { aPreencher, aoChegar, campoVazio, pedir } from '../../shared/campos';
import { pedePorSi } from '../../shared/dependente-maior/dependente-maior';
import { Documentos, comoEnviados } from '../../shared/documentos/documentos';
import { DocumentosComponent } from '../../shared/documentos/documentos-component';
import { NotasDosDocumentosComponent } from '../../shared/documentos/notas-dos-documentos-component';
import { aceito } from '../../shared/envio';
import { FalhaDasListasComponent } from '../../shared/falha-das-listas/falha-das-listas-component';
import { linhasDoPaciente, nomeDoPaciente } from '../../shared/pacientes';
import { Pagamento } from '../../shared/pagamento/pagamento';
import { PagamentoComponent } from '../../shared/pagamento/pagamento-component';
import { Prestador } from '../../shared/prestador/prestador';
import { PrestadoresSalvosComponent } from '../../shared/prestador/prestadores-salvos-component';
import { Procedimento } from '../../shared/procedimento/procedimento';
import { ProcedimentoComponent } from '../../shared/procedimento/procedimento-component';
import type { PacienteReembolso } from '../../shared/reembolso';
import { ResumoComponent, type SecaoDoResumo } from '../../shared/resumo/resumo-component';
import { OdontoReembolsoService } from '../odonto-reembolso-service';
import { pacientesDoPlano } from '../planos-odonto';

/** Accepts the URL of a web page as people copy it: with capitals, or without "https://". */
function ehEnderecoDaWeb(texto: string): boolean {
  const inteiro = /^[a-z]+:\/\//i.test(texto.trim()) ? texto : `https://${texto.trim()}`;
  const { protocol = '', hostname = '', username } = lerEndereco(inteiro) ?? {};
  return /^https?:$/.test(protocol) && /\.[a-z][a-z\d-]+$/.test(hostname) && !username;
}

/** A new reimbursement of the dental line. */
@Component({
  selector: 'app-solicitar-reembolso-odonto',
  imports: [
    AssistenteComponent,
    CustomDezevizPatientShortComponent,
    CustomInputComponent,
    CustomInputFileComponent,
    DocumentosComponent,
    FalhaDasListasComponent,
    NotasDosDocumentosComponent,
    PagamentoComponent,
    PrestadoresSalvosComponent,
    ProcedimentoComponent,
    ReactiveFormsModule,
    ResumoComponent,
  ],
  templateUrl: './solicitar-reembolso-odonto-page.html',
})
export class SolicitarReembolsoOdontoPage extends Assistente {
  private readonly diaCorrente = inject(DiaCorrente);
  private readonly saudeService = inject(SaudeSeguradoraService);
  private readonly saudeReembolsoService = inject(SaudeSeguradoraReembolsoService);
  private readonly service = inject(OdontoReembolsoService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  /** The card of the plan that was chosen on the home. */
  readonly numeroCarteira = input<string>();
  /** The patient's card, which is kept after a reload. */
  readonly carteira = input<string>();

  protected readonly raiz = '/produtos/odonto-reembolsos';
  protected override readonly evento = 'reembolso_odonto_SV';
  protected readonly ontem = computed(() => dayjs(this.diaCorrente.hoje()).subtract(1, 'day'));

  protected readonly familias = consulta(() => this.service.getFamilias());
  protected readonly variosPlanos = computed(() => listaDe(this.familias).length > 1);
  protected readonly pacientes = computed(() =>
    pacientesDoPlano(listaDe(this.familias), this.numeroCarteira()),
  );
  protected readonly paciente = linkedSignal<PacienteReembolso | undefined>(() =>
    pacienteInicial(this.pacientes(), this.usuario, this.carteira()),
  );
  protected readonly impedeProsseguir = computed(() => {
    const paciente = this.paciente();
    return paciente?.tipo === 'DEPENDENTE' && pedePorSi(paciente, this.usuario);
  });
  protected readonly nome = computed(() => nomeDoPaciente(this.paciente(), this.variosPlanos()));

  protected readonly procedimento = new Procedimento({
    tipos: consulta(() => this.service.getTiposProcedimentoReembolsoOdonto()),
  });
  protected readonly documentos = new Documentos(computed(() => this.procedimento.tipo()?.anexos));
  protected readonly prestador = new Prestador({
    comUf: true,
    conselhos: consulta(() => this.service.getConselhosReembolsoOdonto()),
    endereco: (cep) => this.saudeService.getEnderecoPorCep(cep, true),
    linkDoCep: () => this.saudeService.getLinkCorreiosBuscaLocalidadeLogradouro(true),
  });
  protected readonly favorecidos = consulta(() => this.service.getFavorecidosReembolsoOdonto());
  protected readonly pagamento = new Pagamento({
    semCpf: true,
    favorecidos: computed(() =>
      valorDe(this.favorecidos)
        ?.filter(({ numero }) => !this.ehDeOutroPlano(numero))
        .map(({ numero, nome, cpf, codigo, tipoFavorecido }) => ({
          // Somebody outside the plan has no card.
          codigo: numero || String(codigo),
          nome: StringUtils.toTitleCase(nome),
          cpf,
          tipo: tipoFavorecido,
          outro: mesmoCodigo(codigo, '0'),
        })),
    ),
    tipos: consulta(() => this.service.getTiposPagamentoReembolsoOdonto()),
    bancos: consulta(() => this.saudeReembolsoService.getBancos()),
  });

  protected readonly usarLinkNotaFiscal = signal(false);

  readonly form = new FormGroup({
    procedimento: this.procedimento.grupo,
    notaFiscal: aPreencher<ArquivoAnexado[]>(),
    linkNotaFiscal: aPreencher(({ value }) =>
      !value || ehEnderecoDaWeb(value)
        ? null
        : { customValidator: 'Informe o endereço da nota, como nfe.prefeitura.gov.br/123.' },
    ),
    documentos: this.documentos.grupo,
    prestador: this.prestador.grupo,
    pagamento: this.pagamento.grupo,
    celular: aPreencher(telefoneComDddValidator),
    telefone: campoVazio(telefoneComDddValidator),
    email: campoVazio(emailValidator),
  });

  private readonly prestadoresSalvos = viewChild.required(PrestadoresSalvosComponent);

  readonly passos = signal<Passo[]>([
    { id: 'procedimento', titulo: 'Dados do procedimento', campos: [this.f.procedimento] },
    {
      id: 'documentos',
      titulo: 'Documentos necessários',
      campos: [this.f.notaFiscal, this.f.linkNotaFiscal, this.f.documentos],
    },
    {
      id: 'prestador',
      titulo: 'Dados do prestador',
      texto: 'Essas informações estão no recibo ou nota fiscal.',
      completar: this.prestador.aoCompletar,
      campos: [this.f.prestador],
      podeSeguir: () => this.prestadoresSalvos().oferecerSalvar(),
    },
    { id: 'pagamento', titulo: 'Favorecido bancário', campos: [this.f.pagamento] },
    {
      id: 'contatos',
      titulo: 'Contatos',
      texto: 'Para falarmos com você sobre este pedido, se for preciso.',
      campos: [this.f.celular, this.f.telefone, this.f.email],
    },
    REVISAO,
  ]);

  protected readonly resumo = computed((): SecaoDoResumo[] => {
    const { linkNotaFiscal, celular, telefone, email } = acompanhar(this.form).value;
    return [
      {
        titulo: 'Dados do procedimento',
        passo: 'procedimento',
        linhas: [...linhasDoPaciente(this.paciente(), 'odonto'), ...this.procedimento.linhas()],
      },
      {
        titulo: 'Documentos necessários',
        passo: 'documentos',
        linhas: [['Nota fiscal', linkNotaFiscal]],
        documentos: [
          { nome: 'Nota fiscal', controle: this.f.notaFiscal },
          ...this.documentos.campos(),
        ],
      },
      { titulo: 'Dados do prestador', passo: 'prestador', linhas: this.prestador.linhas() },
      { titulo: 'Dados bancários', passo: 'pagamento', linhas: this.pagamento.linhas() },
      {
        titulo: 'Contatos',
        passo: 'contatos',
        linhas: [
          ['Celular', celular],
          ['Telefone', telefone],
          ['E-mail', email],
        ],
      },
    ];
  });

  constructor() {
    super();
    this.registrerScreenView('solicitar_reembolso_odonto_SV');
    this.form.patchValue({
      celular: formatarTelefone(this.usuario?.telefone),
      email: this.usuario?.email,
    });
    this.usarLink(false);
    aoChegar(
      () => this.impedeProsseguir() && this.paciente(),
      () =>
        void this.navegacaoService.avancar(
          '/produtos/saude-seguradora-autorizacoes/dependente-maior',
        ),
    );
  }

  concluir(): void {
    const numeroCarteira = this.paciente()?.codigo;
    void this.navegacaoService.voltarPara('/produtos/odonto-reembolsos/historico-reembolsos', {
      queryParams: { numeroCarteira, segmento: 'reembolso' },
    });
  }

  /**
   * Whether a payee's card is on another plan than the patient's. The payees of all plans come in one list, and
   * a person on two plans is in it with both cards.
   */
  private ehDeOutroPlano(cartao?: string): boolean {
    const noPlanoDe = (numero?: string) =>
      pacientesDoPlano(listaDe(this.familias), numero).some(({ codigo }) => codigo === cartao);
    return noPlanoDe() && !noPlanoDe(this.paciente()?.codigo);
  }

  protected usarLink(usar: boolean): void {
    this.usarLinkNotaFiscal.set(usar);
    pedir(this.f.notaFiscal, !usar);
    pedir(this.f.linkNotaFiscal, usar);
  }

  protected async enviar(): Promise<string> {
    const paciente = this.paciente();
    const { notaFiscal, linkNotaFiscal, celular, telefone, email } = this.form.value;
    const { protocoloANS } = await aceito(
      this.service.postReembolsoOdonto({
        nomeSegurado: paciente?.pessoa.nome,
        tipoSegurado: paciente?.tipo,
        codigoSegurado: paciente?.codigo,
        cpfSegurado: '',
        ...this.procedimento.corpo(),
        dataProcedimento: diaComFuso(this.procedimento.data),
        tipoAtendimento: null,
        ...this.prestador.corpo(),
        ...this.pagamento.corpo(),
        codigoTipoPagamento: this.pagamento.tipo()?.tipoContaBancaria,
        notasFiscais: comoEnviados(
          linkNotaFiscal
            ? [{ nome: 'Nota fiscal', url: linkNotaFiscal, temporario: false }]
            : notaFiscal,
        ),
        documentos: this.documentos.enviados(({ tipoAnexo }) => tipoAnexo),
        celularSegurado: digitos(celular),
        telefoneSegurado: digitos(telefone),
        emailSegurado: email ?? '',
      }),
    );
    this.pagamento.guardarConta();
    return protocoloANS;
  }
}
