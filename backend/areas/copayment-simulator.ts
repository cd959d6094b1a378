/*
 * Estimates a member's co-payment for exams at the providers of the insurer's network. Setup joins
 * the network with the `prices` table, and `share` then works out each amount from an exam's base
 * value and the provider's factor. The price table and the full simulation both rest on `share`,
 * so they give equal amounts for the same exam and provider. The simulation builds one `offer` for
 * each provider and marks the cheapest and the nearest. The member's answer to the terms is the
 * only thing stored.
 */
import type {
  PlanosComCopart,
  PrestadorCopart,
  TermoCopart,
} from '../../src/app/finance/simulator/simulacao.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import { kilometres, providers as network } from '../content/insurer-network.ts';
import { cardsOf, contractsOf } from '../members.ts';

/** Code, name, other name, and the member's share at a provider with average prices. */
const procedures: [number, string, string | null, number][] = [
  [40304361, 'Hemograma completo', 'Exame de sangue', 6.4],
  [40302040, 'Glicose em jejum', 'Glicemia', 3.2],
  [40301605, 'Colesterol total', null, 3.9],
  [40316521, 'Hormônio tireoestimulante', 'TSH', 9.8],
  [40302830, 'Vitamina D', null, 21.5],
  [40311210, 'Urina tipo I', 'EAS', 4.1],
  [40101010, 'Eletrocardiograma', 'ECG', 14],
  [40805026, 'Radiografia do tórax', 'Raio X', 16.7],
  [40901122, 'Ultrassonografia de abdome total', 'Ultrassom', 48.3],
  [40808041, 'Mamografia digital', null, 52.6],
  [41001010, 'Tomografia de crânio', null, 96],
  [41101014, 'Ressonância magnética de crânio', null, 184.2],
];

/**
 * The guide's providers that do exams. `price` is a factor for each one's prices; the `basic` provider has no
 * imaging beyond X-rays.
 */
const prices: Partial<Record<string, { price: number; basic?: boolean }>> = {
  'Hospital Santa Amália': { price: 1.35 },
  'Laboratório Aurora': { price: 0.9 },
  'Diagnósticos Jacarandá': { price: 1.1 },
  'Hospital Vale Sereno': { price: 0.95 },
  'Laboratório São Lucas da Serra': { price: 1, basic: true },
};

/**
 * Joins by the exact `nomePrestador`, before it is put in capitals, so a renamed provider silently
 * drops out. Those without an entry in `prices` become an empty array, which `flatMap` removes.
 * `code` is text because the codes in paths are compared with it as text.
 */
const providers = network.flatMap((provider) => {
  const level = prices[provider.nomePrestador];
  const name = provider.nomePrestador.toUpperCase();
  return level ? { ...provider, ...level, name, code: String(provider.codigoPrestador) } : [];
});

/**
 * `accepted` stays false in this shared template; a member's acceptance is kept in `answerOf`.
 */
const term: TermoCopart = {
  templateContentHeader:
    '<p>O simulador mostra uma <strong>estimativa</strong> da sua coparticipação, com base no seu contrato e nos preços de cada prestador.</p><p>O valor cobrado pode ser outro, conforme os procedimentos realizados, as isenções e as regras do contrato. A simulação não é uma autorização.</p>',
  clauses: [{ templateContent: 'Li e aceito os Termos de Uso do simulador.', accepted: false }],
};

/** Stays empty until the member has accepted the terms. */
const answerOf = perMember((): { status?: number } => ({}));

