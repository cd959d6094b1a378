import { FormControl, FormGroup, FormRecord, type ValidatorFn, Validators } from '@angular/forms';

import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { cepValidator } from '#core/text/validators';
import type { PacienteAutorizacao } from '../../../lines/health/autorizacao-dezevi-zaude';
import type {
  AnexoTipoAtendimento,
  EspecialidadeAutorizacao,
  PrestadorAutorizacao,
  TipoAtendimentoAutorizacao,
} from '../../../lines/health/solicitacao-autorizacao';

/**
 * The fields of a request in their order on the page. Each has the flag by which a kind of care asks for it.
 */
const CAMPOS = {
  tipoMedicamento: 'exigeTipoMedicamento',
  fabricante: 'exigeFabricante',
  modelo: 'exigeModelo',
  numeroSerie: 'exigeNumeroSerie',
  tipoSolicitacao: 'exigeTipoSolicitacao',
  especialidade: 'exigeEspecialidade',
  inicioTratamento: 'exigeInicioTratamento',
  local: 'exigeLocal',
  profissional: 'exigeNomeProfissional',
  conselho: 'exigeConselho',
  numeroConselho: 'exigeNumeroConselho',
  ufConselho: 'exigeUfConselho',
  destinatario: 'exigeDetinatario',
  endereco: 'exigeEnderecoEntrega',
} satisfies Record<string, keyof TipoAtendimentoAutorizacao>;

export type CampoDaSolicitacao = keyof typeof CAMPOS | 'documentos';
export type FormDaSolicitacao = ReturnType<typeof criarForm>;

/** The fields of one step appear together. */
const ETAPAS: CampoDaSolicitacao[][] = [
  ['tipoMedicamento'],
  ['fabricante', 'modelo', 'numeroSerie', 'tipoSolicitacao'],
  ['especialidade'],
  ['inicioTratamento'],
  ['local'],
  ['profissional', 'conselho', 'numeroConselho', 'ufConselho'],
  ['destinatario', 'endereco', 'documentos'],
];

const obrigatorio = <T = string>(...outras: ValidatorFn[]) =>
  new FormControl<T | null>(null, [Validators.required, ...outras]);

/** The form has every field; those that the kind of care doesn't ask for are disabled. */
export function criarForm() {
  const form = new FormGroup({
    segurado: obrigatorio<PacienteAutorizacao>(),
    tipoAtendimento: obrigatorio<TipoAtendimentoAutorizacao>(),
    tipoMedicamento: obrigatorio(),
    fabricante: obrigatorio(),
    modelo: obrigatorio(),
    numeroSerie: obrigatorio(),
    tipoSolicitacao: obrigatorio(),
    especialidade: obrigatorio<EspecialidadeAutorizacao>(),
    inicioTratamento: obrigatorio(),
    local: obrigatorio<PrestadorAutorizacao>(),
    profissional: obrigatorio(),
    conselho: obrigatorio(),
    numeroConselho: obrigatorio(),
    ufConselho: obrigatorio(),
    destinatario: obrigatorio(),
    endereco: new FormGroup({
      cep: obrigatorio(cepValidator),
      logradouro: obrigatorio(),
      numero: obrigatorio(),
      bairro: obrigatorio(),
      cidade: obrigatorio(),
      estado: obrigatorio(),
    }),
    documentos: new FormRecord<FormControl<ArquivoAnexado[] | null>>({}),
  });
  for (const campo of Object.keys(CAMPOS)) form.get(campo)?.disable();
  return form;
}

/** Resets the form for another kind of care. */
export function trocarTipo(form: FormDaSolicitacao, tipo: TipoAtendimentoAutorizacao): void {
  form.controls.tipoAtendimento.reset(tipo);
  for (const [campo, exigencia] of Object.entries(CAMPOS)) {
    const controle = form.get(campo);
    controle?.reset();
    if (tipo[exigencia]) controle?.enable();
    else controle?.disable();
  }
  ajustarDocumentos(form, []);
}

/** Makes one field for each kind of document. Kinds that were there before keep their files. */
export function ajustarDocumentos(
  form: FormDaSolicitacao,
  anexos: readonly AnexoTipoAtendimento[],
): void {
  const { documentos } = form.controls;
  for (const nome of Object.keys(documentos.controls)) {
    if (!anexos.some((anexo) => anexo.nome === nome)) documentos.removeControl(nome);
  }
  for (const { nome, obrigatorio } of anexos) {
    documentos.addControl(
      nome,
      new FormControl<ArquivoAnexado[] | null>(null, obrigatorio ? Validators.required : null),
    );
  }
}

/** The fields that the member has reached: all steps up to the first that is not filled in. */
export function camposAlcancados(form: FormDaSolicitacao): CampoDaSolicitacao[] {
  if (!form.controls.tipoAtendimento.value) return [];
  const aberta = ETAPAS.findIndex((campos) => campos.some((campo) => form.controls[campo].invalid));
  return ETAPAS.slice(0, aberta < 0 ? undefined : aberta + 1)
    .flat()
    .filter((campo) => form.controls[campo].enabled);
}

export function ehCovid(especialidade: EspecialidadeAutorizacao | null | undefined): boolean {
  return especialidade?.descricao.toLowerCase() === 'covid-19';
}

/**
 * The kinds of documents that the request asks for. With a test for Covid-19 the member may also send a report.
 */
export function anexosDe(
  tipo: TipoAtendimentoAutorizacao | null | undefined,
  covid: boolean,
): AnexoTipoAtendimento[] {
  const anexos = tipo?.anexos ?? [];
  const laudo = { tipo: 'LAUDO', nome: 'laudo médico', obrigatorio: false };
  const comLaudo =
    covid && tipo?.nome === 'Exames' && !anexos.some(({ nome }) => nome === laudo.nome);
  return comLaudo ? [...anexos, laudo] : anexos;
}
