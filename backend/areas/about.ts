import { NormalizeUtils } from '#core/text/normalize-utils';
import { tenants } from '../../tenants/tenants.ts';
import type { Area } from '../api.ts';
import { glossary } from '../content/glossary.ts';
import { partnerPage } from '../pages.ts';
import { picture } from '../pictures.ts';
import { isCollege } from '../tenant.ts';

const pageSize = 16;
const { fullNormalize } = NormalizeUtils;

/** The institutional page and the glossary. */
const about: Area = ({ tenant, open }) => {
  const { nomeTenant } = tenants[tenant];
  const contacts = [
    {
      icone: 'fa fa-phone',
      titulo: 'Central de atendimento',
      texto: 'Todos os dias, 24 horas',
      contatos: [{ titulo: 'Capitais e interior', valor: '0800 555 0142' }],
    },
    {
      icone: 'fa fa-map-marker',
      titulo: 'Sede',
      texto: 'Segunda a sexta, das 8h às 18h',
      contatos: [{ titulo: 'Endereço', valor: 'Rua das Acácias, 100, São Paulo - SP' }],
    },
    {
      icone: 'fa fa-envelope-o',
      titulo: 'Ouvidoria',
      texto: 'Para quem já falou com a central e não ficou satisfeito',
      contatos: [{ titulo: 'E-mail', valor: 'ouvidoria@exemplo.com.br' }],
    },
  ];

  open.get('Cms/institucional', () => ({
    imagemCapa: picture(isCollege(tenant) ? 'formatura' : 'hospital'),
    textoIntroducao: isCollege(tenant)
      ? `<p>A <strong>${nomeTenant}</strong> forma profissionais que cuidam de pessoas e de serviços de saúde.</p>`
      : `<p>A <strong>${nomeTenant}</strong> nasceu da união de médicos que acreditam em cuidado próximo e sem pressa.</p>`,
    textoCompleto:
      '<h3>Nossa história</h3><p>Começamos com 32 médicos em uma sala alugada. Hoje somos mais de 4 mil, em todas as regiões do país.</p>' +
      '<h3>No que acreditamos</h3><ul><li>Cada pessoa é atendida pelo nome.</li><li>Prevenir é melhor do que tratar.</li><li>O resultado é de todos os que trabalham aqui.</li></ul>',
    contatosStr: JSON.stringify(contacts),
    whatsapp: '11955550142',
    twitter: null,
    facebook: partnerPage('redes'),
    youtube: partnerPage('redes'),
  }));

  const entries = glossary.map(([titulo, descricao]) => ({ titulo, descricao }));
  open.get('Cms/glossarios', ({ query }) => {
    const first = (Number(query.pagina ?? 1) - 1) * pageSize;
    return entries.slice(first, first + pageSize);
  });
  open.get('Cms/glossarios/filtrar', ({ query }) => {
    const term = fullNormalize(query.termo);
    return entries.filter(({ titulo }) => fullNormalize(titulo).includes(term));
  });
};
export default about;
