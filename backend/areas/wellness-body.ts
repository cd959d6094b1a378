/*
 * Stores body measures and questionnaire answers and serves the histories and daily scores that
 * come from them. Measures sent on their own or within the initial questionnaire pass through the
 * same checked, which picks the known fields and holds them to bounds. Histories go through asked,
 * which applies the period and the limit. Answers are held per member under the questionnaire's
 * name, and the latest set replaces the one before.
 */
import { lerDia } from '#core/text/dia';
import { Refusal } from '../api.ts';
import { brazilian, day } from '../dates.ts';
import type { Member } from '../members.ts';
import { type Measure, amount, bodyMassIndexes, measures, sexAndBirth } from '../wellness/body.ts';
import { engineArea, inPeriod } from '../wellness/engine.ts';
import { now } from '../wellness/pages.ts';
import {
  familyQuestions,
  feelingQuestions,
  habitQuestions,
  initialQuestions,
} from '../wellness/questions.ts';
import { type Answers, type Questionnaire, answered, scoreOn } from '../wellness/scores.ts';

/**
 * Also the list of fields that checked recognises: a measure without an entry here isn't picked
 * out or tested.
 */
const bounds: Record<string, [least: number, most: number]> = {
  altura: [0.8, 3],
  circunferenciaCintura: [30, 250],
  peso: [20, 300],
  percentualGordura: [2, 70],
  bpmRepouso: [25, 220],
  pressaoSistolica: [60, 260],
  pressaoDiastolica: [30, 160],
  colesterolTotal: [40, 700],
  hdl: [5, 200],
  ldl: [10, 500],
  triglicerideos: [10, 2000],
  glicose: [20, 700],
};

/** Picks the measures out of the fields, as numbers, and refuses impossible ones. */
function checked(fields: Record<string, unknown>): Record<string, number> {
  // Missing, empty and zero fields count as not given, so they are passed over instead of being
  // refused as out of range.
  const given = Object.entries(bounds).filter(([name]) => fields[name]);
  // Gathers the faults of the whole form, so that one refusal can mark each wrong field. The
  // negated test also catches values that aren't numbers.
  const faults = given
    .filter(
      ([name, [least, most]]) => !(amount(fields[name]) >= least && amount(fields[name]) <= most),
    )
    .map(([name, [least, most]]) => [
      name,
      `Informe um valor entre ${least} e ${most}`.replace('.', ','),
    ]);
  if (faults.length)
    throw new Refusal('Confira os valores informados.', Object.fromEntries(faults));
  return Object.fromEntries(given.map(([name]) => [name, amount(fields[name])]));
}

/** The records of the period that was asked for, the latest last. */
function asked<T extends { data: string }>(records: T[], query: Record<string, string>): T[] {
  // Sorted from earliest to latest before the cut, so the limit drops the oldest records: a limit
  // of 2 on five records keeps the last two. Without a limit, 250 remain.
  return records
    .filter(({ data }) => inPeriod(data, query))
    .sort((a, b) => String(lerDia(a.data)).localeCompare(String(lerDia(b.data))))
    .slice(-Number(query.limite || 250));
}

function keep(member: Member, questionnaire: Questionnaire, answers: Answers): string {
  answered(member)[questionnaire] = { answers, at: now() };
  return 'Respostas salvas com sucesso!';
}

/** What the health score is made of: body values and questionnaires. */
const wellnessBody = engineArea(({ get, post }) => {
  get('zad-iziro/pontuacoes-saude', ({ member, query }) => ({
    data: Array.from({ length: 90 }, (_, index) => day(index - 89))
      .filter((date) => inPeriod(date, query))
      .map((date) => scoreOn(member, date)),
  }));

  // Registers a reading and a writing route for each kind of measure. The body mass index below
  // has just a reading route, because it is worked out and not entered.
  for (const [kind, records] of Object.entries(measures)) {
    const path = `zad-iziro/avaliacao-fisica/${kind}`;
    get(path, ({ member, query }) => asked(records.of(member), query));
    post<Partial<Measure>>(path, ({ member, body }) => {
      const values = checked(body);
      if (!Object.keys(values).length) throw new Refusal('Informe ao menos uma medida.');
      // A measure sent without a date counts as today's; a date that can't be read is refused.
      const date = body.data ? lerDia(body.data) : day();
      if (!date || date > day()) {
        throw new Refusal('Confira a data.', { data: 'Informe uma data até hoje' });
      }
      const pulse = values.bpmRepouso ? { bpmRepouso: String(values.bpmRepouso) } : {};
      // The order of the spreads matters: the checked numbers replace what was sent, then the
      // resting pulse goes back to text, 62 becoming '62', and the date takes the Brazilian form.
      return records.add(member, { ...body, ...values, ...pulse, data: brazilian(date) });
    });
  }
  get('zad-iziro/avaliacao-fisica/imc', ({ member, query }) =>
    asked(bodyMassIndexes(member), query),
  );

  get('zad-iziro/questionario-inicial', () => initialQuestions);
  post<Answers>('zad-iziro/questionario-inicial', ({ member, body }) => {
    // Runs first, so an impossible value stops the request before a measure or the answers are
    // stored. Weight and height also join the measure histories, where they count like ones
    // entered there.
    const { peso, altura } = checked(body);
    const data = brazilian(day());
    if (peso) measures.peso.add(member, { data, peso });
    if (altura) measures.corpo.add(member, { ...sexAndBirth(member), data, altura });
    return keep(member, 'initial', body);
  });

  get('zad-iziro/estilo-vida-questionario', () => habitQuestions);
  get(
    'zad-iziro/estilo-vida-questionario/data-ultima-resposta',
    ({ member }) => answered(member).habits?.at,
  );
  post<Answers>('zad-iziro/estilo-vida', ({ member, body }) => keep(member, 'habits', body));

  get('zad-iziro/questionario-sentimentos', ({ member }) => {
    const last = answered(member).feelings;
    // Adds the member's previous answer to copies of the questions, since the originals are shared
    // by all members. Someone who hasn't answered yet gets undefined there.
    const listaQuestionario = feelingQuestions.map((step) => ({
      ...step,
      item: step.item.map((item) => ({ ...item, respostaAnterior: last?.answers[item.codigo] })),
    }));
    return { listaQuestionario, data: last?.at };
  });
  post<Answers>('zad-iziro/questionario-sentimentos', ({ member, body }) => {
    // Answers lie on a scale from 0 to 1, and a single one outside it, or one that isn't a number,
    // refuses the whole set.
    if (Object.values(body).every((answer) => amount(answer) >= 0 && amount(answer) <= 1)) {
      return keep(member, 'feelings', body);
    }
    throw new Refusal('Há respostas fora da escala.');
  });

  get('zad-iziro/ultimo-questionario-familiar', ({ member }) => ({
    listaQuestionario: familyQuestions,
    data: answered(member).family?.at,
  }));
  post<Answers>('zad-iziro/questionario-familiar', ({ member, body }) =>
    keep(member, 'family', body),
  );
});
export default wellnessBody;
