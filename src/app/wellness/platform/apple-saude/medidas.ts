import type { MedidaDoTelefone } from './dados-de-saude-service';

/** Body values that are written as one record. */
export interface GrupoDeMedidas {
  /** "Dados … sincronizados" */
  nome: string;
  salvar:
    'salvarCorpo' | 'salvarPeso' | 'salvarBpm' | 'salvarPressaoArterial' | 'salvarExameSangue';
  campos: MedidaDoTelefone[];
}

export const PESO_E_ALTURA: GrupoDeMedidas[] = [
  { nome: 'peso', salvar: 'salvarPeso', campos: ['peso'] },
  { nome: 'altura', salvar: 'salvarCorpo', campos: ['altura'] },
];

export const MEDIDAS: GrupoDeMedidas[] = [
  { nome: 'do corpo', salvar: 'salvarCorpo', campos: ['altura'] },
  { nome: 'do peso', salvar: 'salvarPeso', campos: ['peso', 'percentualGordura'] },
  { nome: 'de batimentos', salvar: 'salvarBpm', campos: ['bpm'] },
  {
    nome: 'de pressão arterial',
    salvar: 'salvarPressaoArterial',
    campos: ['pressaoSistolica', 'pressaoDiastolica'],
  },
  // The phone knows only the cholesterol that was eaten, which says nothing about that in the blood.
  { nome: 'de sangue', salvar: 'salvarExameSangue', campos: ['glicose'] },
];
