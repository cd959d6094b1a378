/*
 * Lists, saves and removes a member's places, all in one state object per member that holds the
 * list and the last id given out.
 */
import { type Area, perMember } from '../api.ts';

interface Place {
  id?: number;
  /** 1 home, 2 work, 3 another. */
  tipo: number | null;
  nome: string;
  [field: string]: unknown;
}

/**
 * `lastId` has to match the highest id in the starting list, or the next saved place would repeat
 * an id.
 */
const places = perMember((): { list: Place[]; lastId: number } => ({
  list: [
    {
      id: 1,
      tipo: 1,
      nome: 'Casa',
      description: 'Rua Augusta, 1500, Consolação, São Paulo - SP',
      place_id: null,
      logradouro: 'Rua Augusta',
      rua: 'Rua Augusta',
      numero: '1500',
      bairro: 'Consolação',
      cidade: 'São Paulo',
      estado: 'SP',
      nomeEstado: 'São Paulo',
      cep: '01304-001',
      latitude: -23.5558,
      longitude: -46.6589,
    },
    {
      id: 2,
      tipo: 3,
      nome: 'Academia',
      description: 'Alameda Santos, 211, Paraíso, São Paulo - SP',
      place_id: null,
      logradouro: 'Alameda Santos',
      rua: 'Alameda Santos',
      numero: '211',
      bairro: 'Paraíso',
      cidade: 'São Paulo',
      estado: 'SP',
      nomeEstado: 'São Paulo',
      cep: '01419-000',
      latitude: -23.5702,
      longitude: -46.6463,
    },
  ],
  lastId: 2,
}));

/** The places that members save in the provider guide. */
const savedPlaces: Area = ({ get, post, delete: remove }) => {
  get('GuiaMedico/meuslocais', ({ member }) => places(member).list);

  post<Place>('GuiaMedico/meuslocais', ({ member, body }) => {
    const state = places(member);
    // A place without an id, or with an unknown one, is added as new and numbered after the
    // spread, so the id sent is overridden. A known id replaces the whole place, so fields left
    // out are lost.
    const index = state.list.findIndex(({ id }) => id === body.id);
    if (index < 0) state.list.push({ ...body, id: ++state.lastId });
    else state.list[index] = body;
    return true;
  });

  remove('GuiaMedico/meuslocais/:id', ({ member, params }) => {
    const state = places(member);
    // Ids are numbers but the path gives text, hence the conversion. `lastId` stays as it is, so a
    // removed id is not used again.
    state.list = state.list.filter(({ id }) => String(id) !== params.id);
    return true;
  });
};
export default savedPlaces;
