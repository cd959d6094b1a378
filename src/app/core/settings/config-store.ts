import { Service } from '@angular/core';

import type { ConfiguracaoAgendamento } from '#core/models/configuracao-agendamento';
import type { ConfiguracaoUsuario } from '#core/models/configuracao-usuario';
import type { Plataforma } from '#core/models/plataforma';
import { Store } from '#core/state/store';
import { gravarLocal, lerRegistroLocal } from '#core/storage/local-json';

const CHAVE = 'CONFIG_STORE';

export interface ConfigState {
  /** The element that the first-access tooltip points at. */
  tourTooltip: HTMLElement | null;
  /** Amounts of money are hidden on screen. */
  hideValues: boolean;
  configuracaoUsuario: ConfiguracaoUsuario | null;
  configuracaoAgendamento: ConfiguracaoAgendamento | null;
  plataformas?: Plataforma[];
}

const vazio: ConfigState = {
  tourTooltip: null,
  hideValues: false,
  configuracaoUsuario: null,
  configuracaoAgendamento: null,
};

@Service()
export class ConfigStore extends Store<ConfigState> {
  constructor() {
    super(vazio);
    const { plataformas, ...salvo } = lerRegistroLocal<ConfigState>(CHAVE);
    this.setState({ ...salvo, ...(Array.isArray(plataformas) && { plataformas }) });
  }

  /** Changes only memory. The choice is stored with the next setting that is. */
  toogleViewValues(): void {
    this.setState({ hideValues: !this.getSnapshot().hideValues });
  }

  setConfigUsuario(configuracaoUsuario: ConfiguracaoUsuario | null): void {
    this.setState({ configuracaoUsuario });
    this.gravar();
  }

  setConfigAgendamentoConsulta(configuracaoAgendamento: ConfiguracaoAgendamento | null): void {
    this.setState({ configuracaoAgendamento });
    this.gravar();
  }

  /** Stores the platform tabs, so that the next start shows them at once. */
  setPlataformas(plataformas: Plataforma[]): void {
    this.setState({ plataformas });
    this.gravar();
  }

  clearConfig(): void {
    this.setState(vazio);
    this.gravar();
  }

  /** Keeps the stored platform tabs: they belong to the build, not to the member who logs out. */
  protected override reiniciar(): void {
    this.setState(vazio);
  }

  private gravar(): void {
    gravarLocal(CHAVE, { ...this.getSnapshot(), tourTooltip: undefined });
  }
}
