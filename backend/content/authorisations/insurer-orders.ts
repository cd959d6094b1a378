import type {
  AutorizacaoDezeviZaude,
  ProcedimentoDezeviZaude,
} from '../../../src/app/lines/health/autorizacao-dezevi-zaude.ts';
import { moment } from '../../dates.ts';
import type { Card } from '../../people/records.ts';
import { newProtocol } from '../../registration/protocol.ts';
import { professionalName, street } from '../network.ts';

export interface Order extends AutorizacaoDezeviZaude {
  procedures: ProcedimentoDezeviZaude[];
}

type Seed = [
  tipoAtendimento: string,
  status: string,
  provider: number,
  procedures: string[],
  more?: Partial<Order>,
];

export const providerNames = [
  'Centro de Imagem Paulista',
  'Laboratório Aurora',
  'Clínica Movimento',
  'Hospital Santa Cecília',
  'Instituto Bem Viver',
  'Clínica Jardins',
  'Laboratório Horizonte',
  'Hospital Vila Mariana',
  'Centro Médico Pinheiros',
  'Clínica São Lucas',
  'Núcleo de Saúde Perdizes',
  'Hospital Regional de Guarulhos',
];

const exam = 'EXAME_AMBULATORIAL';
const therapy = 'OUTRAS_TERAPIAS';
const bloodTests: Seed = [exam, 'Autorizado', 1, ['Hemograma completo', 'Glicemia de jejum']];
const physiotherapy: Seed = [
  therapy,
  'Autorizado',
  2,
  ['Sessão de fisioterapia motora'],
  { flagPossuiSequencia: true },
];

/** The holder's orders, the newest first. The first one waits until the holder's face is recognised. */
const ofHolder: Seed[] = [
  [exam, 'Em análise', 0, ['Ressonância magnética do joelho'], { subStatus: '7' }],
  [
    exam,
    'Em análise',
    3,
    ['Polissonografia de noite inteira'],
    {
      indEnvioWhats: true,
      observacaoWhatsapp: 'Pedido médico com data e relatório com a indicação do exame.',
    },
  ],
  physiotherapy,
  [exam, 'Negado', 5, ['Painel genético ampliado']],
  [
    exam,
    'Parcialmente autorizado',
    6,
    ['Vitamina D', 'Ferritina', 'Teste de intolerância alimentar'],
  ],
  ['REMOCAO', 'Cancelado', 7, ['Remoção em ambulância simples']],
  ...[
    'Ultrassonografia de abdome',
    'Mamografia digital',
    'Teste ergométrico',
    'Endoscopia digestiva',
    'Ecocardiograma',
    'Tomografia dos seios da face',
    'Densitometria óssea',
  ].map((name, index): Seed => [exam, 'Autorizado', index, [name]]),
  bloodTests,
];

const outcomes: Record<string, string | undefined> = {
  Autorizado: 'Aprovado',
  'Parcialmente autorizado': 'Aprovado',
};

export function seedOrders(card: Card): Order[] {
  const place = Number(card.numero.slice(-3, -1));
  // Each contract has order numbers of its own.
  const first = 88_210_437 + 1000 * (Number(card.numero.slice(10, 14)) - 27);
  const seeds = place ? [bloodTests, physiotherapy].slice(0, place) : ofHolder;

  return seeds.map(([tipoAtendimento, status, provider, names, more], index) => {
    const number = first - 100 * place - 7 * index;
    const daysAgo = 1 + place + index * index * 2;
    const { logradouro, numero, bairro, cidade } = street(provider);
    return {
      numero: String(number),
      status,
      subStatus: '1',
      tipoAtendimento,
      localAtendimento: {
        nomePrestador: providerNames[provider],
        local: `${logradouro}, ${numero}, ${bairro}, ${cidade}`,
      },
      ultimaAtualizacao: moment(-daysAgo, '16:20'),
      dataSolicitacao: moment(-daysAgo - 2),
      senha: outcomes[status] ? passwordOf(String(number)) : null,
      protocolo: newProtocol(-daysAgo - 2, number % 100_000),
      segurado: insuredOf(card),
      prestadorSolicitante: {
        nome: professionalName(index),
        tipoConselho: 'CRM',
        numeroConselho: String(118402 + index * 913),
        uf: 'SP',
      },
      procedures: names.map((descricao, item) => ({
        codigo: String(40304361 + 90 * index + item),
        descricao,
        quantidade: tipoAtendimento === therapy ? 10 : 1,
        indSituacao: item === 2 ? 'Negado' : (outcomes[status] ?? status),
      })),
      ...more,
    };
  });
}

export function insuredOf({ numero, person }: Card): Order['segurado'] {
  return { nome: person.nome, cpf: person.cpf, carteirinha: numero };
}

export function passwordOf(numero: string): string {
  return `A${numero.slice(-6)}`;
}
