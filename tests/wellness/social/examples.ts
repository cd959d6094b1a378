import { COACHES_BEM_ESTAR } from '../../../src/app/wellness/shared/catalogo.ts';
import type { Examples } from '../../walk/example.ts';

const item = {
  nome: 'Nutrição',
  avatar: 'Nutrition',
  categoria: ['nutrition'],
  titulo: 'Coach Nutrição',
};

const objetivoDetalhe = {
  id: 'agua',
  chave: 'agua',
  status: 'naoassinado',
  disponibilidade: 'available',
  titulo: 'Beber mais água',
  principal: '![Foto][agua]',
  subtitulo: 'Dois litros por dia, por uma semana.',
  descricao: 'Vá no **seu ritmo**.',
  objetivos: [{ texto: 'Beber 2 litros no dia', valor: 0, valorAlvo: 7 }],
  coach: COACHES_BEM_ESTAR.nutricao,
};

export const examples: Examples = {
  'zad-iziro/coach-especifico': { records: { item } },
  'zad-iziro/coach-objetivos-detalhe': { records: { objetivoDetalhe } },
  'zad-iziro/coach-objetivos-todos': { records: { coach: COACHES_BEM_ESTAR.habitos } },
  'zad-iziro/curtidas/:idAtividade': {
    params: { idAtividade: 'moves-1001-0' },
    records: { model: { id: 'moves-1001-0' }, idUsuario: 'u1001' },
  },
  'zad-iziro/perfil/:id': { params: { id: 'u1002' } },
};
