import { person } from './records.ts';

/** People whom every tenant has: each is good for trying the same thing everywhere. */
export const everywhere = () => ({
  aparecida: person(
    '41190628562',
    'Maria Aparecida dos Santos Albuquerque Figueiredo',
    '1957-12-08',
    'F',
  ),
  sandra: person('62309481769', 'Sandra Regina Cordeiro', '1971-02-25', 'F'),
  otavio: person('73148025997', 'Otávio Brandão Leal', '1990-07-19', 'M'),
});
