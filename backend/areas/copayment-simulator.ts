import type {
  PlanosComCopart,
  PrestadorCopart,
  TermoCopart,
} from '../../src/app/finance/simulator/simulacao.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import { cardsOf, contractsOf } from '../members.ts';

/** Code, name, what it is also called, and the member's share at a middling provider. */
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

/** Each lies so many km from wherever the member is; some have no imaging. */
const providers = [
  { name: 'LABORATÓRIO BOA VISTA', street: 'RUA DAS ACÁCIAS, 120', km: 0.8, price: 1.1 },
  { name: 'CENTRO DIAGNÓSTICO AURORA', street: 'AVENIDA CENTRAL, 1500', km: 2.4, price: 0.9 },
  { name: 'ANÁLISES CLÍNICAS IPÊ', street: 'RUA DO BOSQUE, 48', km: 5.1, price: 1, basic: true },
  { name: 'HOSPITAL SANTA CLARA', street: 'AVENIDA DAS NAÇÕES, 900', km: 12.7, price: 1.35 },
  { name: 'CLÍNICA SERRA AZUL', street: 'ESTRADA DA SERRA, 2200', km: 34.2, price: 0.95 },
].map((provider, index) => ({ ...provider, code: String(7001 + index) }));

const term: TermoCopart = {
  templateContentHeader:
    '<p>O simulador mostra uma <strong>estimativa</strong> da sua coparticipação, com base no seu contrato e nos preços de cada prestador.</p><p>O valor cobrado pode ser outro, conforme os procedimentos realizados, as isenções e as regras do contrato. A simulação não é uma autorização.</p>',
  clauses: [{ templateContent: 'Li e aceito os Termos de Uso do simulador.', accepted: false }],
};

const answerOf = perMember(() => ({ status: 0 }));

/** What exams would cost the insured, and the terms of asking for it. */
const copaymentSimulator: Area = ({ get, post }) => {
  const root = 'Produto/dezeviz';

  get(`${root}/termos/template/:kind`, () => [term]);
  get(`${root}/termos/status/:kind`, ({ member }) => answerOf(member));
  post<{ terms: TermoCopart[] }>(`${root}/termos/resposta`, ({ member, body }) => {
    if (!body.terms[0]?.clauses[0]?.accepted) throw new Refusal('Aceite os termos para continuar.');
    answerOf(member).status = 1;
    return true;
  });

  get(`${root}/saude/coparticipacao/exames`, () =>
    procedures.map(([code, name]) => ({ code: String(code), name })),
  );
  get(`${root}/saude/coparticipacao/prestadores`, () => providers.map(({ code }) => code));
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
    const { latitude, longitude, procedimentos, codTSContrato } = query;
    if (!Number(latitude) || !Number(longitude) || !procedimentos || !codTSContrato) {
      throw new Refusal('Informe o plano, o local e os procedimentos.');
    }
    const codes = procedimentos.split(',');
    const prestador = providers
      .map((provider) => offer(provider, codes, Number(latitude), Number(longitude)))
      .filter(({ qtdProcRetornados }) => qtdProcRetornados);
    return { results: { prestador } };
  });
};

export default copaymentSimulator;

type Provider = (typeof providers)[number];

function share({ price, basic }: Provider, code: string): number | undefined {
  const amount = procedures.find(([one]) => one === Number(code))?.[3];
  return !amount || (basic && amount > 25) ? undefined : Math.round(amount * price * 100) / 100;
}

function offer(provider: Provider, codes: string[], lat: number, lng: number): PrestadorCopart {
  const decimal = (amount = 0) => amount.toFixed(2).replace('.', ',');
  const offered = codes.filter((code) => share(provider, code));
  return {
    nomePrestador: provider.name,
    codPrestador: provider.code,
    codPrestadorTS: `TS${provider.code}`,
    distancia: provider.km,
    latitude: String(lat + provider.km / 111),
    longitude: String(lng),
    valorTotalEmProcedimentos: decimal(
      offered.reduce((sum, code) => sum + (share(provider, code) ?? 0), 0),
    ),
    qtdProcRetornados: offered.length,
    qtdProcRequisitados: codes.length,
    indMenorValor: provider === providers[1] ? 'S' : 'N',
    indMaisProximo: provider === providers[0] ? 'S' : 'N',
    coparticipacao: offered.map((code) => ({
      codProcedimento: code,
      valParticipacao: decimal(share(provider, code)),
    })),
    txtEndereco: provider.street,
    nomeBairro: 'CENTRO',
    nomeMunicipio: 'SÃO PAULO',
    sglUF: 'SP',
  };
}
