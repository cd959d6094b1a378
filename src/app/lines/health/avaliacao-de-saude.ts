export const GRUPOS_DE_RISCO = [
  { key: 'doencaPulmonar', text: 'Doença pulmonar crônica ou asma moderada' },
  { key: 'doencaCardiovascular', text: 'Doenças cardiovasculares com complicações' },
  { key: 'imunosSupressao', text: 'Estado de imunossupressão' },
  { key: 'diabetes', text: 'Diabetes' },
  { key: 'insuficienciaRenal', text: 'Insuficiência renal grave' },
  { key: 'cirroseHepatica', text: 'Cirrose hepática' },
  { key: 'obesidade', text: 'Obesidade grau III (IMC>40)' },
  { key: 'gestante', text: 'Gestante' },
  { key: 'nenhumGrupo', text: 'Não faço parte de nenhum grupo de risco' },
] as const;

export type GrupoDeRisco = (typeof GRUPOS_DE_RISCO)[number]['key'];

export interface AvaliacaoDeSaude extends Record<GrupoDeRisco, boolean> {
  idUsuario: number;
  idTenant: number;
  cpf: string;
  /** "Tue Jan 02 2024" */
  dataInclusao: string;
  termosDeUso: boolean;
}

/** Ticks or unticks a risk group. "None of them" unticks all others, and any other unticks "None of them". */
export function alternarGrupo(marcados: GrupoDeRisco[], grupo: GrupoDeRisco): GrupoDeRisco[] {
  if (marcados.includes(grupo)) return marcados.filter((outro) => outro !== grupo);
  if (grupo === 'nenhumGrupo') return [grupo];
  return [...marcados.filter((outro) => outro !== 'nenhumGrupo'), grupo];
}
