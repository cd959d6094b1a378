/*
 * Defines achievements with rising targets and measures a member's activities against them. Both
 * routes go through each, which runs a callback for every target of every achievement and returns
 * the results as lists under the achievement's key. The catalogue and the member's progress
 * therefore line up by key and tier. Nothing about progress is stored: it is summed again from the
 * activities on each request.
 */
import { type Picture, picture } from '../pictures.ts';
import { type Activity, activities } from '../wellness/activities.ts';
import { engineArea } from '../wellness/engine.ts';

interface Achievement {
  name: string;
  text: string;
  image: Picture;
  unit: string;
  /**
   * Must rise, and may hold at most three values, because the position also picks the tier's name
   * and colour. With two targets, corrida stops at Prata.
   */
  targets: number[];
  /** What an activity adds towards the targets: one, its metres or its seconds. */
  worth: (activity: Activity) => number;
}

/**
 * Activities of another sport, or without a distance, add 0 and so leave the sum as it was.
 */
const distanceIn = (sport: string) => (activity: Activity) =>
  activity.nomeModalidadeEsportiva === sport ? (activity.distancia ?? 0) : 0;

const achievements: Record<string, Achievement> = {
  rotina: {
    name: 'Rotina ativa',
    text: 'Registre atividades, de qualquer tipo.',
    image: 'agenda',
    unit: 'count',
    targets: [1, 5, 20],
    worth: () => 1,
  },
  caminhada: {
    name: 'Pé na estrada',
    text: 'Some quilômetros de caminhada.',
    image: 'caminhada',
    unit: 'distance',
    targets: [5000, 25_000, 100_000],
    worth: distanceIn('walking'),
  },
  corrida: {
    name: 'Fôlego de sobra',
    text: 'Some quilômetros de corrida.',
    image: 'sol',
    unit: 'distance',
    targets: [10_000, 42_000],
    worth: distanceIn('running'),
  },
  tempo: {
    name: 'Tempo para mim',
    text: 'Some horas em movimento.',
    image: 'mente',
    unit: 'duration',
    targets: [7200, 36_000],
    worth: ({ duracaoAtividade }) => duracaoAtividade,
  },
  remo: {
    name: 'Contra a corrente',
    text: 'Some metros de remo.',
    image: 'agua',
    unit: 'distance',
    targets: [800, 5000],
    worth: distanceIn('rowing'),
  },
};

const tierNames = ['Bronze', 'Prata', 'Ouro'];
const tierColours = ['#d99a6c', '#aab7c4', '#f2c14e'];

function each<T>(tier: (achievement: Achievement, key: string, index: number) => T) {
  return Object.fromEntries(
    Object.entries(achievements).map(([key, achievement]) => [
      key,
      achievement.targets.map((_, index) => tier(achievement, key, index)),
    ]),
  );
}

/** Achievements, reckoned from the member's activities. */
const wellnessAchievements = engineArea(({ get }) => {
  get('zad-iziro/catalogo/conquistas', () =>
    each(({ name, text, image, unit, targets }, chave, tier) => ({
      tier,
      chave,
      nome: `${name} ${tierNames[tier]}`,
      descricao: text,
      img: picture(image),
      corBanner: tierColours[tier],
      valorAlvo: targets[tier],
      unidade: unit,
    })),
  );

  get('zad-iziro/conquistas', ({ member }) => {
    // Turns 05/03/2024 into 2024,03,05, so that comparing the texts puts the dates in order.
    const sortable = ({ dataAtividade }: Activity) => dataAtividade.split('/').reverse().join();
    // Sorts a copy, because sort would otherwise reorder the member's own list.
    const history = [...activities.of(member)].sort((a, b) =>
      sortable(a).localeCompare(sortable(b)),
    );
    return each(({ targets, worth }, _, tier) => {
      // The sum starts afresh for each tier, and find stops at the activity that reaches the
      // target. With walks of 3000 and 2500 and a target of 5000, the sum ends at 5500, valor is
      // capped at 5000 and the date is that of the second walk. If the target isn't reached, valor
      // is the whole sum and there is no date.
      let sum = 0;
      const reached = history.find((activity) => (sum += worth(activity)) >= targets[tier]);
      return { tier, valor: Math.min(sum, targets[tier]), dataConquista: reached?.dataAtividade };
    });
  });
});
export default wellnessAchievements;
