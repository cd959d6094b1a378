import type {
  AutorizacaoSingular,
  DocumentoPendente,
  PrestadorServico,
  ServicoAutorizacao,
} from '../../../src/app/authorisations/autorizacao-singular.ts';
import { moment } from '../../dates.ts';
import type { Card } from '../../people/records.ts';
import { newProtocol } from '../../registration/protocol.ts';
import { phoneNumber, procedures, professionalName, street } from '../network.ts';
import { providerNames } from './insurer-orders.ts';
import { cooperativeSituations } from './situations.ts';

/** A cooperative's authorisation, with its services, the documents that are missing, and its pictures. */
export interface GuideRecord {
  guide: AutorizacaoSingular;
  services: ServicoAutorizacao[];
  pending: DocumentoPendente[];
  /** Pictures in Base64. */
  pictures: string[];
}

type Seed = [kind: string, status: number, provider: number, services: string[]];

const exam = 'Exames (SP/SADT)';
const seeds: Seed[] = [
  [exam, 3, 0, ['Ressonância magnética da coluna lombar']],
  [exam, 1, 1, ['Hemograma completo', 'Colesterol total e frações']],
  ['Terapia', 2, 2, ['Sessão de fisioterapia motora']],
  ['Internação', 5, 3, ['Cirurgia refrativa a laser']],
  ['Consulta', 4, 5, ['Consulta com especialista']],
  ...[
    'Ecocardiograma',
    'Teste ergométrico',
    'Holter de 24 horas',
    'Colonoscopia',
    'Audiometria',
    'Mapeamento de retina',
    'Ultrassonografia de abdome total',
    'Densitometria óssea',
  ].map((name, index): Seed => [exam, 1, index, [name]]),
];

export function seedGuides(card: Card): GuideRecord[] {
  const place = Number(card.numero.slice(-3, -1));
  const own = [seeds, seeds.slice(1, 3)][place] ?? [];

  return own.map(([tipoAtendimento, status, provider, names], index) => {
    const guia = String(Number(card.numero.slice(-8, -1)) * 100 + 99 - index);
    const daysAgo = 2 + index * index * 3;
    const isApproved = status <= 2;
    const services = names.map((name) => service(name, status, index > 4));
    const pending = (status === 3 ? ['Pedido médico', 'Laudo do exame anterior'] : []).map(
      (name, item) => ({
        chave: `${guia}-${item}`,
        documentoCodigo: item,
        documentoDescricao: name,
        documentoNome: `${name}_${guia}`,
        pendente: true,
        servicoCodigo: services[0].codigoServico,
      }),
    );
    return {
      guide: {
        guia,
        status,
        codigoStatusExibicao: 100 + status,
        tipoAtendimento,
        prestador: providerNames[provider],
        paciente: card.person.nome,
        carteira: card.numero,
        senha: isApproved ? guia.slice(-6) : null,
        dataValidade: isApproved ? moment(60 - daysAgo) : '1900-01-01T00:00:00',
        dataSolicitacao: moment(-daysAgo),
        dataVencimento: moment(90 - daysAgo),
        protocolo: newProtocol(-daysAgo, 5200 + index),
        solicitante: professionalName(index),
      },
      services,
      pending,
      pictures: [],
    };
  });
}

function service(nomeServico: string, status: number, isDone: boolean): ServicoAutorizacao {
  const approved = [1, 6][status - 1] ?? 0;
  const executed = status === 2 ? 2 : Number(isDone);
  const isAudited = status === 2 || status === 5;
  return {
    codigoServico: procedures.find(({ nome }) => nome === nomeServico)?.codigo ?? '',
    nomeServico,
    quantidadeSolicitada: status === 2 ? 10 : 1,
    quantidadeAprovada: approved,
    quantidadeExecutada: executed,
    saldo: approved - executed,
    possuiPendencias: status === 3,
    situacao: cooperativeSituations[status - 1].nome,
    situacaoAuditoriaDescricao: isAudited ? 'Avaliado pela auditoria médica' : null,
    mensagem: status === 3 ? 'Aguardando documentos.' : null,
    exibirParecer: isAudited,
  };
}

export function serviceProviders(services: ServicoAutorizacao[]): PrestadorServico[] {
  return [1, 6, 0].map((index) => {
    const { point, ...address } = street(index);
    return {
      codigo: String(52010 + index),
      nomeRazaoSocial: providerNames[index],
      tipoRecursoDescricao: 'Laboratório',
      recursoProprio: !index,
      especialidadeAtividade: [{ codigo: '1' }],
      endereco: [
        {
          ...address,
          codigoEndereco: '1',
          estado: 'SP',
          latitude: point[0],
          longitude: point[1],
          contatos: [{ ddd: '11', numero: phoneNumber(index).replace('-', '') }],
        },
      ],
      servicos: services.map(({ codigoServico, nomeServico }) => ({
        servicoCodigo: codigoServico,
        servicoDescricao: nomeServico,
        preparoExames: 'Jejum de 8 horas. Leve o pedido médico e um documento com foto.',
        informacaoAgendamento: 'Agende por telefone, de segunda a sábado.',
      })),
    };
  });
}
