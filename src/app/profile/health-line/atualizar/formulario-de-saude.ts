import { FormControl, FormGroup, Validators } from '@angular/forms';

import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { AccentFold } from '#core/text/accent-fold';
import { formatarCep } from '#core/text/cep';
import { formatarCpf } from '#core/text/cpf';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { type Dia, lerDia } from '#core/text/dia';
import { digitos } from '#core/text/digitos';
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
  obrigatorio,
  regraDeCns,
  regraDeEmail,
  regraDeNome,
  regraDeTelefone,
} from '../../shared/regras';
import { cpfCompleto, emTitulo } from '../../shared/textos';
import { corpoDoRegistro, enderecoDoRegistro, instanciarDocumentos } from '../corpo-da-atualizacao';
import { formularioDeEndereco } from '../formulario-de-endereco';

export type FormularioDeSaude = ReturnType<typeof formularioDeSaude>;

export function formularioDeSaude() {
  return new FormGroup({
    nome: obrigatorio('', regraDeNome),
    cpf: obrigatorio('', cpfValidator),
    dataNascimento: new FormControl<Dayjs | null>(null, Validators.required),
    sexo: obrigatorio(),
    estadoCivil: new FormControl<EstadoCivilCadastral | null>(null, Validators.required),
    nomeMae: obrigatorio('', regraDeNome),
    cns: campo('', regraDeCns),
    /** Enabled only while it is needed. */
    documentos: new FormControl<ArquivoAnexado[] | null>(
      { value: null, disabled: true },
      Validators.required,
    ),
    ddiCelular: obrigatorio(DDI_BRASIL),
    numeroCelular: obrigatorio('', regraDeTelefone('ddiCelular')),
    ddiResidencial: obrigatorio(DDI_BRASIL),
    numeroResidencial: campo('', regraDeTelefone('ddiResidencial')),
    email: obrigatorio('', regraDeEmail),
    endereco: formularioDeEndereco(),
  });
}

export function preencherSaude(
  form: FormularioDeSaude,
  registro: DadosCadastraisDezeviZaude,
): void {
  const atual = corpoDoRegistro(registro);
  const nascimento = nascimentoDe(registro);
  const { cns, endereco } = form.controls;
  cns.setValidators(atual.cns ? [Validators.required, regraDeCns] : regraDeCns);
  form.reset({
    nome: emTitulo(atual.nome),
    cpf: formatarCpf(atual.cpf),
    dataNascimento: nascimento ? dayjs(nascimento) : null,
    sexo: atual.sexo?.toUpperCase(),
    estadoCivil: registro.estadoCivil ?? null,
    nomeMae: emTitulo(atual.nomeMae),
    cns: atual.cns ?? '',
    ddiCelular: `+${atual.ddiCelular || '55'}`,
    numeroCelular: atual.numeroCelular ?? '',
    ddiResidencial: `+${atual.ddiResidencial || '55'}`,
    numeroResidencial: atual.numeroResidencial ?? '',
    email: atual.email ?? '',
  });
  const {
    cep,
    estado = '',
    cidade = '',
    bairro = '',
    logradouro = '',
    numero = '',
    complemento,
  } = enderecoDoRegistro(registro);
  endereco.enable();
  endereco.setValue({
    cep: formatarCep(cep),
    estado,
    cidade,
    bairro,
    logradouro,
    numero: numero ?? '',
    complemento: complemento ?? '',
  });
  if (endereco.invalid) endereco.reset();
  if (!registro.tipo) endereco.disable();
}

/** Whether name, CPF, birth date or sex were changed: that takes an identity document. */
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

export function corpoDeSaude(
  form: FormularioDeSaude,
  registro: DadosCadastraisDezeviZaude,
): AtualizacaoDadosCadastraisDezeviZaude {
  const valores = form.getRawValue();
  const nascimento = valores.dataNascimento?.format('YYYY-MM-DD');
  const residencial = digitos(valores.numeroResidencial) || undefined;
  return {
    ...corpoDoRegistro(registro),
    nome: valores.nome.trim(),
    cpf: digitos(valores.cpf),
    dataNascimento:
      nascimento && nascimento !== nascimentoDe(registro) ? nascimento : registro.dataNascimento,
    sexo: valores.sexo,
    nomeMae: valores.nomeMae.trim(),
    cns: valores.cns || null,
    email: valores.email,
    codigoEstadoCivil: valores.estadoCivil?.codigo,
    descricaoEstadoCivil: valores.estadoCivil?.descricao,
    ddiCelular: digitos(valores.ddiCelular),
    numeroCelular: digitos(valores.numeroCelular),
    ddiResidencial: residencial && digitos(valores.ddiResidencial),
    numeroResidencial: residencial,
    documentos: instanciarDocumentos(form.value.documentos),
    ...(registro.tipo && {
      ...valores.endereco,
      ...codigosDoEndereco(valores.endereco, enderecoDoRegistro(registro)),
      cep: digitos(valores.endereco.cep),
    }),
  };
}

type Lugar = Partial<Record<'estado' | 'cidade' | 'bairro', string | null>>;

/** The record's codes stand for its own city and district: beside other names they would be wrong. */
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

/** The day as it is written, whatever time and zone follow it. */
function nascimentoDe({ dataNascimento }: DadosCadastraisDezeviZaude): Dia | null {
  return lerDia(dataNascimento?.slice(0, 10));
}
