import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { TipoFuncionalidade as F } from '#core/models/tipo-funcionalidade';
import { picture } from '../../pictures.ts';
import { dental, health } from './insurer.ts';
import { type Section, feature, section } from './section.ts';

/** How many services stand as tiles; the others follow as a list. */
const tiles = 6;
/** The routes of services that have to do with money: these have a list of their own. */
const money = /financeir|pagamento|relatorio|demonstrativo|copart|selecao-exames/;

/** The home of the health line, as the content management arranges it. */
export function healthHome() {
  return home(
    health,
    ['1', '3', '5'],
    [
      {
        ...feature(181, 'Pronto atendimento', 'fal fa-video', F.ProntoAtendimento, [
          '/produtos',
          'saude-seguradora-atendimento-medico',
        ]),
        descricaoCard: 'Fale com um médico por vídeo, a qualquer hora.',
        imagemCard: picture('telemedicina'),
      },
      {
        ...section(182, 'Desconto em farmácias', 'fal fa-pills', {
          tipo: TipoAcaoSecao.Link,
          linkExterno: 'omni',
          abriEmWebView: true,
          // Slides come first. Then the external link opens, not a page of the app.
          rota: JSON.stringify(['/produtos', 'onboarding-dinamico']),
          rotaExtra: null,
          idOnboardingDinamico: 12,
          frequenciaExibicao: 'visualizacaoUnica',
        }),
        descricaoCard: 'Pague menos pelos remédios da sua receita.',
        imagemCard: picture('remedio'),
      },
      {
        ...section(183, 'Avaliação de Saúde', 'fal fa-heartbeat', {
          tipo: TipoAcaoSecao.Link,
          linkExterno: '?acao=avaliacaoSaude',
          abriEmWebView: true,
        }),
        descricaoCard: 'Conte como você está e receba orientações.',
        imagemCard: picture('consulta'),
      },
    ],
  );
}

export function dentalHome() {
  return home(
    dental,
    ['1', '3', '4', '5'],
    [
      {
        ...section(281, 'Teleorientação médica', 'fal fa-video', {
          idFuncionalidade: F.ProntoAtendimentoOdonto,
        }),
        descricaoCard: 'O seu plano inclui orientação médica por vídeo.',
        imagemCard: picture('telemedicina'),
      },
    ],
  );
}

/** The blocks of a line's home. Leaves out the first section, the line's card, which has a block of its own. */
function home([, ...services]: Section[], header: string[], highlights: object[]) {
  const first = services
    .filter(({ exibirPlanoSaude }) => exibirPlanoSaude)
    .sort((one, other) => Number(one.ordemPlanoSaude) - Number(other.ordemPlanoSaude))
    .slice(0, tiles);
  const others = services.filter((service) => !first.includes(service));
  const financial = others.filter(({ rota }) => money.test(String(rota)));
  const blocks: [kind: number, name: string, options: string[], items: object[]][] = [
    [1, '', header, []],
    [3, '', [], []],
    [2, 'Serviços', ['1'], first],
    [4, 'Para cuidar de você', [], highlights],
    [2, 'Mais do seu plano', ['3'], others.filter((service) => !financial.includes(service))],
    [2, 'Pagamentos e informes', ['3'], financial],
  ];
  return blocks.map(([idTipoVisualizacao, nomeSecao, options, funcionalidades], ordemExibicao) => ({
    nomeSecao,
    exibiNomeSecao: !!nomeSecao,
    ordemExibicao,
    tipoVisualizacao: { idTipoVisualizacao, opcao: options.map((valor) => ({ valor })) },
    funcionalidades,
  }));
}
