/*
 * Answers the app's questions about its configuration: switches, tabs, sign-up options, versions
 * and timers, most of them the same for everyone or dependent on the tenant. Routes registered
 * through open take no member, while the others do. Settings that members choose are kept per
 * member in ofUser; the PUT route replaces them, and the avatar route reads the photo from them.
 * Contact changes go straight into the member's person record instead.
 */
import { caminhos } from '#core/config/caminhos';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { type Area, perMember } from '../api.ts';
import { brazilian, seconds } from '../dates.ts';
import { productsOf } from '../members.ts';
import { demandNumber, isInsurer, releases } from '../tenant.ts';

const { Servicos, BemEstar, FaculdadeVestra, Vozodiz, Saude, Odonto, Vida } = TipoPlataforma;

interface UserConfiguration {
  fotoPerfil: string | null;
  novaFoto?: string;
  [field: string]: unknown;
}

/**
 * The settings sit inside a value wrapper so that the PUT route can swap the whole object while
 * the holder that perMember gives for the member stays the same.
 */
const ofUser = perMember((): { value: UserConfiguration } => ({
  value: {
    fotoPerfil: null,
    exibeAniversariante: true,
    exibeFotoAniversariante: true,
    privacidadeHealthScore: '1',
    privacidadeAtividade: '1',
  },
}));

