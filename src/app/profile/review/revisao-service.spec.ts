/*
 * Checks which phone field of the update a corrected number ends up in.
 */
import type { DadosCadastraisDezeviZaude } from '../../lines/health/dados-cadastrais-saude';
import { corpoDaRevisao } from './revisao-service';

/**
 * One mobile phone with 11 digits including the area code, and one landline with 10, so each case
 * shows which of them was kept.
 */
const registro: DadosCadastraisDezeviZaude = {
  associado: '09940004410027000',
  codigo: '27',
  nome: 'Marina Souza',
  dataNascimento: '1985-03-05',
  sexo: 'F',
  tipo: 'T',
  grupoFamiliar: '0027',
  telefones: [
    { tipo: 'Celular', ddi: '55', ddd: '11', numero: '912345678' },
    { tipo: 'Residencial', ddi: '55', ddd: '11', numero: '32567410' },
  ],
};

// The first case replaces the mobile phone, the second the landline, and the foreign number
// neither.
it.each([
  ['+55 (11) 98765-4321', '11987654321', '1132567410'],
  ['(21) 3333-4444', '11912345678', '2133334444'],
  ['+47 9123 4567', '11912345678', '1132567410'],
])('puts %s in the place of the phone of its kind, if it has one', (phone, celular, residencial) =>
  expect(corpoDaRevisao(registro, { phone }, [])).toMatchObject({
    numeroCelular: celular,
    numeroResidencial: residencial,
  }),
);
