import { environment } from '#core/config/environment';
import { ehIos } from '#core/config/plataforma';
import type { OnboardingSlide } from '../../../lines/health/saude-seguradora-service';

const PASTA = 'assets/img/2020/onboarding/';

/** The slides that present the app, with the pictures of this build. */
export function slidesDaApresentacao(): OnboardingSlide[] {
  return environment.theme === 'faculdadevestra' ? slidesDaFaculdade() : doPlano();
}

function doPlano(): OnboardingSlide[] {
  const singular = environment.tenant === 'singular';
  const dezeviz = environment.theme === 'dezeviz';
  const imagem = (nome: string) =>
    `${PASTA}${dezeviz ? 'dezeviz/' : ''}${singular ? 'brantis/' : ''}${nome}.${singular ? 'png' : 'svg'}`;
  return [
    {
      title: `Sabia que agora a ${singular ? 'Tavin' : 'Vestra'} te oferece um Ondara?`,
      imgUrl: imagem(dezeviz && !singular && ehIos() ? 'sing-ondara-ios' : 'sing-ondara'),
      description:
        'Faça a gestão completa dos seus produtos, além de ter acesso a parceiros e benefícios exclusivos.',
    },
    {
      title: 'Busque profissionais com facilidade',
      imgUrl: imagem('sing-medico'),
      description: 'Encontre atendimento próximo de você com os guias inteligentes.',
    },
    {
      title: 'Registre e acompanhe seus hábitos diários',
      imgUrl: imagem('sing-zad-iziro'),
      description: 'Desafios e metas para você se manter saudável de maneira fácil e divertida.',
    },
    {
      title: 'Todos os seus produtos por login único com CPF',
      imgUrl: imagem('sing-cpf'),
      description:
        'Mantenha seus dados em segurança e todas as suas informações em um único login vinculado ao seu <strong>CPF</strong>.',
    },
  ];
}

export function slidesDaFaculdade(): OnboardingSlide[] {
  const textos = [
    [
      'Agora, a Faculdade Vestra te oferece um Ondara!',
      'Gestão completa dos seus cursos de maneira rápida e prática!',
    ],
    [
      'Visualize oportunidades de novos cursos com facilidade.',
      'Encontre o curso que vai potencializar sua carreira.',
    ],
    [
      'Tenha em mãos um canal direto com o time de atendimento.',
      'Descomplique sua rotina utilizando o atendimento digital.',
    ],
    [
      'Acesso a diferentes serviços em um só lugar.',
      'Boletos, certificados, notas, frequência e muito mais.',
    ],
  ];
  return textos.map(([title, description], indice) => ({
    title,
    imgUrl: `${PASTA}faculdadevestra/inicializacao-app/${indice + 1}.png`,
    description,
  }));
}
