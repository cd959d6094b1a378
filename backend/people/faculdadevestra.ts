/*
 * Builds the roll of a tenant whose people are students and not plan members: an account may carry
 * a `matricula`, and nobody has a contract or a policy.
 */
import { bornYearsAgo } from '../dates.ts';
import { everywhere } from './everywhere.ts';
import { type Roll, person } from './records.ts';

export function faculdadevestra(): Roll {
  const joana = person('52998224725', 'Joana Lima Cardoso', '1984-09-21', 'F');
  const diego = person('11840273151', 'Diego Martins Rocha', '1996-05-11', 'M');
  const caio = person('90537264116', 'Caio Lima Cardoso', bornYearsAgo(16), 'M');
  const { aparecida, sandra, otavio } = everywhere();

  // A `Roll` must have `contracts`, so the list is empty and not absent; `policies` is optional
  // and can be left out.
  return {
    contracts: [],
    accounts: [
      { person: joana, goodFor: 'aluna com cursos em andamento', matricula: '2024001873' },
      {
        person: diego,
        goodFor: 'termo de consentimento sem resposta',
        matricula: '2023004416',
        semConsentimento: true,
      },
      { person: aparecida, goodFor: 'nome longo, senha vencida, sem curso', senhaVencida: true },
      { person: sandra, goodFor: 'primeiro acesso', status: 'none' },
      { person: caio, goodFor: 'primeiro acesso de menor', status: 'none' },
      { person: otavio, goodFor: 'cadastro sem confirmação', status: 'unconfirmed' },
    ],
  };
}
