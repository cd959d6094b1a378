import { environment } from '#core/config/environment';
import type { Especialidade, TipoAtendimentoItem } from './registros';

export const BUSCA_ENDERECO_ID = 'guiaMedicoDezevizEnderecoBusca';
export const TITULO_DOS_AVISOS = 'Dore Zideva Dorezod';

export const ESPECIALIDADE_MEDICO_FAMILIA: Especialidade = {
  id: 1728,
  descricao: 'Medicina de Família e Comunidade',
};

export const TIPOS_DE_ATENDIMENTO: readonly TipoAtendimentoItem[] = [
  { id: 'MedicoFamilia', descricao: 'Médico de Família', icone: 'fa-users' },
  { id: 'Medico', descricao: 'Médicos', icone: 'fa-user-md' },
  { id: 'Hospital', descricao: 'Hospitais', icone: 'fa-hospital' },
  { id: 'Terapia', descricao: 'Terapias', icone: 'fa-notes-medical' },
  { id: 'Exame', descricao: 'Exames', icone: 'fa-flask' },
];

/** Whether the member is browsing, looking at the family doctor, or choosing one. */
export const ModuloMedicoFamilia = {
  Inativo: 'I',
  Consulta: 'C',
  Definicao: 'D',
} as const;

export type ModuloMedicoFamilia = (typeof ModuloMedicoFamilia)[keyof typeof ModuloMedicoFamilia];

/** Whether the guide's pictures are blue; in the other looks they are green. */
export function ehAzul(): boolean {
  return environment.theme === 'dezeviz';
}
