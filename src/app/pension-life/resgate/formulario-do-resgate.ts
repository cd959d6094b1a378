/*
 * Holds the answers of a withdrawal request, enforces the rules between them and converts them
 * into the parts of the request. Each topic has its own group, and a chain of subscriptions runs
 * from residence to country to NIF. preencherResponsavel and pedirDocumentos bring in what the
 * back end knows or wants; participante, responsavel, contaPagamento and arquivos build the
 * output. The chosen saved account is a signal outside the form group, and it takes precedence
 * over the typed account and the guardian option.
 */
import { signal } from '@angular/core';
import {
  type AbstractControl,
  FormControl,
  FormGroup,
  FormRecord,
  type ValidatorFn,
  Validators,
} from '@angular/forms';

import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { comMensagem } from '#core/text/com-mensagem';
import { digitosCpf, formatarCpf } from '#core/text/cpf';
import { formatarDia, idade, lerDia } from '#core/text/dia';
import { StringUtils } from '#core/text/string-utils';
import { cpfValidator, dataNascimentoValidator } from '#core/text/validators';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import type { Pais } from '../../lines/health/saude-seguradora';
import type {
  BancoDoResgate,
  ContaDeResgate,
  DocumentoDoResgate,
  ParametrosResgate,
  PedidoDeResgate,
} from '../../lines/pension/resgate';
import { EstadoCivil } from './estado-civil';
import { Genero } from './genero';
import { GrauParentesco } from './grau-parentesco';

type CampoDeArquivos = FormControl<ArquivoAnexado[] | null>;
export type PaisFiscal = Pick<Pais, 'iso3' | 'pais'>;

export const PAIS_BRASIL: PaisFiscal = { iso3: 'BRA', pais: 'Brasil' };
const { required } = Validators;

/**
 * Null means not answered yet. The required validator rejects null but accepts false, so "no" is a
 * complete answer.
 */
const resposta = () => new FormControl<boolean | null>(null, required);
/**
 * With nonNullable, a reset goes back to an empty string instead of null.
 */
const texto = (...regras: ValidatorFn[]) =>
  new FormControl('', { nonNullable: true, validators: [required, ...regras] });

/** The fields of a withdrawal request, and the rules between them. */
export class FormularioDoResgate {
  readonly risco = new FormGroup({ coberturaRisco: resposta() });
  readonly doenca = new FormGroup({ isencaoDoenca: resposta() });
  /**
   * Starts as a resident of Brazil: the disabled country takes no part in validation, yet
   * getRawValue still returns it.
   */
  readonly residencia = new FormGroup({
    residenciaEstrangeira: resposta(),
    pais: new FormControl<PaisFiscal | null>({ value: PAIS_BRASIL, disabled: true }, required),
    nif: new FormControl('', { nonNullable: true }),
  });
  readonly dadosBancarios = new FormGroup({
    /** Whether the money goes to the legal guardian's account. Only minors can choose that. */
    doResponsavel: new FormControl(false, { nonNullable: true }),
    banco: new FormControl<BancoDoResgate | null>(null, required),
    tipoConta: texto(),
    agencia: texto(),
    conta: texto(),
    digito: texto(),
  });
  readonly responsavelLegal = new FormGroup({
    titular: texto(),
    cpf: texto(cpfValidator),
    parentesco: texto(),
    dataNascimento: texto(dataNascimentoValidator, ({ value }: AbstractControl<string>) => {
      // A date that can't be read gives no age error, which leaves it to the other validator. An
      // age of 17 gives menorIdade, 18 passes.
      const nascimento = lerDia(value);
      return nascimento && idade(nascimento) < 18 ? { menorIdade: true } : null;
    }),
    sexo: texto(),
    estadoCivil: texto(),
  });
  /** The files for each document that the back end asks for. */
  readonly documentos = new FormRecord<CampoDeArquivos>({});
  /**
   * Kept next to the form record because arquivos() needs each document's type and the order of
   * the list, which the record's keys don't offer directly.
   */
  private pedidos: (DocumentoDoResgate & { control: CampoDeArquivos })[] = [];
  /**
   * Contains the same group instances as the fields above, so a change through either is visible
   * in both.
   */
  readonly form = new FormGroup({
    risco: this.risco,
    doenca: this.doenca,
    residencia: this.residencia,
    dadosBancarios: this.dadosBancarios,
    responsavelLegal: this.responsavelLegal,
    documentos: this.documentos,
  });

  /** The saved account that gets the money. Undefined if the member types another account. */
  readonly contaSelecionada = signal<ContaDeResgate | undefined>(undefined);

  constructor() {
    const { residenciaEstrangeira, pais, nif } = this.residencia.controls;
    // "Yes" empties and enables the country; any other answer puts Brazil back and locks it. The
    // reset emits a change of its own, which sets off the subscription below.
    residenciaEstrangeira.valueChanges.subscribe((estrangeira) =>
      pais.reset({ value: estrangeira ? null : PAIS_BRASIL, disabled: !estrangeira }),
    );
    // Any change of country swaps the rule and clears the NIF, so a number typed for one country
    // can't stay for another. setValidators alone doesn't recheck the field; the reset after it
    // does.
    pais.valueChanges.subscribe(() => {
      const formato = this.dosEstadosUnidos()
        ? comMensagem(Validators.pattern(/^\d{9}$/), 'Informe os 9 dígitos')
        : Validators.pattern(/^[a-z\d]{1,25}$/i);
      nif.setValidators(residenciaEstrangeira.value ? [required, formato] : []);
      nif.reset();
    });
  }

  dosEstadosUnidos(): boolean {
    return acompanhar(this.residencia.controls.pais).value?.iso3 === 'USA';
  }

