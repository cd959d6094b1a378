/** In national data the same numbers have other meanings. */
export const TipoAreaMedica = {
  MedicoClinica: 1,
  Laboratorio: 2,
  HospitalBrasil: 2,
  Hospital: 3,
  LaboratorioBrasil: 3,
  Outro: 4,
} as const;
export type TipoAreaMedica = (typeof TipoAreaMedica)[keyof typeof TipoAreaMedica];

export interface AreaMedicaOpcao {
  icone: string;
  label: string;
  value: TipoAreaMedica;
}

const MEDICO = { icone: 'fal fa-user-md', label: 'Médico/Clínica' };
const HOSPITAL = { icone: 'fal fa-hospital', label: 'Hospital' };
const LABORATORIO = { icone: 'fal fa-flask', label: 'Laboratório' };
const OUTROS = { icone: 'fal fa-plus-square', label: 'Outros' };

const AREAS: readonly AreaMedicaOpcao[] = [
  { ...MEDICO, value: TipoAreaMedica.MedicoClinica },
  { ...HOSPITAL, value: TipoAreaMedica.Hospital },
  { ...LABORATORIO, value: TipoAreaMedica.Laboratorio },
  { ...OUTROS, value: TipoAreaMedica.Outro },
];

const AREAS_NACIONAIS: readonly AreaMedicaOpcao[] = [
  { ...MEDICO, label: 'Médico', value: TipoAreaMedica.MedicoClinica },
  { ...HOSPITAL, value: TipoAreaMedica.HospitalBrasil },
  { ...LABORATORIO, value: TipoAreaMedica.LaboratorioBrasil },
  { ...MEDICO, label: 'Clínica', value: TipoAreaMedica.Outro },
];

export function getAreasMedicas(nacional = false): readonly AreaMedicaOpcao[] {
  return nacional ? AREAS_NACIONAIS : AREAS;
}

/** The icon and the label for a provider's `tipo`. Undefined if the number has no meaning. */
export function aparenciaDoTipo(
  tipo: number | string | undefined,
  nacional: boolean,
): Omit<AreaMedicaOpcao, 'value'> | undefined {
  const numero = Number(tipo);
  if (!nacional) return AREAS.find(({ value }) => value === numero);
  return numero > 4 ? OUTROS : [MEDICO, HOSPITAL, LABORATORIO, MEDICO][numero - 1];
}

/** The marked areas after a tap on one. National data can be searched for one area only. */
export function alternarArea(
  marcadas: readonly number[],
  area: number,
  nacional: boolean,
): number[] {
  if (marcadas.includes(area)) return marcadas.filter((outra) => outra !== area);
  return nacional ? [area] : [...marcadas, area];
}
