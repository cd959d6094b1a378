import type { Tenant } from '../../tenants/tenants.ts';
import type { Area } from '../api.ts';
import { moment } from '../dates.ts';
import { partnerPage } from '../pages.ts';

/** The notifications that the bell opens. */
const notifications: Area = ({ tenant, get }) => {
  get('Notificacao/notificacoes', ({ query }) =>
    [
      {
        id: 9003,
        dataRegistro: moment(-1, '16:20'),
        ...latest[tenant],
      },
      {
        id: 9002,
        titulo: 'Vacina da gripe disponível',
        texto: 'Veja quem deve tomar agora e onde se vacinar.',
        dataRegistro: moment(-4, '09:00'),
        idNovidade: '102',
      },
      // It has the same time as the notification above: the app has to tell them apart by their ids.
      {
        id: 9001,
        titulo: 'Pesquisa de satisfação',
        texto: 'Conte como foi a sua última consulta. Leva dois minutos.',
        dataRegistro: moment(-4, '09:00'),
        linkExterno: partnerPage('pesquisa'),
      },
    ]
      .filter(({ dataRegistro }) => dataRegistro > (query.dataRegistro ?? '').slice(0, 19))
      .map((notice) => ({
        perfil: 'vestra',
        img: `assets/img/notificacao/star-${tenant === 'dezeviz' ? 'blue' : 'green'}.svg`,
        ...notice,
      })),
  );
};
export default notifications;

/** The newest notification, about something that each app has. */
const latest: Record<Tenant, { titulo: string; texto: string; rota: string }> = {
  // Leads to the order that waits for the member's face.
  dezeviz: {
    titulo: 'Seu pedido de exame espera por você',
    texto: 'Confirme a ressonância magnética do joelho com a sua biometria facial.',
    rota: '/produtos/saude-seguradora-autorizacoes?numero=88210437',
  },
  odonto: {
    titulo: 'Seu reembolso foi pago',
    texto: 'O valor já está na sua conta. Veja os detalhes no histórico.',
    rota: '/produtos/odonto-reembolsos/historico-reembolsos',
  },
  singular: {
    titulo: 'Sua autorização foi aprovada',
    texto: 'O exame já pode ser marcado. Veja onde fazer no Guia Médico.',
    rota: '/produtos/autorizacoes/saudeSingular',
  },
  faculdadevestra: {
    titulo: 'Seu certificado está pronto',
    texto: 'Você concluiu o curso de Primeiros Socorros. Parabéns!',
    rota: '/faculdadevestra/certificados-curso',
  },
};
