/*
 * Converts a provider from an authorisation into the `Credenciado` of the medical guide, using
 * only the first address and its phones. The detail page calls it twice: to decide whether to
 * offer the guide, and to build the route to it. Undefined therefore means that there is no page
 * to open.
 */
import { AccentFold } from '#core/text/accent-fold';
import { juntar } from '#core/text/juntar';
import { formatarTelefone } from '#core/text/telefone';
import type { Credenciado } from '../../../guides/cooperative/guia-medico-models';
import { TipoAreaMedica } from '../../../guides/cooperative/tipo-area-medica';
import type { PrestadorServico } from '../../autorizacao-singular';

/**
 * The lookup folds accents and lowers case first, so keys must be written that way. 'HOSPITAL'
 * finds `hospital`; 'Hospital Geral' finds nothing and becomes `Outro`.
 */
const TIPOS: Record<string, TipoAreaMedica | undefined> = {
  medico: TipoAreaMedica.MedicoClinica,
  hospital: TipoAreaMedica.Hospital,
  laboratorio: TipoAreaMedica.Laboratorio,
};

/**
 * The provider in the form that the medical guide uses. Undefined without a street address, a phone or a
 * specialty.
 */
export function credenciadoDoPrestador(prestador: PrestadorServico): Credenciado | undefined {
  const { codigo, nomeRazaoSocial, recursoProprio, especialidadeAtividade, tipoRecursoDescricao } =
    prestador;
  const primeiro = prestador.endereco?.[0];
  // Phones of a second address don't count, since only the first is looked at.
  if (!primeiro?.contatos?.length || !especialidadeAtividade?.length) return undefined;

  // Takes out what goes elsewhere in the result. `complemento` is put back below with null turned
  // into undefined.
  const { codigoEndereco, latitude, longitude, complemento, ...endereco } = primeiro;
  const { logradouro, bairro, cidade, estado } = endereco;
  const contatos = primeiro.contatos.map(({ ddd, numero }) =>
    formatarTelefone(juntar('', ddd, numero)),
  );
  return {
    codigo,
    codigoCredenciado: codigo,
    codigoEndereco,
    nome: nomeRazaoSocial,
    tipo:
      TIPOS[new AccentFold().accent_fold(tipoRecursoDescricao ?? '').toLowerCase()] ??
      TipoAreaMedica.Outro,
    recursoProprio,
    logradouro,
    bairro,
    cidade,
    estado,
    contatos,
    endereco: { ...endereco, complemento: complemento ?? undefined, contatos },
    localizacao: { coordinates: [latitude, longitude] },
    especialidades: especialidadeAtividade.map(({ codigo }) => ({
      codigoEspecialidade: codigo,
      urgenciaEmergencia: false,
    })),
    urgenciaEmergencia: false,
  };
}
