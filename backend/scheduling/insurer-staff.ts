/*
 * Turns the providers of the insurer's guide into the people who can be booked, with their
 * specialties and kinds of appointment. The list is built once on load and shared, so its entries
 * must not be changed by those who read it. typeOf and placeOf derive the kind of professional and
 * the address from an entry when a booking needs them.
 */
import { TipoConsulta } from '../../src/app/scheduling/tipo-consulta.ts';
import type {
  Especialidade,
  Local,
  Profissional,
  TipoProfissional,
} from '../../src/app/scheduling/agendamento.ts';
import { type Provider, providers } from '../content/insurer-network.ts';

/** Somebody who can be booked online. */
export interface Staff {
  profissional: Profissional;
  provider: Provider;
  specialties: Especialidade[];
  /** Values of `TipoConsulta`. */
  kinds: number[];
}

export const doctor = { codTipoProfissional: 1, desTipoProfissional: 'Médico' };
export const therapist = { codTipoProfissional: 2, desTipoProfissional: 'Psicólogo ou terapeuta' };
export const familyMedicine = { codEspecialidade: 459, desEspecialidade: 'Equipe de Saúde' };
export const collection = { codEspecialidade: 800, desEspecialidade: 'Coleta de exames' };

/**
 * Codes of the specialties that typeOf gives to a therapist; those not listed here count as a
 * doctor's.
 */
const therapies = [2510, 2520, 2531, 3810];
const { ConsultaMedica, Telessaude, ColetaExames } = TipoConsulta;

/** The professionals that the guide shows as bookable, and the team that comes to members' homes. */
export const staff: Staff[] = providers.flatMap((provider): Staff[] => {
  const { clinicalStaff, nomePrestador, telemedicine } = provider;
  // Comes before the test for clinicalStaff, so the collection team is listed whether or not its
  // provider has any. The provider is recognised by its exact name, which must match the guide.
  if (nomePrestador === 'Laboratório Aurora') {
    const profissional = {
      codProfissional: 4900,
      desNomeProfissional: 'Equipe de coleta',
      numConselho: '',
    };
    return [{ profissional, provider, specialties: [collection], kinds: [ColetaExames] }];
  }
  if (!clinicalStaff) return [];
  const name = String(clinicalStaff.name);
  // Goes by the first name: one that ends in 'a', or Beatriz, gets 'Dra.' and 'M', the others
  // 'Dr.' and 'H'. The space in the pattern means that a name of a single word falls under the
  // others.
  const isWoman = /^(\S+a|Beatriz) /.test(name);
  const specialties = provider.specialties
    .filter(({ careType }) => careType !== '1')
    .map(({ codigo, name }) => ({ codEspecialidade: Number(codigo), desEspecialidade: name }));
  // Whoever has specialty 1728 can also be booked for familyMedicine. The filter and map above
  // made a new array, so the push does not reach the provider's own list.
  if (specialties.some(({ codEspecialidade }) => codEspecialidade === 1728))
    specialties.push(familyMedicine);
  // The council number is computed from the code and so stays the same between runs: code 100
  // gives 2311.
  const profissional = {
    codProfissional: Number(clinicalStaff.code),
    desNomeProfissional: name,
    desTratamento: isWoman ? 'Dra.' : 'Dr.',
    numConselho: String(Number(clinicalStaff.code) * 23 + 11),
    codSexo: isWoman ? 'M' : 'H',
  };
  return [
    {
      profissional,
      provider,
      specialties,
      kinds: telemedicine ? [ConsultaMedica, Telessaude] : [ConsultaMedica],
    },
  ];
});

export function typeOf({ codEspecialidade }: Especialidade): TipoProfissional {
  return therapies.includes(codEspecialidade) ? therapist : doctor;
}

/**
 * Type '3' is shown as 'Consultório' in place of the provider's name. Missing parts of the address
 * become empty text, while the telephone stays undefined if there is no contact.
 */
export function placeOf({ provider }: Staff): Local {
  const { endereco, localCodeAol, nomePrestador, contato } = provider;
  return {
    codLocal: Number(localCodeAol),
    codCliente: 1,
    desCodigoLocalIntegracao: `L${localCodeAol}`,
    desNomeLocal: provider.establishmentType === '3' ? 'Consultório' : nomePrestador,
    desEndereco: `${endereco.logradouro}, ${endereco.numero}`,
    desBairro: endereco.bairro ?? '',
    desNomeLocalidade: endereco.cidade ?? '',
    desUf: endereco.estadoSigla ?? '',
    desCep: endereco.cep ?? '',
    numTelefone1: contato[0]?.value,
  };
}