  /**
   * A saved account overrides the guardian option, even if that control is still true.
   */
  paraOResponsavel(): boolean {
    return !this.contaSelecionada() && this.dadosBancarios.controls.doResponsavel.value;
  }

  /** Data of the guardian that the insurer already has can't be changed here. */
  preencherResponsavel(responsavel: ParametrosResgate['responsavelLegal']): void {
    // A missing or unknown key gives undefined, and the loop below then leaves that field open.
    const rotulo = (lista: Partial<Record<string, string>>, chave = '') => lista[chave];
    const conhecidos = {
      titular: StringUtils.toTitleCase(responsavel?.nome),
      cpf: formatarCpf(responsavel?.cpf),
      parentesco: rotulo(GrauParentesco, responsavel?.parentescoEnum),
      dataNascimento: formatarDia(responsavel?.dataNascimento),
      sexo: rotulo(Genero, responsavel?.sexoEnum),
      estadoCivil: rotulo(EstadoCivil, responsavel?.estadoCivilEnum),
    };
    // Only values that are known get locked. The names must equal those of the controls, because
    // the optional call skips a mismatch silently. Locked fields drop out of value, which is why
    // responsavel() reads getRawValue.
    for (const [nome, value] of Object.entries(conhecidos)) {
      if (value) this.responsavelLegal.get(nome)?.reset({ value, disabled: true });
    }
  }

  /** Documents that are still needed keep their files. */
  pedirDocumentos(itens: readonly DocumentoDoResgate[]) {
    // This snapshot must be taken before the controls are removed, or the attached files would be
    // lost.
    const anexados: Partial<Record<string, ArquivoAnexado[] | null>> =
      this.documentos.getRawValue();
    for (const chave of Object.keys(anexados)) this.documentos.removeControl(chave);
    this.pedidos = itens.map((item) => {
      // For group G and type RG without a name, the keys are "G,RG," and then "G,RG,+". Equal
      // documents are thus told apart by their order, so the first one gets the first one's files
      // back.
      let chave = [item.grupoDocumentoEnum, item.tipoDocumentoEnum, item.nome].join();
      // Two documents can have the same type and name, such as front and back.
      while (chave in this.documentos.controls) chave += '+';
      // The required validator also rejects an empty array, so removing the last file makes a
      // mandatory document incomplete again.
      const control = new FormControl(
        anexados[chave] ?? null,
        item.obrigatoriedadeEnum === 'OBRIGATORIO' ? required : null,
      );
      this.documentos.addControl(chave, control);
      return { ...item, control };
    });
    return this.pedidos;
  }

  /**
   * The illness answer is null if the question wasn't offered, even if the control holds one.
   * Outside the USA the NIF is filled up to 25 characters: "AB12" gets 21 zeros in front, and an
   * empty one becomes 25 zeros. A country that is still null is sent as Brazil.
   */
  participante({ permiteDoencaGrave }: ParametrosResgate): PedidoDeResgate['participante'] {
    const { residenciaEstrangeira, pais, nif } = this.residencia.getRawValue();
    return {
      doencaGrave: permiteDoencaGrave ? this.doenca.getRawValue().isencaoDoenca : null,
      residenciaFiscalEstrangeira: residenciaEstrangeira,
      paisResidenciaFiscal: (pais ?? PAIS_BRASIL).iso3,
      nif: this.dosEstadosUnidos() ? nif : nif.padStart(25, '0'),
    };
  }

  responsavel(): PedidoDeResgate['responsavelLegal'] {
    if (!this.paraOResponsavel()) return null;
    const dados = this.responsavelLegal.getRawValue();
    // Turns a label back into its key, such as "Viúvo" into VIUVO; a label that isn't in the list
    // gives null.
    const chave = (lista: Record<string, string>, rotulo: string) =>
      Object.keys(lista).find((nome) => lista[nome] === rotulo) ?? null;
    return {
      cpf: digitosCpf(dados.cpf),
      nome: dados.titular,
      dataNascimento: lerDia(dados.dataNascimento),
      parentesco: chave(GrauParentesco, dados.parentesco),
      sexo: chave(Genero, dados.sexo),
      estadoCivil: chave(EstadoCivil, dados.estadoCivil),
    };
  }

  /** Returns either the saved account or the typed one, never fields of both. */
  contaPagamento(): PedidoDeResgate['contaPagamento'] {
    const titularidade = this.paraOResponsavel() ? 'RESPONSAVEL_LEGAL' : 'PARTICIPANTE';
    const salva = this.contaSelecionada();
    // Renames tipoContaEnum to tipoConta and keeps the other saved fields. The holder is the
    // participant in this branch, since paraOResponsavel() is false once an account is chosen.
    if (salva) {
      const { tipoContaEnum, ...conta } = salva;
      return { ...conta, tipoConta: tipoContaEnum, titularidade };
    }
    const { banco, agencia, conta, digito, tipoConta } = this.dadosBancarios.getRawValue();
    return {
      banco: banco?.numeroBanco ?? '',
      agencia,
      conta,
      contaDV: digito,
      tipoConta,
      verificada: false,
      contaProposta: false,
      titularidade,
    };
  }

  /**
   * Yields one entry per file, in the order of the documents, and none for a document without
   * files. The type comes from the data URL: "data:image/png;base64,AA" gives image/png, and a
   * file without such a prefix counts as a PDF.
   */
  arquivos(): PedidoDeResgate['arquivos'] {
    return this.pedidos.flatMap(({ tipoDocumentoEnum: tipoDocumento, control }) =>
      (control.value ?? []).map(({ url, nome, base64 = '' }) => ({
        urlPreAssinada: url,
        mimeType: /^data:([^;]+)/.exec(base64)?.[1] ?? 'application/pdf',
        nomeOriginal: nome,
        tipoDocumento,
      })),
    );
  }
}
