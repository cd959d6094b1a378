import type { TipoDeMedida } from '../../shared/body/detalhes-body-service';
import type { MedidaDoTelefone } from './dados-de-saude-service';

/** Body values that are written as one record. */
export interface GrupoDeMedidas {
  /** The words after "Dados" in the notice "Dados … agora estão sincronizados com o aplicativo Apple Saúde." */
  nome: string;
  tipo: TipoDeMedida;
  salvar:
    'salvarCorpo' | 'salvarPeso' | 'salvarBpm' | 'salvarPressaoArterial' | 'salvarExameSangue';
  campos: MedidaDoTelefone[];
}

export const PESO_E_ALTURA: GrupoDeMedidas[] = [
  { nome: 'peso', tipo: 'peso', salvar: 'salvarPeso', campos: ['peso'] },
  { nome: 'altura', tipo: 'corpo', salvar: 'salvarCorpo', campos: ['altura'] },
];

export const MEDIDAS: GrupoDeMedidas[] = [
  { nome: 'do corpo', tipo: 'corpo', salvar: 'salvarCorpo', campos: ['altura'] },
  { nome: 'do peso', tipo: 'peso', salvar: 'salvarPeso', campos: ['peso', 'percentualGordura'] },
  { nome: 'de batimentos', tipo: 'bpm', salvar: 'salvarBpm', campos: ['bpm'] },
  {
    nome: 'de pressão arterial',
    tipo: 'pressao',
    salvar: 'salvarPressaoArterial',
    campos: ['pressaoSistolica', 'pressaoDiastolica'],
  },
  // No cholesterol: the phone knows only how much was eaten, not the value in the blood.
  { nome: 'de sangue', tipo: 'sangue', salvar: 'salvarExameSangue', campos: ['glicose'] },
];
