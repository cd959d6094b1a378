import type { HeaderAction } from './header-action';

/** Names of icon buttons for screen readers. */
const nomes: [RegExp, string][] = [
  [/sliders|filter/, 'Filtrar'],
  [/ellipsis|bars/, 'Mais opções'],
  [/question/, 'Ajuda'],
  [/info/, 'Informações'],
  [/share/, 'Compartilhar'],
  [/copy|clone/, 'Copiar'],
  [/search/, 'Buscar'],
  [/times|close|xmark/, 'Fechar'],
  [/arrow-left|chevron-left|angle-left|back/, 'Voltar'],
  [/eye-slash/, 'Mostrar'],
  [/eye/, 'Ocultar'],
  [/plus/, 'Adicionar'],
  [/trash/, 'Excluir'],
  [/pen|edit/, 'Editar'],
  [/redo|sync|refresh/, 'Atualizar'],
  [/calendar/, 'Calendário'],
  [/clock/, 'Horário'],
  [/history/, 'Histórico'],
  [/bell/, 'Notificações'],
  [/cog|settings/, 'Configurações'],
  [/phone|headset/, 'Atendimento'],
  [/download|print/, 'Baixar'],
  [/star|heart/, 'Favoritos'],
  [/map/, 'Mapa'],
  [/home/, 'Início'],
];

export function nomeDoIcone(icone: string | null | undefined): string | undefined {
  return nomes.find(([padrao]) => padrao.test(icone ?? ''))?.[1];
}

export function nomeDaAcao({ label, nome, icon, news, tooltipConfig }: HeaderAction): string {
  const texto =
    label || nome || nomeDoIcone(icon) || (tooltipConfig ? 'Informações' : 'Mais opções');
  return news ? `${texto}: ${news}` : texto;
}
