import type { HeaderAction } from './header-action';

/** What the icons of page headers mean, for those who don't see them. */
const nomes: [RegExp, string][] = [
  [/sliders|filter/, 'Filtrar'],
  [/ellipsis|bars/, 'Mais opções'],
  [/question/, 'Ajuda'],
  [/info/, 'Informações'],
  [/share/, 'Compartilhar'],
  [/search/, 'Buscar'],
  [/times|close|xmark/, 'Fechar'],
  [/arrow-left|chevron-left|angle-left|back/, 'Voltar'],
  [/plus/, 'Adicionar'],
  [/trash/, 'Excluir'],
  [/pen|edit/, 'Editar'],
  [/redo|sync|refresh/, 'Atualizar'],
  [/calendar/, 'Calendário'],
  [/history/, 'Histórico'],
  [/bell/, 'Notificações'],
  [/cog|settings/, 'Configurações'],
  [/phone|headset/, 'Atendimento'],
  [/download|print/, 'Baixar'],
  [/star|heart/, 'Favoritos'],
  [/map/, 'Mapa'],
  [/home/, 'Início'],
];

export function nomeDaAcao({ label, nome, icon, tooltipConfig }: HeaderAction): string {
  const doIcone = nomes.find(([icone]) => icone.test(icon ?? ''))?.[1];
  const texto = label || nome || doIcone || (tooltipConfig ? 'Informações' : 'Mais opções');
  return texto;
}
