/*
 * Checks which channels `filtrarAtendimentos` leaves to members of an insurer and of a
 * cooperative.
 */
import { environment } from '#core/config/environment';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { singular } from '../../../../../tenants/singular';
import { filtrarAtendimentos } from './canais';

const { SEGURO_SAUDE, ODONTO, PLANO_SAUDE } = AreaInternaApp;
/**
 * The dentist is bound to a product, with its code as a string, while the areas are numbers. The
 * channel without a name must never appear.
 */
const canais = [
  { nome: 'Guia Médico' },
  { nome: 'Teleorientação', idFuncionalidade: 1 },
  { nome: 'Agendamento', idFuncionalidade: 9 },
  { nome: 'Dentista', produtos: [String(ODONTO)] },
  { nome: '' },
];

// In the second row the dentist's product matches, yet it is left out: an insurer's member without
// health insurance keeps only the guide and function 1.
it.each([
  ['an insurer’s health member', {}, [SEGURO_SAUDE], 'Guia Médico,Teleorientação,Agendamento'],
  ['an insurer’s dental member', {}, [ODONTO], 'Guia Médico,Teleorientação'],
  ['a cooperative’s member', singular, [PLANO_SAUDE], 'Guia Médico,Teleorientação,Agendamento'],
  [
    'one with a dental plan as well',
    {},
    [SEGURO_SAUDE, ODONTO],
    'Guia Médico,Teleorientação,Agendamento,Dentista',
  ],
])('leaves to %s what is for him', (_, ambiente, areas, nomes) => {
  Object.assign(environment, ambiente);
  expect(
    filtrarAtendimentos(canais, areas)
      .map(({ nome }) => nome)
      .join(),
  ).toBe(nomes);
});
