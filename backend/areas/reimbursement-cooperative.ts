/*
 * Serves the cooperative's reimbursements and previews, from the choices in the forms to sent
 * claims, saved favourites and a price table. Claims go through one `Claims` object, created when
 * the area is set up and shared by the handlers. Two loops register the same routes twice, once
 * for reimbursements and previews and once for favourite providers and bank accounts. The other
 * routes mostly answer from fixed lists or check a single step of the form.
 */
import { caminhosReembolso as paths } from '#core/config/caminhos';
import { type Codigo, mesmoCodigo } from '#core/text/mesmo-codigo';
import type { FiltroHistoricoReembolso } from '../../src/app/reimbursement/shared/reembolso.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import { banks } from '../content/banks.ts';
import { addressOf } from '../content/geography.ts';
import { messages, registry, table, teamRoles } from '../content/reimbursement.ts';
import { cardsOf } from '../members.ts';
import { partnerPage } from '../pages.ts';
import {
  cooperativeTypes,
  councilsOf,
  paymentTypes,
  previewTypes,
  situations,
  situationsWithoutPendency,
  specialtiesOf,
} from '../reimbursement/catalogue.ts';
import { type Sent, faultOfAccount, isWithinAYear } from '../reimbursement/checks.ts';
import { Claims, asHealthRecord, consultationPreview } from '../reimbursement/claims.ts';

/** The amount, in reais, above which the member is asked to look at it again. */
const USUAL_AMOUNT = 3000;

type Favourite = Record<string, string>;

/**
 * Each list is named after the field that holds its entries' id, so the loop below can use one
 * name for both.
 */
const favourites = perMember((): Record<string, Favourite[]> => ({
  idExecutante: [],
  idConta: [],
}));

