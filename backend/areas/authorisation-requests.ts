import { mesmoCodigo } from '#core/text/mesmo-codigo';
import type {
  FiltroPrestadoresAutorizacao,
  PrestadorAutorizacao,
  SolicitacaoAutorizacao,
  TipoAtendimentoAutorizacao,
} from '../../src/app/lines/health/solicitacao-autorizacao.ts';
import { type Area, Refusal } from '../api.ts';
import { insuredOf, providerNames } from '../content/authorisations/insurer-orders.ts';
import {
  authorisationSpecialties,
  careKinds,
  councils,
  requestOptions,
} from '../content/authorisations/request-kinds.ts';
import { phoneNumber, street } from '../content/network.ts';
import { moment } from '../dates.ts';
import { newProtocol } from '../registration/protocol.ts';
import { cardsToActFor, ordersOfCard } from './authorisations.ts';

const base = 'Produto/dezeviz/saude/autorizacoes';

/** What a kind of care may demand, and the field of the request that must then be filled. */
const demands = {
  exigeEspecialidade: 'codigoEspecialidade',
  exigeTipoMedicamento: 'codigoTipoMedicamento',
  exigeFabricante: 'codigoFabricanteImplanteCoclear',
  exigeInicioTratamento: 'dataIncioTratamento',
  exigeLocal: 'codigoPrestador',
  exigeNomeProfissional: 'nomeProfissionalSolicitante',
  exigeConselho: 'codigoConselhoProfissionalSolicitante',
  exigeNumeroConselho: 'numeroConselhoProfissionalSolicitante',
  exigeEnderecoEntrega: 'cepEnderecoEntrega',
};

/** New orders that the insurer's members ask for by themselves. */
const authorisationRequests: Area = ({ get, post }) => {
  let lastNumber = 88210500;

  get(`${base}/tiposatendimento`, () => careKinds);
  get(`${base}/especialidades/:plan`, () => authorisationSpecialties);
  for (const [path, names] of Object.entries(requestOptions)) {
    get(`${base}/${path}`, () => names.map((nome, index) => ({ codigo: String(index + 1), nome })));
  }

  get(`${base}/conselhos`, ({ query }) =>
    ['CRM', councils[query.codigoCboEspecialidade]].flatMap((nome) =>
      nome ? [{ codigo: nome, nome }] : [],
    ),
  );

  get(`${base}/alertas/autorizacoes`, () => ({
    titulo: 'Prazo de resposta',
    mensagem: 'A análise leva até 5 dias úteis.',
    exibirAlerta: false,
  }));

  post<FiltroPrestadoresAutorizacao>(`${base}/prestadores`, ({ body }) => {
    const { page, pageSize, latitude, longitude, nomePrestador } = body;
    if (!latitude || !longitude) throw new Refusal('Informe o endereço da busca.', null, 400);
    return providerNames
      .map(provider)
      .filter(({ nome }) => nome.toLowerCase().includes(nomePrestador.trim().toLowerCase()))
      .slice((page - 1) * pageSize, page * pageSize);
  });

  post<SolicitacaoAutorizacao>(`${base}/solicitacoes`, ({ member, body }) => {
    const card = cardsToActFor(member).find(({ numero }) => numero === body.codigoSegurado);
    if (!card) throw new Refusal('Você não pode solicitar autorizações para este beneficiário.');
    const kind = checked(body);
    const text = (field: string) => String(body[field] ?? '');
    const protocolo = newProtocol();

    ordersOfCard(card).unshift({
      numero: String(++lastNumber),
      status: 'Em análise',
      subStatus: '1',
      protocolo,
      tipoAtendimento: kind.nome.toUpperCase(),
      dataSolicitacao: moment(0),
      ultimaAtualizacao: moment(0),
      segurado: insuredOf(card),
      localAtendimento: {
        nomePrestador: text('nomePrestador'),
        local: text('logradouroEnderecoPrestador'),
      },
      prestadorSolicitante: {
        nome: text('nomeProfissionalSolicitante'),
        tipoConselho: text('codigoConselhoProfissionalSolicitante'),
        numeroConselho: text('numeroConselhoProfissionalSolicitante'),
        uf: text('estadoConselhoProfissionalSolicitante'),
      },
      procedures: [],
    });
    const mensagem = 'Você terá a resposta em até <strong>5 dias úteis</strong>.';
    return Response.json({ data: { protocolo }, hasNotifications: false, mensagem });
  });
};
export default authorisationRequests;

function checked(request: SolicitacaoAutorizacao): TipoAtendimentoAutorizacao {
  const kind = careKinds.find(({ codigo }) => mesmoCodigo(codigo, request.codigoTipoAtendimento));
  if (!kind) throw new Refusal('Tipo de atendimento desconhecido.');
  if (Object.entries(demands).some(([flag, field]) => flag in kind && !request[field])) {
    throw new Refusal('Preencha todos os dados da solicitação.');
  }
  const missing = kind.anexos?.find(
    ({ tipo, obrigatorio }) =>
      obrigatorio && !request.documentos.some((file) => file.tipo === tipo && file.url),
  );
  if (missing) throw new Refusal(`Anexe o ${missing.nome}.`);
  return kind;
}

function provider(nome: string, index: number): PrestadorAutorizacao {
  const { logradouro, numero, bairro, cidade, cep } = street(index);
  return {
    codigo: String(52010 + index),
    nome: nome.toUpperCase(),
    unidadeNegocio: 'VESTRA GUARULHOS',
    podeSelecionarUnidadeNegocio: index < providerNames.length - 1,
    tipoEstabelecimentos: {
      estabelecimento: [{ nome: /^(Hospital|Laboratório)/.exec(nome)?.[0] ?? 'Clínica' }],
    },
    pessoa: {
      pessoaJuridica: { cnpj: '11222333000181' },
      enderecos: {
        endereco: [
          {
            tipoEndereco: 'Comercial',
            logradouro,
            numero,
            bairro,
            cidade: { nome: cidade },
            estado: { sigla: 'SP' },
            cep: Number(cep.replace('-', '')),
            coordenadasGeografica: { distancia: (0.6 + index * 0.7).toFixed(1) },
          },
        ],
      },
      contatos: {
        contato: [{ listaTelefone: { telefone: [{ numero: `11 ${phoneNumber(index)}` }] } }],
      },
    },
  };
}
