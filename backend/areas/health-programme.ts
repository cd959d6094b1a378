/*
 * Runs a health programme around a patient's card: consent, registration, glucose readings from a
 * meter, questionnaires and tips. State is kept per card, and `patientOf` is the way to it; some
 * routes name the patient by card number, others by a shorter code that `patient` resolves among
 * the cards the member can see. Sending or reading measurements and answering a form need consent
 * first, while forms and tips can be read without it.
 */
import { caminhosSaude } from '#core/config/caminhos';
import { lerDia } from '#core/text/dia';
import { type Codigo, mesmoCodigo } from '#core/text/mesmo-codigo';
import type {
  BuscaDeSinaisVitais,
  CriaAtendimentoMvRequest,
  RespostasDoFormulario,
  SinalVital,
} from '../../src/app/health/programme/programa.ts';
import { type Area, Refusal } from '../api.ts';
import { ownCard, perCard, visibleCards } from '../content/health/cards.ts';
import { forms, term, tips } from '../content/health/programme.ts';
import { day, moment } from '../dates.ts';
import { type Member, age } from '../members.ts';
import type { Card } from '../people/records.ts';

/**
 * One value for every second day, oldest first: the ten readings run from 20 days ago to 2 days
 * ago.
 */
const glucose = [104, 118, 96, 142, 111, 88, 57, 101, 126, 109];