/** Reimbursements and previews of the cooperative. */
const reimbursementCooperative: Area = ({ files, get, post }) => {
  // The callback narrows the cards to those that `cardsOf` gives for the member in that contract.
  const claims = new Claims('singular', cooperativeTypes, files, (member, contract, card) =>
    cardsOf(member, contract).includes(card),
  );

  get(paths.tiposProcedimento, () => cooperativeTypes);
  get(paths.tiposPrevia, () => previewTypes);
  // Depends on the order of the list: the first cooperative type has to stay the one for
  // consultations.
  get(paths.tipoPreviaConsulta, () => cooperativeTypes[0]);
  get(`${paths.especialidades}/:type`, ({ params }) => specialtiesOf(params.type));
  get(paths.conselhos, ({ query }) => councilsOf(query));
  get(`${paths.endereco}/:cep`, ({ params }) => addressOf(params.cep));
  // The registry may hold one provider or several under a document. Flattening gives a plain list
  // either way, and an empty one when the document is unknown.
  get(`${paths.prestador}/:document`, ({ params }) => [registry[params.document] ?? []].flat());
  get(paths.membrosEquipe, () => teamRoles);
  // The name goes as `descricao`, as with the banks and the team's roles.
  get(paths.tiposPagamento, () =>
    paymentTypes.map(({ nome, ...type }) => ({ ...type, descricao: nome })),
  );
  get(paths.bancos, () => banks);
  get(paths.situacoesReembolso, () => situationsWithoutPendency);
  get(paths.situacoesPrevia, () => situations.previa);
  // The keys of `messages` are the two query values joined by a space.
  get(paths.mensagens, ({ query }) => messages[`${query.chave} ${query.numero}`]);
  get(paths.ouvidoria, () => ({ telefone: '0800 555 0190', link: partnerPage('ouvidoria') }));

  // Gives the number of the member's own card, not a relative's, or undefined when they have none
  // among the patients.
  post(
    paths.carteirinha,
    ({ member }) =>
      claims.patientsOf(member).find(({ card }) => card.person === member.person)?.card.numero,
  );
  get(paths.agrupadorBiometria, ({ member, query }) => ({
    idAgrupadorBiometria: claims.patient(member, query.carteirinha).contract.numero,
  }));
  post<{ numeroCarteira: string }>(paths.possuiReembolso, ({ member, body }) => ({
    reembolso: !!claims.patient(member, body.numeroCarteira),
  }));

  // Each check adds its own message, so an answer can hold none, one or both. A recent date with
  // 3500 gives only the second, and exactly 3000 gives none.
  post<{ data: string; valor: string }>(paths.validarProcedimento, ({ body }) => [
    ...(isWithinAYear(body.data)
      ? []
      : [
          {
            idMensagem: '1',
            mensagem: 'Só é possível pedir reembolso de atendimentos dos últimos 12 meses.',
          },
        ]),
    ...(Number(body.valor) > USUAL_AMOUNT
      ? [
          {
            idMensagem: '2',
            mensagem: 'O valor está acima do usual. Se estiver certo, toque de novo em Próximo.',
          },
        ]
      : []),
  ]);
  // An empty list means that the document is accepted. Only the procedure's code is looked at.
  post<{ codProcedimento: Codigo }>(`${paths.reembolsos}/status-anexo`, ({ body }) =>
    cooperativeTypes.some(({ codigo }) => mesmoCodigo(codigo, body.codProcedimento))
      ? []
      : [{ mensagem: 'Este procedimento não aceita o documento.' }],
  );
  post<Favourite>(`${paths.reembolsos}/validar-dado-bancario`, ({ body }) => {
    const fault = faultOfAccount(body.codBanco, body.codAgencia, body.numContaCorrente);
    return fault ? { status: 'error', msg: [fault] } : { status: 'success', msg: [] };
  });

  // Each row has the path for sending and details, the path of the list, the kind of claim and the
  // types that `add` gets. The kind keeps the two sorts apart in the shared `Claims`.
  for (const [path, list, kind, types] of [
    [paths.reembolsos, paths.listarReembolsos, 'reembolso', cooperativeTypes],
    [paths.previas, paths.listarPrevias, 'previa', previewTypes],
  ] as const) {
    // The list gives only the person's name. The card's number comes with the details.
    post<FiltroHistoricoReembolso>(list, ({ member, body }) =>
      claims.page(member, kind, body).map((claim) => ({
        ...claim,
        segurado: { pessoa: { nome: claim.segurado.pessoa.nome } },
      })),
    );
    get(`${path}/:numero`, ({ member, params }) =>
      asHealthRecord(claims.find(member, kind, params.numero)),
    );
    post<Sent>(path, ({ member, body }) => ({
      protocolo: { ans: claims.add(member, kind, body, types).protocol },
    }));
  }
  post<{ numeroReembolso: number }>(paths.cancelarReembolso, ({ member, body }) =>
    claims.cancel(member, body.numeroReembolso),
  );
  // The patient is looked up for a preview here, unlike in the routes that leave out the kind.
  post<{ carteirinha: string; dataProcedimento: string }>(
    paths.calcularPrevia,
    ({ member, body }) =>
      consultationPreview(
        claims.patient(member, body.carteirinha, 'previa'),
        body.dataProcedimento,
      ),
  );

  // One counter serves both lists and all members, so no two favourites get the same id while the
  // area is running.
  let lastId = 0;
  // The last item names the fields that make two entries the same, besides the card: the tax
  // number for a provider, and bank, branch and account for an account.
  for (const [name, id, sameBy] of [
    ['prestador-favorito', 'idExecutante', ['numeroInscricaoFiscal']],
    ['dado-bancario-favorito', 'idConta', ['codBanco', 'codAgencia', 'numContaCorrente']],
  ] as const) {
    const path = `${paths.reembolsos}/${name}`;
    // The card in the query picks the entries, so favourites saved for one card do not show for
    // another.
    get(`${path}/:cpf`, ({ member, query }) =>
      favourites(member)[id].filter((one) => one.carteirinhaAssociado === query.carteirinha),
    );
    post<Favourite>(path, ({ member, body }) => {
      // Called for its check alone, before anything is saved. The result is not used.
      claims.patient(member, body.carteirinhaAssociado);
      const kept = favourites(member)[id];
      // All the fields have to match, the card included, so the same account can be saved once for
      // each card.
      if (
        kept.some((one) =>
          ['carteirinhaAssociado', ...sameBy].every((field) => one[field] === body[field]),
        )
      ) {
        return { codRetorno: '1', msgRetorno: 'Estes dados já estão nos seus favoritos.' };
      }
      // The id comes after the spread, so one sent in the body is overridden.
      kept.push({ ...body, [id]: String(++lastId) });
      return { codRetorno: '0', msgRetorno: 'Favorito salvo com sucesso.' };
    });
    post<Favourite>(`${path}/excluir`, ({ member, body }) => {
      const kept = favourites(member)[id];
      const index = kept.findIndex((one) => one[id] === body[id]);
      if (index < 0) return { codRetorno: '1', msgRetorno: 'Favorito não encontrado.' };
      // Removes the entry from the stored array itself, so nothing has to be written back.
      kept.splice(index, 1);
      return { codRetorno: null, msgRetorno: 'Favorito excluído com sucesso.' };
    });
  }

  // Looks for the term anywhere in code and name together, minding upper and lower case. An empty
  // term matches every row.
  get(paths.tabelaProcedimentos, ({ query }) =>
    table
      .filter(([code, name]) => `${code} ${name}`.includes(query.termo))
      .map(([itemMedico, nomeItem]) => ({ itemMedico, nomeItem })),
  );
  get(paths.tabelaAtendimentos, () =>
    ['Consultório', 'Ambulatorial', 'Internação'].map((descricao, index) => ({
      codigo: index + 1,
      descricao,
    })),
  );
  post<{ carteirinha: string; codigoProcedimento: string; quantidade: string }>(
    paths.tabelaCalculo,
    ({ member, body }) => {
      claims.patient(member, body.carteirinha);
      // Written as a negation so that text which is not a number is refused too: it becomes NaN,
      // and a test for zero or less would let it pass.
      if (!(Number(body.quantidade) > 0)) throw new Refusal('Informe a quantidade.');
      // The third item of a row is the price of one unit. An unknown code counts as 0, which
      // brings up the message below instead of a refusal.
      const total =
        (table.find(([code]) => code === body.codigoProcedimento)?.[2] ?? 0) *
        Number(body.quantidade);
      // The member's share is a fifth of the total: a price of 150 and a quantity of 2 give 300
      // and 60.
      return {
        calculoReembolso: total,
        calculoCoparticipacao: total * 0.2,
        mensagem: total
          ? ''
          : 'Procedimento não encontrado na tabela. Escolha um dos itens da lista.',
      };
    },
  );
};

export default reimbursementCooperative;
