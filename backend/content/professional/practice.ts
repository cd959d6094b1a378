import { day } from '../../dates.ts';
import { pick } from '../network.ts';

export const patients = [
  'Helena Duarte Prado',
  'Renato Vilela',
  'Maria Aparecida dos Santos Albuquerque',
  'Caio Nogueira',
  'Teresa Sampaio',
  'Joaquim Farias',
  'Lúcia Bastos',
];

/** The services that the doctor bills, each with the statement's event that it belongs to. */
export const services = [
  {
    event: '101',
    kind: '1',
    code: '10101012',
    name: 'Consulta em consultório',
    price: 128,
    count: 84,
  },
  { event: '102', kind: '2', code: '40101010', name: 'Eletrocardiograma', price: 46.5, count: 38 },
  {
    event: '102',
    kind: '2',
    code: '40901106',
    name: 'Ecocardiograma transtorácico',
    price: 264,
    count: 12,
  },
  { event: '103', kind: '3', code: '10102019', name: 'Visita hospitalar', price: 112, count: 9 },
  {
    event: '201',
    kind: '4',
    code: '10104011',
    name: 'Plantão de sobreaviso',
    price: 640,
    count: 2,
  },
];

export function serviceOf(index: number): (typeof services)[number] {
  return pick(services, index);
}

export interface Month {
  ano: number;
  mes: number;
}

/** The month that lies some months before the current one. */
export function monthsAgo(count: number): Month {
  const [year = 0, month = 0] = day().split('-').map(Number);
  const index = year * 12 + month - 1 - count;
  return { ano: Math.floor(index / 12), mes: (index % 12) + 1 };
}

/** How many months ago "202403" or "2024-03-31" is. */
export function ageOf(period: string): number {
  const digits = period.replaceAll('-', '');
  const { ano, mes } = monthsAgo(0);
  return (ano - Number(digits.slice(0, 4))) * 12 + mes - Number(digits.slice(4, 6));
}

export function written({ ano, mes }: Month): string {
  return `${String(mes).padStart(2, '0')}/${ano}`;
}

/** The services of a month, which differ a little from one to the next. */
export function servicesOf(age: number): ((typeof services)[number] & { total: number })[] {
  return services.map((service) => {
    const count = Math.round(service.count * pick([0.94, 1, 0.88, 1.08, 0.79], age));
    return { ...service, count, total: count * service.price };
  });
}

export function producedIn(age: number, event?: string): number {
  return servicesOf(age)
    .filter((service) => !event || service.event === event)
    .reduce((sum, { total }) => sum + total, 0);
}
