/*
 * Gathers the parts of one reimbursement request in a single form and turns their state into two
 * shapes: a draft, and the body that is sent. The procedure steers much of the rest: its type
 * decides whether there is a medical team and which attachments are asked for, and its key drives
 * the lookup of the councils. `preencher` goes the opposite way from `rascunho` and writes a draft
 * back into the parts, while `corpo` reads whatever they hold when it is called. The fields call
 * `inject`, so an instance must be created in an injection context.
 */
import { computed, inject, signal } from '@angular/core';
import { FormGroup } from '@angular/forms';

import { consulta, consultaPor } from '#core/http/consulta';
import { PessoaDoPedido } from '#core/member/pessoa-do-pedido';
import { AuthService } from '#core/session/auth-service';
import { diaComFuso } from '#core/text/dayjs';
import { StringUtils } from '#core/text/string-utils';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { aPreencher } from '../../shared/campos';
import { Documentos } from '../../shared/documentos/documentos';
import { type Favorecido, Pagamento } from '../../shared/pagamento/pagamento';
import { Prestador } from '../../shared/prestador/prestador';
import { Procedimento } from '../../shared/procedimento/procedimento';
import type { Rascunho } from '../../shared/rascunho/rascunho-service';
import type { MembroDaEquipe } from '../../shared/reembolso';
import { ContextoDaCooperativa } from '../contexto-da-cooperativa';
import { ReembolsoService } from '../reembolso-service';

/**
 * The payee outside the family. `favorecidos` adds it at the end of the list, except when the list
 * is narrowed to the holders.
 */
const OUTROS: Favorecido = { codigo: '0', nome: 'Outros', tipo: 'Outros', outro: true };

/** All data of a request to the cooperative. It gives them as a draft, or as the body of the call. */
export class PedidoDaCooperativa {
  private readonly service = inject(ReembolsoService);
  /**
   * Read once, when the object is created. `corpo` takes the e-mail and the telephone from here,
   * not from the patient.
   */
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  /**
   * The order of these fields matters, because initialisers run from top to bottom: `contexto`
   * takes `para`, and the prestador reads a key of `procedimento` at once.
   */
  readonly para = new PessoaDoPedido();
  readonly contexto = new ContextoDaCooperativa(this.para);
  readonly procedimento = new Procedimento({
    semLimites: true,
    sessoesSubstituemData: true,
    tipos: consulta(() => this.service.getTiposProcedimento()),
    especialidades: (tipo) => this.service.getEspecialidades(tipo),
  });
  /**
   * Kept outside the form. The members stay here when the type changes to one without a team, and
   * `rascunho` then leaves them out.
   */
  readonly membrosEquipe = signal<MembroDaEquipe[]>([]);
  readonly temEquipe = computed(() => !!this.procedimento.tipo()?.exigeEquipeMedica);
  readonly documentos = new Documentos(computed(() => this.procedimento.tipo()?.anexos));
  readonly prestador = new Prestador({
    conselhos: consultaPor(this.procedimento.chaveDosConselhos, ({ tipo, cbo }) =>
      this.service.getConselhos(tipo, cbo),
    ),
    endereco: (cep) => this.service.getEnderecoPorCep(cep),
  });
  readonly pagamento = new Pagamento({
    favorecidos: computed(() => this.favorecidos()),
    tipos: consulta(() => this.service.getTiposPagamento()),
    bancos: consulta(() => this.service.getBancos()),
  });

  readonly form = new FormGroup({
    procedimento: this.procedimento.grupo,
    documentos: this.documentos.grupo,
    numeroFDA: aPreencher(),
    prestador: this.prestador.grupo,
    pagamento: this.pagamento.grupo,
  });

  readonly rascunho = computed((): Rascunho => {
    // `getRawValue` includes disabled controls, which `value` would drop from the draft.
    const { prestador } = acompanhar(this.form).getRawValue();
    return {
      carteira: this.contexto.paciente()?.numeroCarteira ?? '',
      procedimento: this.procedimento.dados(),
      membrosEquipe: this.temEquipe() ? this.membrosEquipe() : [],
      prestador,
      pagamento: this.pagamento.dados(),
    };
  });

  /**
   * Documents and `numeroFDA` aren't part of a draft, so they keep what they had.
   */
  preencher({ carteira, procedimento, membrosEquipe, prestador, pagamento }: Rascunho): void {
    this.contexto.escolher(carteira);
    this.procedimento.preencher(procedimento);
    this.membrosEquipe.set(membrosEquipe);
    this.prestador.preencher(prestador);
    this.pagamento.preencher(pagamento);
  }

  /**
   * Later keys win over earlier ones, so the fields written after a spread replace those of the
   * same name in it. The team comes from the draft, which makes it empty when the type asks for
   * none. Without a `conta`, its spread adds nothing and the values of `pagamento.corpo()` stand.
   * A document without a category is sent under '0'.
   */
  corpo(termoAceite: boolean) {
    const paciente = this.contexto.paciente();
    const { conta } = this.pagamento;
    return {
      nomeSegurado: paciente?.nome,
      tipoSegurado: paciente?.tipo,
      codigoSegurado: paciente?.numeroCarteira,
      cpfSegurado: paciente?.cpf,
      emailSegurado: this.usuario?.email,
      telefoneSegurado: this.usuario?.telefone,
      ...this.procedimento.corpo(),
      indTipoReembolso: this.procedimento.tipo()?.indTipoReembolso,
      valorProcedimento: this.procedimento.campos.valorProcedimento.value,
      dataProcedimento: diaComFuso(this.procedimento.data),
      sessoes: this.procedimento.corpoDasSessoes(),
      membrosEquipe: this.rascunho().membrosEquipe,
      ...this.prestador.corpo(),
      ...this.pagamento.corpo(),
      tipoFavorecido: paciente?.ehTitular ? 'TITULAR' : 'DEPENDENTE',
      ...(conta && {
        digitoAgencia: conta.digitoAgencia ?? '',
        tipoAtendimento: conta.tipoContaBancaria,
      }),
      documentos: this.documentos.enviados(({ categoriaAnexo }) => String(categoriaAnexo ?? 0)),
      termoAceite,
      numProtocoloFDA: this.form.value.numeroFDA ?? '',
      banco: {},
    };
  }

  /**
   * Gives `undefined`, not an empty list, as long as there is no family. With a holder and two
   * dependants, the filter switched on gives one payee; switched off, it gives three and OUTROS.
   */
  private favorecidos(): Favorecido[] | undefined {
    const familia = this.contexto.familia();
    if (!familia.length) return undefined;
    // If the filter is on but no holder is found, the list is empty and the whole family is
    // offered after all.
    const titulares = this.contexto.configuracao().habilitarFiltroFavorecidoTitularPatrocinador
      ? familia.filter(({ ehTitular }) => ehTitular)
      : [];
    const doPlano = (titulares.length ? titulares : familia).map(
      ({ codigo, numeroCarteira, nome, cpf }) => ({
        codigo: codigo ?? numeroCarteira,
        nome: StringUtils.toTitleCase(nome),
        cpf,
      }),
    );
    return titulares.length ? doPlano : [...doPlano, OUTROS];
  }
}
