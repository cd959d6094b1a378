/** Icons of the categories of offers. The others have none. */
export const IconeCategoriaOferta: Readonly<Record<string, string | undefined>> = {
  'Zad-iziro': 'fal fa-heartbeat',
  Educação: 'fal fa-graduation-cap',
  Facilidades: 'fal fa-people-carry',
  Segurança: 'fal fa-user-md-chat',
};