/** What the back end decides about the app, and what members set for themselves. */
const configuration: Area = ({ tenant, people, files, open, get, put, post }) => {
  // Text rather than a boolean, because every switch in the list below carries its value as a
  // string.
  const hasBenefits = String(tenant !== 'faculdadevestra');

  // Written as an object for easy reading and turned into the list of chave and valor pairs that
  // the route sends.
  const switches = Object.entries({
    autenticacaoBiometrica: 'true',
    descricaoAssitencia: 'Assistência residencial 24 horas',
    exibirAssitencia: 'true',
    exibirBeneficios: hasBenefits,
    exibirCorretor: 'true',
    exibirNavbar: 'true',
    exibirVendas: 'true',
    habilitarLimpezaCacheLocalAparelho: 'false',
    habilitarModoOffline: 'false',
    habilitarTempoSessao: 'false',
    menuVantagens: hasBenefits,
    numeroContatoAssitencia: '0800 555 0177',
    numeroContatoCorretor: '0800 555 0142',
    profissional: 'true',
    verificacaoMenores18: 'true',
  }).map(([chave, valor]) => ({ chave, valor }));

  open.get('Configuracao/configuracao-aplicativo-cms', ({ query }) => {
    demandNumber(tenant, query.idTenant);
    // Without chave the whole list is returned. An unknown chave gives an empty list, not an
    // error.
    return switches.filter(({ chave }) => !query.chave || chave === query.chave);
  });

  open.get('Configuracao/configuracao-app', () => ({
    plataformas: platforms(),
    opcoesPrivacidade: [
      { id: 0, nome: 'Ninguém' },
      { id: 1, nome: 'Amigos' },
      { id: 2, nome: 'Público' },
    ],
  }));

  // Builds the tabs for this tenant, and their order in the array becomes their order in the app.
  function platforms() {
    const college = tab(
      FaculdadeVestra,
      'Faculdade Vestra',
      ['/faculdadevestra', 'home'],
      'fal fa-graduation-cap',
    );
    // In the college's tenant the college tab comes first, giving three tabs. For singular it
    // follows the two common ones and Odonto comes last, giving four. An insurer gets the two
    // common tabs and four of its own. Moving an entry here changes the ordem of those after it.
    const tabs = [
      ...(tenant === 'faculdadevestra' ? [college] : []),
      tab(Servicos, 'Serviços Vestra', ['/orbel', 'home'], 'far fa-home'),
      tab(BemEstar, 'Zad-Iziro', ['/zad-iziro', 'home'], 'fal fa-heartbeat'),
      ...(tenant === 'singular'
        ? [college, tab(Odonto, 'Odonto', ['/produtos', 'odonto'], 'fal fa-tooth')]
        : []),
      ...(isInsurer(tenant)
        ? [
            tab(Vozodiz, 'Vozodiz', ['/orbel', 'home'], 'far fa-home'),
            tab(Saude, 'Saúde', ['/produtos', 'saude-seguradora'], 'fal fa-heart-rate'),
            tab(Odonto, 'Odonto', ['/produtos', 'odonto'], 'fal fa-tooth'),
            tab(Vida, 'Vida', ['/produtos', 'vida'], 'fal fa-hands-heart'),
          ]
        : []),
    ];
    // Numbering happens after the tenant's choices, so ordem runs from 1 without gaps. Inside this
    // callback, tab is the row and hides the function of the same name.
    return tabs.map((tab, index) => ({
      ...tab,
      ordem: index + 1,
      ativo: true,
      exibirLabel: tab.tipo === BemEstar,
    }));
  }

  open.get('Configuracao/configuracao-google-maps', () => 'chave-local');

  // Two of the sign-up ways depend on the tenant: CRM belongs to singular and matricula to the
  // college. The rest is equal for all.
  open.get(caminhos.configuracaoAutenticacao, () => ({
    habilitarCadastroRapido: true,
    habilitarCadastroCRM: tenant === 'singular',
    habilitarCadastroMatricula: tenant === 'faculdadevestra',
    habilitarRecuperacaoSenha: true,
    habilitarSenhaForteLogin: true,
    habilitarSenhaForteCadastroRecuperacao: true,
    autenticacaoPersonalizada: false,
    formaLogins: [{ tipo: 1, descricao: 'CPF' }],
  }));

  // The insurers have Keycloak for their web sites. The app knows no URL of that server and has no session on
  // it.
  open.get(caminhos.configuracaoSso, () =>
    isInsurer(tenant)
      ? { habilitarKeycloak: true, realmKeycloak: 'membros', clientIdKeycloak: 'portal' }
      : { habilitarKeycloak: false },
  );

  open.get(caminhos.controleVersao, ({ query }) => {
    demandNumber(tenant, query.idTenant);
    // The minimum and the latest version come from the same entry of releases, so raising it moves
    // both at once.
    return {
      versaoMinima: releases[tenant],
      ultimaVersao: releases[tenant],
      exibirLembrete: false,
      tituloAtualizacaoObrigatoria: 'Atualize o aplicativo',
      descricaoAtualizacaoObrigatoria:
        'Esta versão não funciona mais. Atualize para continuar cuidando da sua saúde por aqui.',
    };
  });

  open.get(caminhos.timestamp, () => seconds());
  open.get(caminhos.tempoSessao, ({ query }) => {
    demandNumber(tenant, query.idTenant);
    return { timer: 3600 };
  });
  open.get(caminhos.tempoCacheCartao, ({ query }) => {
    demandNumber(tenant, query.idTenant);
    return { timer: 60 };
  });

  get(caminhos.configuracaoAgendamento, () => ({
    ativo: true,
    ativoOnline: true,
    ativoPresencial: true,
    idAgendamentoApiConfiguracao: 2,
  }));

  get(caminhos.abas, ({ member }) => {
    // A line counts as present as soon as one of the member's products belongs to it; a member
    // without products gets false throughout.
    const has = (line: string) => productsOf(member).some((product) => product.line === line);
    return {
      saude: has('saude'),
      odonto: has('odonto'),
      vida: has('vida'),
      residencial: has('residencial'),
      previdencia: has('previdencia'),
    };
  });
  get(caminhos.abasMultiplasSecoes, () => ({ saude: false, odonto: false }));

  get(caminhos.configuracaoUsuario, ({ member }) => ofUser(member).value);
  post(caminhos.configuracaoUsuario, ({ member }) => ofUser(member).value);
  // The body replaces the stored settings as a whole, so a field the app leaves out is gone
  // afterwards.
  put<UserConfiguration>(caminhos.configuracaoUsuario, ({ member, body }) => {
    // The new photo is taken out of the body first, which keeps the image data itself out of the
    // stored settings.
    const { novaFoto, ...configuration } = body;
    if (novaFoto) {
      // Only the result of saving is stored. If saving yields nothing, the photo becomes null and
      // the avatar route falls back to the default icon.
      configuration.fotoPerfil = files.saveDataUrl('perfil.jpg', novaFoto) ?? null;
    }
    return (ofUser(member).value = configuration);
  });

  // The CPFs arrive as one text joined by hyphens, so each must be written without a hyphen of its
  // own. If the query has none, the filter matches nobody and the list is empty. People without a
  // photo get the default icon.
  get(caminhos.avatares, ({ query }) =>
    people
      .filter(({ person }) => query.cpfs?.split('-').includes(person.cpf))
      .map((member) => ({
        cpf: member.person.cpf,
        dataNascimento: brazilian(member.person.dataNascimento),
        avatar: ofUser(member).value.fotoPerfil ?? 'assets/icon/user.svg',
      })),
  );

  post<{ nome: string; email: string; telefone: string; senha?: string }>(
    'Configuracao/alterar-dados-cadastrais-perfil',
    ({ member, body }) => {
      // Only the page on which the insurer's members change their contacts sends the password.
      if (body.senha !== undefined && body.senha !== member.password) {
        // A wrong password is answered with a normal message instead of a refusal, and it returns
        // before anything is written.
        return { mensagem: 'Senha incorreta.' };
      }
      const { nome, email, telefone } = body;
      // Picks three fields by name, so the password or any other part of the body never reaches
      // the person record. The record is changed in place, and whatever else holds it sees the new
      // contacts.
      Object.assign(member.person, { nome, email, telefone });
      return { mensagem: '<b>Sua alteração de dados do perfil foi realizada.</b>' };
    },
  );
};
export default configuration;

/** The route goes as JSON text, which the app reads. */
function tab(tipo: number, nome: string, rota: string[], icone: string) {
  return { tipo, nome, rota: JSON.stringify(rota), icone };
}
