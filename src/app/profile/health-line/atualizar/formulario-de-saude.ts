import { FormControl, FormGroup, Validators } from '@angular/forms';

import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { AccentFold } from '#core/text/accent-fold';
import { formatarCep } from '#core/text/cep';
import { cpfCompleto, formatarCpf } from '#core/text/cpf';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { type Dia, lerDia } from '#core/text/dia';
import { digitos } from '#core/text/digitos';
import { StringUtils } from '#core/text/string-utils';
import { DDI_BRASIL } from '#core/text/telefone';
import { textoDe } from '#core/text/texto';
import { cpfValidator } from '#core/text/validators';
import type {
  AtualizacaoDadosCadastraisDezeviZaude,
  DadosCadastraisDezeviZaude,
  EstadoCivilCadastral,
} from '../../../lines/health/dados-cadastrais-saude';
import {
  campo,
  exigirDoQueMudar,
  obrigatorio,
  regraDeCns,
  regraDeEmail,
  regraDeNome,
  regraDeTelefone,
} from '../../shared/regras';
import { corpoDoRegistro, enderecoDoRegistro, instanciarDocumentos } from '../corpo-da-atualizacao';
import { formularioDeEndereco } from '../formulario-de-endereco';

export type FormularioDeSaude = ReturnType<typeof formularioDeSaude>;

export function formularioDeSaude() {
  return new FormGroup({
    nome: campo(),
    cpf: campo(),
    dataNascimento: new FormControl<Dayjs | null>(null),
    sexo: campo(),
    estadoCivil: new FormControl<EstadoCivilCadastral | null>(null),
    nomeMae: campo(),
    cns: campo(),
    /** Only enabled while the changes need an identity document. */
    documentos: new FormControl<ArquivoAnexado[] | null>(
      { value: null, disabled: true },
      Validators.required,
    ),
    ddiCelular: obrigatorio(DDI_BRASIL),
    // Required, like the e-mail: without them the insurer can't reach the person.
    numeroCelular: obrigatorio(),
    ddiResidencial: obrigatorio(DDI_BRASIL),
    numeroResidencial: campo(),
    email: obrigatorio(),
    endereco: formularioDeEndereco(),
  });
}

export function preencherSaude(
  form: FormularioDeSaude,
  registro: DadosCadastraisDezeviZaude,
): void {
  const { endereco, ...f } = form.controls;
  const registrado = valoresDoRegistro(registro);
  form.reset(registrado);

  const { required } = Validators;
  exigirDoQueMudar([f.nome], required, regraDeNome);
  exigirDoQueMudar([f.cpf], required, cpfValidator);
  exigirDoQueMudar([f.dataNascimento], required);
  exigirDoQueMudar([f.sexo], required);
  exigirDoQueMudar([f.estadoCivil], required);
  exigirDoQueMudar([f.nomeMae], required, regraDeNome);
  exigirDoQueMudar([f.cns], ...(registrado.cns ? [required] : []), regraDeCns);
  exigirDoQueMudar([f.numeroCelular, f.ddiCelular], regraDeTelefone('ddiCelular'));
  exigirDoQueMudar([f.numeroResidencial, f.ddiResidencial], regraDeTelefone('ddiResidencial'));
  exigirDoQueMudar([f.email], regraDeEmail);
  if (registro.tipo) endereco.enable();
  else endereco.disable();
}

/** The values that the form shows for a record before the member changes anything. */
function valoresDoRegistro(registro: DadosCadastraisDezeviZaude) {
  const atual = corpoDoRegistro(registro);
  const nascimento = nascimentoDe(registro);
  const { cep, estado, cidade, bairro, logradouro, numero, complemento } =
    enderecoDoRegistro(registro);
  return {
    nome: StringUtils.toTitleCase(atual.nome),
    cpf: formatarCpf(atual.cpf),
    dataNascimento: nascimento ? dayjs(nascimento) : null,
    sexo: atual.sexo?.toUpperCase() ?? '',
    estadoCivil: registro.estadoCivil ?? null,
    nomeMae: StringUtils.toTitleCase(atual.nomeMae),
    cns: atual.cns ?? '',
    ddiCelular: `+${atual.ddiCelular || '55'}`,
    numeroCelular: atual.numeroCelular ?? '',
    ddiResidencial: `+${atual.ddiResidencial || '55'}`,
    numeroResidencial: atual.numeroResidencial ?? '',
    email: atual.email ?? '',
    endereco: {
      cep: formatarCep(cep),
      estado: estado ?? '',
      cidade: cidade ?? '',
      bairro: bairro ?? '',
      logradouro: logradouro ?? '',
      numero: numero ?? '',
      complemento: complemento ?? '',
    },
  };
}

