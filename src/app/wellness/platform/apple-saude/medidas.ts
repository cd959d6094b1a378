import type { Dayjs } from '../../../core/text/dayjs';
import type { ValoresDoCorpo } from '../../shared/body/detalhes-body-service';
import type { DadosDeSaudeService, Valor } from './dados-de-saude-service';

type Ler = (saude: DadosDeSaudeService, desde: Dayjs) => Valor;

/** Body values that are written as one record. */
export interface GrupoDeMedidas {
  /** "Dados … sincronizados" */
  nome: string;
  salvar:
    'salvarCorpo' | 'salvarPeso' | 'salvarBpm' | 'salvarPressaoArterial' | 'salvarExameSangue';
  campos: Partial<Record<keyof ValoresDoCorpo, Ler>>;
}

const amostra =
  (tipo: string, unidade: string): Ler =>
  (saude, desde) =>
    saude.getSampleValue(`HKQuantityTypeIdentifier${tipo}`, unidade, desde);

const peso: Ler = (saude) => saude.readWeight('kg');
const altura: Ler = (saude) => saude.readHeight('m');

export const PESO_E_ALTURA: GrupoDeMedidas[] = [
  { nome: 'peso', salvar: 'salvarPeso', campos: { peso } },
  { nome: 'altura', salvar: 'salvarCorpo', campos: { altura } },
];

export const MEDIDAS: GrupoDeMedidas[] = [
  {
    nome: 'do corpo',
    salvar: 'salvarCorpo',
    campos: {
      altura,
      circunferenciaCintura: amostra('WaistCircumference', 'cm'),
      sexo: (saude) => saude.readGender(),
      dataNascimento: (saude) => saude.readDateOfBirth(),
    },
  },
  {
    nome: 'do peso',
    salvar: 'salvarPeso',
    campos: { peso, percentualGordura: amostra('BodyFatPercentage', '%') },
  },
  {
    nome: 'de batimentos',
    salvar: 'salvarBpm',
    campos: { bpm: amostra('HeartRate', 'count/min') },
  },
  {
    nome: 'de pressão arterial',
    salvar: 'salvarPressaoArterial',
    campos: {
      pressaoSistolica: amostra('BloodPressureSystolic', 'mmHg'),
      pressaoDiastolica: amostra('BloodPressureDiastolic', 'mmHg'),
    },
  },
  // The phone knows only the cholesterol that was eaten, which says nothing about that in the blood.
  {
    nome: 'de sangue',
    salvar: 'salvarExameSangue',
    campos: { glicose: amostra('BloodGlucose', 'mg/dl') },
  },
];
