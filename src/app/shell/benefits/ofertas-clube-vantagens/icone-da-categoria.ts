/**
 * Turns a category name into an icon class; a name outside the table, such as 'Viagem', gets
 * `fa-baby-carriage`.
 */
const icones: Readonly<Record<string, string | undefined>> = {
  Cinema: 'fal fa-popcorn',
  Delivery: 'fal fa-truck',
  Farmácia: 'fal fa-clinic-medical',
  Eletroeletrônico: 'fal fa-desktop',
  Gratuitos: 'fal fa-handshake',
};

export function getIconClass(option?: string): string {
  return icones[option ?? ''] ?? 'fal fa-baby-carriage';
}