/** The Lumio Bem programme, for adults. Its answers have no envelope. Holders take part from the start. */
const healthProgramme: Area = ({ get, post }) => {
  // Only a holder's card starts registered and with readings; the others start empty. Nobody has
  // consented at first, so even a holder must accept the term before seeing the readings.
  const patientOf = perCard(({ parentesco }) => ({
    registered: parentesco === 'Titular',
    consented: false,
    answered: new Set<number>(),
    readings: (parentesco === 'Titular' ? glucose : []).map((valor, index): SinalVital => ({
      dataColeta: moment(2 * index - 20, index % 2 ? '13:40' : '07:15'),
      valor,
      localAfericao: index % 2 ? 2 : 3,
    })),
  }));
  // The last ten digits as a number. Leading zeros are lost, so a card cannot be rebuilt from its
  // code and has to be found by comparing codes.
  const codeOf = ({ numero }: Card) => Number(numero.slice(-10));

  // Finds the state behind a code, looking only through cards that the member can see. Callers
  // that handle health data pass true for `needsConsent` and get a 403 until the term is accepted.
  function patient(member: Member, code: number, needsConsent = false) {
    const found = patientOf(
      ownCard(member, visibleCards(member).find((card) => mesmoCodigo(codeOf(card), code))?.numero),
    );
    if (needsConsent && !found.consented)
      throw new Refusal('Aceite o termo de consentimento.', null, 403);
    return found;
  }

  get('produto/termo/getTextoTermo', () => Response.json(term));
  get('produto/termo/beneficiarioAcessoLumio/:card', ({ member, params }) =>
    Response.json({ permiteAcessoProgramaLumio: age(ownCard(member, params.card).person) >= 18 }),
  );
  post<{ cdPaciente: number }>('produto/termo/getTermoConsentimentoValido', ({ member, body }) =>
    Response.json({ Valido: patient(member, body.cdPaciente).consented }),
  );
  // Accepting and cancelling differ only in the value they set. Cancelling deletes nothing:
  // readings and answered forms are there again after a new consent.
  for (const [path, Valido] of [
    ['gravar', true],
    ['cancelar', false],
  ] as const) {
    post<{ cdPaciente: number }>(`produto/termo/${path}TermoConsentimento`, ({ member, body }) => {
      patient(member, body.cdPaciente).consented = Valido;
      return Response.json({ TxMensagem: 'Termo atualizado.', Valido });
    });
  }

  const meter = 'produto/glicosimetro';
  // The answer is the bare letter S or N as text, not JSON.
  post<{ carteira: string }>(
    `${meter}/participaProgramaLumio`,
    ({ member, body }) =>
      new Response(patientOf(ownCard(member, body.carteira)).registered ? 'S' : 'N'),
  );
  // Here `cdPaciente` holds a card number, unlike in the other routes, where it is the short code.
  // This route turns the one into the other.
  post<{ cdPaciente: string }>(`${meter}/getCodigoPaciente`, ({ member, body }) => {
    const card = ownCard(member, body.cdPaciente);
    if (!patientOf(card).registered) throw new Refusal('Paciente não encontrado.', null, 404);
    return Response.json({ nrPaciente: codeOf(card) });
  });
  // Returns a plain object, while the other routes here build their own Response. The address is
  // fixed, but its e-mail and phone are those of the member who asks.
  get(`${meter}/dados-cadastrais`, ({ member }) => {
    const { email, telefone } = member.person;
    return {
      // The family begins with the holder, not with the member who asks.
      familias: [
        {
          beneficiarios: visibleCards(member).map(({ person }) => ({
            cpf: person.cpf,
            dataNascimento: person.dataNascimento,
            estadoCivil: age(person) < 18 ? 'Solteiro' : 'Casado',
            nomeMae: `Maria ${person.nome.split(' ').slice(1).join(' ')}`,
          })),
        },
      ],
      enderecos: [
        {
          logradouro: 'Rua das Acácias',
          numero: '120',
          bairro: 'Centro',
          codigo: '3550308',
          cidade: 'São Paulo',
          cep: '01310100',
          estado: 'SP',
          email,
          telefone,
        },
      ],
      dataValidadeCarteira: day(730),
    };
  });
  post<CriaAtendimentoMvRequest>(`${meter}/criaAtendimentoMv`, ({ member, body }) => {
    const { readings } = patient(member, body.cdPaciente, true);
    if (!body.medicoes.length)
      return Response.json({ Valido: 'N', TxMensagem: 'O aparelho não enviou nenhuma aferição.' });
    // A meter sends all its stored readings every time: skip those that were saved before.
    for (const { dataHoraColeta, valorSinalVital, localAfericao } of body.medicoes) {
      // Cuts off fractions and time zone, so that "2024-05-03T07:15:00.000Z" becomes
      // "2024-05-03T07:15:00". The time is what identifies a reading, so without the cut the same
      // one could be saved twice. Repeats within one upload are skipped too, because the list
      // grows during the loop.
      const dataColeta = dataHoraColeta.slice(0, 19);
      if (readings.some((reading) => reading.dataColeta === dataColeta)) continue;
      readings.push({
        dataColeta,
        valor: Number(valorSinalVital),
        localAfericao: Number(localAfericao),
      });
    }
    return Response.json({ Valido: 'S', TxMensagem: '' });
  });
  post<BuscaDeSinaisVitais>(`${meter}/pesquisaSinaisVitaisPaciente`, ({ member, body }) => {
    // Without readable dates the search covers the last 30 days up to today.
    const [from, to] = [lerDia(body.dataInicio) ?? day(-30), lerDia(body.dataFim) ?? day()];
    // Dates are compared as text, which works because they are in ISO order. The upper limit is
    // compared with the day alone: "2024-05-03T07:15:00" sorts after "2024-05-03", so the last
    // day's readings would otherwise be lost. `filter` makes a new array, so sorting newest first
    // leaves the stored order alone.
    const sinaisVitais = patient(member, body.cdPaciente, true)
      .readings.filter(({ dataColeta }) => dataColeta >= from && dataColeta.slice(0, 10) <= to)
      .sort((a, b) => b.dataColeta.localeCompare(a.dataColeta));
    return Response.json({ valido: sinaisVitais.length > 0, sinaisVitais });
  });

  const formOf = (code: Codigo) => forms.find(({ codigo }) => mesmoCodigo(codigo, code));
  // Groups or questions that are absent count as empty lists.
  const questionsOf = ({ listaGrupo }: (typeof forms)[number]) =>
    (listaGrupo ?? []).flatMap(({ listaPergunta }) => listaPergunta ?? []);

  post<{ nrCarteira: string }>(caminhosSaude.cadastroPaciente, ({ member, body }) => {
    const card = ownCard(member, body.nrCarteira);
    // Registration does not imply consent, which is still asked for separately.
    patientOf(card).registered = true;
    return Response.json({ pCdPaciente: codeOf(card), pTxMensagem: '', pValido: 'S' });
  });
  // An unknown form becomes null, because `Response.json` throws on undefined.
  get(`${caminhosSaude.formulario}/:id`, ({ params }) => Response.json(formOf(params.id) ?? null));
  get(`${caminhosSaude.formulariosPendentes}/:card`, ({ member, params }) => {
    const { answered } = patientOf(ownCard(member, params.card));
    return Response.json(
      forms
        .filter(({ codigo }) => !answered.has(codigo))
        .map((form) => ({
          codigoFormulario: form.codigo,
          descricao: form.descricao,
          quantidadePerguntas: questionsOf(form).length,
        })),
    );
  });
  get(`${caminhosSaude.orientacoes}/:card`, ({ member, params }) => {
    const { answered } = patientOf(ownCard(member, params.card));
    // Fixed tips are always sent; the others appear once the card has at least one answered form.
    return Response.json(tips.filter(({ envioFixo }) => envioFixo || answered.size));
  });
  post<RespostasDoFormulario>(caminhosSaude.respostasFormulario, ({ member, body }) => {
    // The card number is turned into its code and back because `patient` is where consent is
    // checked.
    const { answered } = patient(member, codeOf(ownCard(member, body.codigoBeneficiario)), true);
    const form = formOf(body.codigoFormulario);
    // Problems are returned as a list of messages with a normal status; null means that the form
    // was accepted.
    if (!form) return Response.json(['Formulário não encontrado.']);
    // A required question counts as answered if some item picks one of its options. For types that
    // begin with T the item must also contain text, so choosing the option alone is not enough.
    const missing = questionsOf(form).filter(
      ({ obrigatorio, listaOpcao, tipo }) =>
        obrigatorio &&
        !body.listaRespostaItem.some(
          ({ codigoOpcao, texto }) =>
            listaOpcao?.some(({ codigo }) => mesmoCodigo(codigo, codigoOpcao)) &&
            (texto || !tipo.startsWith('T')),
        ),
    );
    if (missing.length) return Response.json(missing.map(({ nome }) => `Responda: ${nome}`));
    // Only the fact that the form was answered is kept, not the answers. It takes the form off the
    // pending list.
    answered.add(form.codigo);
    return Response.json(null);
  });
};

export default healthProgramme;
