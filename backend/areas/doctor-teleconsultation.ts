/*
 * Lets a doctor open teleconsultations with patients and conclude them. Each member has a list of
 * consultations, newest first, which the routes read and extend in place. The set of concluded
 * numbers and the counter behind the numbers are shared by all members. Opening needs a patient's
 * card number and its current token; concluding needs the number that the consultation was given.
 */
import type {
  ConsultaProfissional,
  SolicitacaoConsultaProfissional,
} from '../../src/app/teleconsultation/professional/consulta-profissional.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import { cardToken } from '../card-token.ts';
import { doctorSituations } from '../content/teleconsultation.ts';
import { moment, now } from '../dates.ts';
import type { Member } from '../members.ts';
import { partnerPage } from '../pages.ts';
import type { Card } from '../people/records.ts';

const base = 'profissional/teleconsulta';

/** The teleconsultations that a doctor opens with a patient's card and its token. */
const doctorTeleconsultation: Area = ({ people, get, post }) => {
  // These are the cards of all people, not just the member's own family, since a doctor attends
  // other people.
  const allCards = () => people.flatMap(({ contracts }) => contracts.flatMap(({ cards }) => cards));
  const concluded = new Set<string | undefined>();
  // Shared by all doctors, so that no two consultations get the same number: 30551200, then
  // 30551201. `concluded` relies on this, as it holds numbers without their member.
  let count = 0;
  // A doctor starts with up to three consultations, from 1, 10 and 19 days ago, the second of them
  // denied. Members without a `crm` start with none.
  const opened = perMember((member) =>
    (member.crm ? allCards().slice(0, 3) : []).map((card, index) =>
      consultation(
        card,
        moment(-1 - index * 9, '14:20'),
        index === 1 ? 'Beneficiário em carência para este procedimento.' : null,
      ),
    ),
  );

  get(`${base}/badges-situacao`, () => doctorSituations);
  get(`${base}/consultas`, ({ member }) => opened(member));
  get(`${base}/dados-usuario/:card`, ({ member, params }) => {
    const { person } = patient(member, params.card);
    return { email: person.email, telefoneCelular: person.telefone };
  });

  post<SolicitacaoConsultaProfissional>(`${base}/nova-consulta`, ({ member, body }) => {
    const card = patient(member, body.numeroCarteira);
    if (body.tokenBeneficiario !== cardToken(card.numero).token)
      throw new Refusal('Token inválido ou vencido. Peça um novo ao paciente.');
    // Put at the front to keep the newest first.
    opened(member).unshift(consultation(card, now(), null));
    return true;
  });

  post<{ numeroGuiaOperadora: string }>(`${base}/finalizar-consulta`, ({ member, body }) => {
    const found = opened(member).find(
      ({ numeroGuiaOperadora }) => numeroGuiaOperadora === body.numeroGuiaOperadora,
    );
    // A denied consultation has no room to meet in, so it is treated as if it did not exist.
    if (!found || found.motivoGlosa) throw new Refusal('Teleconsulta não encontrada.');
    if (concluded.has(found.numeroGuiaOperadora))
      throw new Refusal('Este atendimento já foi concluído.');
    concluded.add(found.numeroGuiaOperadora);
    return true;
  });

  // The check for a doctor comes first, so other members are refused before any card is looked up.
  function patient(member: Member, numero: string | undefined): Card {
    if (!member.crm) throw new Refusal('Somente médicos cooperados podem criar teleconsultas.');
    const card = allCards().find((candidate) => candidate.numero === numero);
    if (!card) throw new Refusal('Cartão não encontrado.');
    return card;
  }

  // Takes the next number, so each call uses one up. Only a consultation without a denial gets
  // room links; the doctor's is the patient's with a role added.
  function consultation(
    { numero, person }: Card,
    dataSolicitacao: string,
    motivoGlosa: string | null,
  ): ConsultaProfissional {
    const numeroGuiaOperadora = String(30551200 + count++);
    const room = `${partnerPage('telemedicina')}?sala=${numeroGuiaOperadora}`;
    return {
      numeroGuiaOperadora,
      nomeBeneficiario: person.nome,
      numeroCarteira: numero,
      dataSolicitacao,
      motivoGlosa,
      ...(!motivoGlosa && {
        urlSalaAtendimentoProfissionalMobileOriginal: `${room}&papel=medico`,
        urlPaciente: room,
      }),
    };
  }
};
export default doctorTeleconsultation;
