/*
 * Turns a provider from the insurer's guide into what the screens show: icons, contact list,
 * address line, share text and whether online booking is on offer. The functions keep no state and
 * take the provider or a part of it. `textoParaCompartilhar` builds on `contatosDe` and
 * `linhaDoEndereco`, and `podeAgendarOnline` splits the searched codes with `codigosDe`.
 */
import { juntar } from '#core/text/juntar';
import type { Codigo } from '#core/text/mesmo-codigo';
import { StringUtils } from '#core/text/string-utils';
import type {
  ContatoPrestador,
  EnderecoPrestador,
  PrestadorGuia,
} from '../../../lines/health/prestador-guia';

/**
 * Keyed by qualification code. Number keys are stored as text, so the code "6" finds the entry 6;
 * a code without an entry, such as "16", gives undefined.
 */
const ICONES: Partial<Record<string, string>> = {
  6: 'assets/img/guia-medico-seguros-v2/comunicacao_eventos_adversos.svg',
  7: 'assets/img/guia-medico-seguros-v2/profissional_com_especializacao.svg',
  8: 'assets/img/guia-medico-seguros-v2/profissional_com_residencia.svg',
  9: 'assets/img/guia-medico-seguros-v2/titulo_de_especialista.svg',
  10: 'assets/img/guia-medico-seguros-v2/qualidade_monitorada.svg',
  11: 'assets/img/guia-medico-seguros-v2/acreditacao.svg',
  12: 'assets/img/guia-medico-seguros-v2/profissional_com_doutorado.svg',
  13: 'assets/img/guia-medico-seguros-v2/certificacao_ISO_9001.svg',
  14: 'assets/img/guia-medico-seguros-v2/certificacoes_de_entidades_gestoras.svg',
  15: 'assets/img/guia-medico-seguros-v2/profissional_com_mestrado.svg',
  17: 'assets/img/guia-medico-seguros-v2/seguranca_do_paciente.svg',
  18: 'assets/img/guia-medico-seguros-v2/outras_cetificacoes.svg',
};

export function iconeDaQualificacao(codigo: string): string | undefined {
  return ICONES[codigo];
}

/** The provider's qualifications that have an icon. */
export function qualificacoesDe({ detalhes }: PrestadorGuia): { icon: string; nome: string }[] {
  // An empty array inside `flatMap` drops the qualification, so one without an icon leaves no gap
  // in the list.
  return (detalhes?.qualificacoes ?? []).flatMap(({ codigo, nome }) => {
    const icon = ICONES[codigo];
    return icon ? [{ icon, nome }] : [];
  });
}

/** The back end sends the contacts as a list, or as an object with a landline and a mobile number. */
export function contatosDe({ contato }: PrestadorGuia): ContatoPrestador[] {
  // The landline comes as bare text and is wrapped to look like a contact, without a `whatsapp`
  // flag. The filter below then drops entries without a number, so a missing contact gives an
  // empty list.
  const todos = Array.isArray(contato) ? contato : [{ value: contato?.fixo }, contato?.celular];
  return todos.filter((item): item is ContatoPrestador => !!item?.value);
}

/** "Rua Itapeva, 252 - Sala 23 - Bela Vista, São Paulo - SP" */
export function linhaDoEndereco(endereco: EnderecoPrestador | null | undefined): string {
  const { logradouro, numero, complemento, bairro, cidade, estadoSigla } = endereco ?? {};
  const titulo = StringUtils.toTitleCase;
  return juntar(
    ' - ',
    juntar(', ', titulo(logradouro), numero),
    titulo(complemento),
    juntar(', ', titulo(bairro), titulo(cidade)),
    estadoSigla,
  );
}

export function textoParaCompartilhar(prestador: PrestadorGuia): string {
  const { nomePrestador, endereco } = prestador;
  // The first two characters go in brackets: "1133334444" becomes "(11)33334444".
  const telefones = contatosDe(prestador).map(
    ({ value }) => `(${value.slice(0, 2)})${value.slice(2)}`,
  );
  const lugar = juntar(' - ', linhaDoEndereco(endereco), endereco?.cep);
  return juntar('\n', nomePrestador, lugar, telefones.join(', '));
}

/** Whether what was searched can be booked online with this provider. */
export function podeAgendarOnline(prestador: PrestadorGuia, urgencia: boolean): boolean {
  const { especialidadeFormatada, providerIntegratedAol, clinicalStaff } = prestador;
  // `undefined` means the provider did not come from a search that set the specialty, while empty
  // text means a search without one; there the provider's own flag decides.
  if (urgencia || especialidadeFormatada === undefined) return false;
  if (!especialidadeFormatada) return !!providerIntegratedAol;
  const codigos = codigosDe(especialidadeFormatada);
  // Codes are compared as text. The first staff specialty among the searched codes decides through
  // its `eligible`.
  const buscada = clinicalStaff?.specialties?.find(({ code }) => codigos.includes(String(code)));
  return !!clinicalStaff?.integratedAol && !!buscada?.eligible;
}

/** The back end joins codes with commas. A single code may come as a number. */
export function codigosDe(texto: Codigo): string[] {
  // "1, 730" gives ["1", "730"], and empty text gives an empty list because the blank piece is
  // filtered out.
  return String(texto)
    .split(',')
    .map((codigo) => codigo.trim())
    .filter(Boolean);
}