/** What exams would cost the insured, and the terms that they accept before they ask for it. */
const copaymentSimulator: Area = ({ get, post }) => {
  const root = 'Produto/dezeviz';

  get(`${root}/termos/template/:kind`, () => [term]);
  // Null until the terms are accepted, then the stored object with status 1.
  get(`${root}/termos/status/:kind`, ({ member }) =>
    answerOf(member).status ? answerOf(member) : null,
  );
  post<{ terms: TermoCopart[] }>(`${root}/termos/resposta`, ({ member, body }) => {
    // The first clause of the first term decides. An empty list of terms or clauses counts as not
    // accepted.
    if (!body.terms[0]?.clauses[0]?.accepted) throw new Refusal('Aceite os termos para continuar.');
    answerOf(member).status = 1;
    return true;
  });

  get(`${root}/saude/coparticipacao/exames`, () =>
    procedures.map(([code, name]) => ({ code: String(code), name })),
  );
  get(`${root}/saude/coparticipacao/prestadores`, () => providers.map(({ code }) => code));
  // `valores` keeps the order and length of the requested exams, so the app can match them by
  // position, and -1 marks an exam that the provider doesn't do. For 40304361,40901122 the
  // provider 'Laboratório São Lucas da Serra' gives 6.4 and -1.
  get(`${root}/saude/coparticipacao/valores/:card/:plan/:exams/:providers`, ({ params }) =>
    providers
      .filter(({ code }) => params.providers?.split(',').includes(code))
      .map((provider) => ({
        codPrestador: provider.code,
        nomePrestador: provider.name,
        valores: (params.exams ?? '').split(',').map((code) => share(provider, code) ?? -1),
      })),
  );

  /** Only the plans that an employer pays for have a co-payment. */
  get(`${root}/saude/copart/consulta-plano-contrato`, ({ member }): PlanosComCopart => ({
    results: contractsOf(member, 'saude')
      .filter(({ plan }) => plan.tipoContratacao === 'Coletivo Empresarial')
      .map((contract) => ({
        beneficiario: cardsOf(member, contract)
          .filter(({ person }) => person === member.person)
          .map(({ numero }) => ({
            numeroDoBeneficiario: numero,
            plano: [
              {
                codTSContrato: `9${contract.numero}`,
                nomePlano: contract.plan.nome.toUpperCase(),
                codPlano: contract.plan.codigoRegistroAns,
                numeroContrato: contract.numero,
                codigoRede: contract.plan.rede.slice(0, 4),
                nomeRede: contract.plan.rede,
              },
            ],
          })),
      })),
  }));

  get(`${root}/saude/copart/obter-procedimentos-copart`, () => ({
    procedimentos: procedures.map(([itemMedico, nomeItem, nomeSinonimo]) => ({
      itemMedico,
      nomeItem,
      nomeSinonimo,
    })),
  }));

  get(`${root}/saude/coparticipacao/dados-simulacao`, ({ query }) => {
    const { latitude, longitude, procedimentos, codTSContrato, codigoRede } = query;
    // `Number` gives NaN for missing or unreadable coordinates, and both NaN and 0 are refused.
    // `codigoRede` isn't required: without it the providers of all networks are considered.
    if (!Number(latitude) || !Number(longitude) || !procedimentos || !codTSContrato) {
      throw new Refusal('Informe o plano, o local e os procedimentos.');
    }
    const codes = procedimentos.split(',');
    // A provider with none of the procedures is left out, while one with some of them stays and
    // shows how many it has.
    const offers = providers
      .filter(({ networks }) => !codigoRede || networks.includes(codigoRede))
      .map((provider) => offer(provider, codes, Number(latitude), Number(longitude)))
      .filter(({ qtdProcRetornados }) => qtdProcRetornados);
    // Turns the formatted total back into a number for sorting. Replacing one comma is enough,
    // because `decimal` writes no thousands separator: '1234,50' becomes 1234.5.
    const total = (one: PrestadorCopart) => Number(one.valorTotalEmProcedimentos.replace(',', '.'));
    // Leave out providers that lack one of the procedures: their total only looks cheap.
    const [cheapest] = offers
      .filter(({ qtdProcRetornados }) => qtdProcRetornados === codes.length)
      .sort((a, b) => total(a) - total(b));
    // Sorts a copy, since `sort` works in place and the answer should keep the provider order.
    // Incomplete offers may be the nearest, though they can't be the cheapest.
    const [nearest] = [...offers].sort((a, b) => Number(a.distancia) - Number(b.distancia));
    // Compares by identity, so at most one offer gets each 'S', even when totals or distances tie.
    // If no provider has all the procedures, `cheapest` is undefined and each offer gets 'N'.
    const prestador = offers.map((one) => ({
      ...one,
      indMenorValor: one === cheapest ? 'S' : 'N',
      indMaisProximo: one === nearest ? 'S' : 'N',
    }));
    return { results: { prestador } };
  });
};

export default copaymentSimulator;

/**
 * Taken from the joined list, so it includes `price`, `basic`, `name` and `code` besides the
 * network's own fields.
 */
type Provider = (typeof providers)[number];

/**
 * Undefined means that the code is unknown or the provider doesn't do the exam. Hemograma at a
 * factor of 1.35 gives 6.4 × 1.35 = 8.64. The limit of 25 for a `basic` provider applies to the
 * base amount, before the factor: the X-ray at 16.7 passes and the ultrasound at 48.3 doesn't. A
 * new exam's base amount therefore also decides whether basic providers offer it.
 */
function share({ price, basic }: Provider, code: string): number | undefined {
  const amount = procedures.find(([one]) => one === Number(code))?.[3];
  return !amount || (basic && amount > 25) ? undefined : Math.round(amount * price * 100) / 100;
}

/**
 * Only the procedures that the provider does enter the total and the details, while
 * `qtdProcRequisitados` counts all that were asked for. For 40302040 and 40901122 the basic
 * provider returns 1 of 2 with a total of '3,20'. The total adds amounts already rounded by
 * `share`, so it matches the listed lines.
 */
function offer(provider: Provider, codes: string[], lat: number, lng: number): PrestadorCopart {
  const decimal = (amount = 0) => amount.toFixed(2).replace('.', ',');
  const { endereco } = provider;
  const offered = codes.filter((code) => share(provider, code));
  return {
    nomePrestador: provider.name,
    codPrestador: provider.code,
    codPrestadorTS: `TS${provider.code}`,
    distancia: kilometres(provider, lat, lng),
    latitude: String(endereco.latitude),
    longitude: String(endereco.longitude),
    valorTotalEmProcedimentos: decimal(
      offered.reduce((sum, code) => sum + (share(provider, code) ?? 0), 0),
    ),
    qtdProcRetornados: offered.length,
    qtdProcRequisitados: codes.length,
    coparticipacao: offered.map((code) => ({
      codProcedimento: code,
      valParticipacao: decimal(share(provider, code)),
    })),
    txtEndereco: `${endereco.logradouro}, ${endereco.numero}`.toUpperCase(),
    nomeBairro: endereco.bairro?.toUpperCase(),
    nomeMunicipio: 'SÃO PAULO',
    sglUF: 'SP',
  };
}
