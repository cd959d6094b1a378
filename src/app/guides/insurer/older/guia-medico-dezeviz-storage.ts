/*
 * Keeps the older guide's hand-over records in the browser's local storage, one key for each. One
 * page sets a record before it navigates, the next reads it, and the pages that use up a record
 * delete it when they are destroyed. Most records go through the shared JSON helpers; the family
 * doctor module is a bare string and is read and written here directly.
 */
import { gravarLocal, lerListaLocal, lerLocal } from '#core/storage/local-json';
import { ModuloMedicoFamilia } from './constantes';
import type { ParametrosBuscaGuia, PreAgendamento, Profissional, UsuarioGuia } from './registros';

/**
 * Records already on a phone are found by these exact keys, so a changed key loses them.
 */
const USUARIO_GUIA = 'guia-medico-seguros-usuario-guia';
const PARAMETRO_BUSCA = 'guia-medico-seguros-parametro_busca';
const MODULO_MEDICO_FAMILIA = 'guia-medico-seguros-modulo-medico-familia';
const PROFISSIONAL_DETALHES = 'guia-medico-seguros-profissional-selecionado';
const PROFISSIONAL_AGENDAMENTO = 'guia-medico-seguros-profissional-agendamento-online';
const DATAS_DISPONIVEIS = 'guia-medico-seguros-datas-disponiveis-agendamento-online';
const PRE_AGENDAMENTO = 'guia-medico-seguros-agendamento-online';

/** `cpf` tells for whom the record was loaded: the next member on the phone must not get it. */
type UsuarioGuardado = UsuarioGuia & { cpf?: string };

/** The data that the older guide's pages hand to each other. It is still there after a reload. */
export const GuiaMedicoDezevizStorage = {
  // The one record without a delete function here; `cpf` is what tells a reader whether it still
  // applies.
  getUsuarioGuia: () => lerLocal<UsuarioGuardado>(USUARIO_GUIA),
  setUsuarioGuia: (usuario: UsuarioGuardado) => gravarLocal(USUARIO_GUIA, usuario),

  getParametroBuscaProfissionais: () => lerLocal<ParametrosBuscaGuia>(PARAMETRO_BUSCA),
  setParametroBuscaProfissionais: (busca: ParametrosBuscaGuia) =>
    gravarLocal(PARAMETRO_BUSCA, busca),
  // The functions don't use `this`, so pages can hand them over directly, as in
  // `onDestroy(GuiaMedicoDezevizStorage.deleteDadosPreAgendamentoOline)`.
  deleteParametroBuscaProfissionais: () => remover(PARAMETRO_BUSCA),

  // A missing entry and a blocked storage both give null, and so `Inativo`. The cast checks
  // nothing: any other stored text is returned as it is.
  getModuloMedicoFamilia: () =>
    (seHouver(() => localStorage.getItem(MODULO_MEDICO_FAMILIA)) ??
      ModuloMedicoFamilia.Inativo) as ModuloMedicoFamilia,
  setModuloMedicoFamilia: (modulo: ModuloMedicoFamilia) =>
    seHouver(() => localStorage.setItem(MODULO_MEDICO_FAMILIA, modulo)),
  deleteModuloMedicoFamilia: () => remover(MODULO_MEDICO_FAMILIA),

  getProfissionalSelecionadoDetalhes: () => lerLocal<Profissional>(PROFISSIONAL_DETALHES),
  setProfissionalSelecionadoDetalhes: (quem: Profissional) =>
    gravarLocal(PROFISSIONAL_DETALHES, quem),
  deleteProfissionalSelecionadoDetalhes: () => remover(PROFISSIONAL_DETALHES),

  getProfissionalSelecionadoAgendamentoOline: () =>
    lerLocal<Profissional>(PROFISSIONAL_AGENDAMENTO),
  setProfissionalSelecionadoAgendamentoOline: (quem: Profissional) =>
    gravarLocal(PROFISSIONAL_AGENDAMENTO, quem),
  deleteProfissionalSelecionadoAgendamentoOline: () => remover(PROFISSIONAL_AGENDAMENTO),

  // May be missing: the booking page falls back to an empty list.
  getDataDisponiveisAgendamentoOline: () => lerListaLocal<string>(DATAS_DISPONIVEIS),
  setDataDisponiveisAgendamentoOline: (datas: string[]) => gravarLocal(DATAS_DISPONIVEIS, datas),
  deleteDataDisponiveisAgendamentoOline: () => remover(DATAS_DISPONIVEIS),

  getDadosPreAgendamentoOline: () => lerLocal<PreAgendamento>(PRE_AGENDAMENTO),
  setDadosPreAgendamentoOline: (dados: PreAgendamento) => gravarLocal(PRE_AGENDAMENTO, dados),
  deleteDadosPreAgendamentoOline: () => remover(PRE_AGENDAMENTO),
};

/**
 * A failed removal is ignored, since it runs while pages are being destroyed; the record then
 * stays.
 */
function remover(chave: string): void {
  seHouver(() => localStorage.removeItem(chave));
}

/** Returns null if the browser's storage is blocked or full. */
function seHouver<T>(acao: () => T): T | null {
  // Catches only what `acao` throws while it runs, so it must not be asynchronous.
  try {
    return acao();
  } catch {
    return null;
  }
}