/** Whether name, CPF, birth date or sex were changed. Such a change needs an identity document. */
export function mudouIdentidade(
  form: FormularioDeSaude,
  registro: DadosCadastraisDezeviZaude,
): boolean {
  const { nome, cpf, dataNascimento, sexo } = form.getRawValue();
  return [
    [nome.trim(), textoDe(registro.nome).trim()],
    [digitos(cpf), cpfCompleto(registro.cpf)],
    [dataNascimento?.format('YYYY-MM-DD'), nascimentoDe(registro)],
    [sexo, registro.sexo],
  ].some(([novo, antigo]) => !!novo && novo.toUpperCase() !== antigo?.toUpperCase());
}

/**
 * Only fields that the member has changed are taken from the form. The others come from `registro`, which was
 * read again after `mostrado` had been shown.
 */
export function corpoDeSaude(
  form: FormularioDeSaude,
  mostrado: DadosCadastraisDezeviZaude,
  registro = mostrado,
): AtualizacaoDadosCadastraisDezeviZaude {
  const valores = form.getRawValue();
  const antes = valoresDoRegistro(mostrado);
  const mudou = (...nomes: Exclude<keyof typeof antes, 'endereco'>[]) =>
    nomes.some((nome) => JSON.stringify(valores[nome]) !== JSON.stringify(antes[nome]));
  const { endereco } = valores;
  const mudouDeEndereco = (Object.keys(endereco) as (keyof typeof endereco)[]).some(
    (nome) => endereco[nome] !== antes.endereco[nome],
  );
  const residencial = digitos(valores.numeroResidencial) || undefined;
  return {
    ...corpoDoRegistro(registro),
    ...(mudou('nome') && { nome: valores.nome.trim() }),
    ...(mudou('cpf') && { cpf: digitos(valores.cpf) }),
    ...(mudou('dataNascimento') && {
      dataNascimento: valores.dataNascimento?.format('YYYY-MM-DD') ?? registro.dataNascimento,
    }),
    ...(mudou('sexo') && { sexo: valores.sexo }),
    ...(mudou('nomeMae') && { nomeMae: valores.nomeMae.trim() }),
    ...(mudou('cns') && { cns: valores.cns || null }),
    ...(mudou('email') && { email: valores.email }),
    ...(mudou('estadoCivil') && {
      codigoEstadoCivil: valores.estadoCivil?.codigo,
      descricaoEstadoCivil: valores.estadoCivil?.descricao,
    }),
    ...(mudou('ddiCelular', 'numeroCelular') && {
      ddiCelular: digitos(valores.ddiCelular),
      numeroCelular: digitos(valores.numeroCelular),
    }),
    ...(mudou('ddiResidencial', 'numeroResidencial') && {
      ddiResidencial: residencial && digitos(valores.ddiResidencial),
      numeroResidencial: residencial,
    }),
    documentos: instanciarDocumentos(form.value.documentos),
    ...(registro.tipo && {
      ...enderecoDoRegistro(registro),
      ...(mudouDeEndereco && {
        ...endereco,
        ...codigosDoEndereco(endereco, enderecoDoRegistro(registro)),
        cep: digitos(endereco.cep),
      }),
    }),
  };
}

type Lugar = Partial<Record<'estado' | 'cidade' | 'bairro', string | null>>;

/** The record's codes belong to its own city and district: leave them out if the member has changed these. */
function codigosDoEndereco(novo: Lugar, registrado: ReturnType<typeof enderecoDoRegistro>) {
  const igual = (nome: keyof Lugar) => semAcento(novo[nome]) === semAcento(registrado[nome]);
  const mesmaCidade = igual('estado') && igual('cidade');
  return {
    codigoCidade: mesmaCidade ? registrado.codigoCidade : null,
    codigoBairro: mesmaCidade && igual('bairro') ? registrado.codigoBairro : null,
  };
}

function semAcento(nome: string | null | undefined): string {
  return new AccentFold()
    .accent_fold(nome ?? '')
    .trim()
    .toLowerCase();
}

/** Reads only the date, without the time and time zone that may follow it. */
function nascimentoDe({ dataNascimento }: DadosCadastraisDezeviZaude): Dia | null {
  return lerDia(dataNascimento?.slice(0, 10));
}
