/*
 * Offers the ways to reach a professional from their card. The map button appears only if the
 * first place of care yields a point, and opens GmsVerMapaComponent in a sheet. The call button is
 * shown in any case: ligar collects the numbers, lets the member choose one and passes it to
 * ContatarService, or says that there are none.
 */
import { Component, computed, inject, input } from '@angular/core';

import { formatarTelefone } from '#core/text/telefone';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import type { SelectOption } from '#ui/controls/opcoes/select-option';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { ContatarService } from '../../contatar-service';
import { pontoDe } from '../../ponto-de';
import { TITULO_DOS_AVISOS } from '../constantes';
import type { Profissional } from '../registros';
import { MensagensGuiaDezeviz } from '../services/mensagens-guia-dezeviz';

/** The buttons for a professional's map and phone numbers, after the content between the tags. */
@Component({
  selector: 'gms-contato',
  template: `
    <ng-content />
    @if (ponto()) {
      <button type="button" class="ui-button is-quiet is-small" (click)="verMapa()">
        Ver mapa
      </button>
    }
    <button type="button" class="ui-button is-quiet is-small" (click)="ligar()">Ligar</button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
    }

    .ui-button {
      flex: 1 1 auto;
      padding-inline: var(--space-3);
    }
  `,
})
export class GmsContatoComponent {
  private readonly contatarService = inject(ContatarService);
  private readonly folhaService = inject(FolhaService);
  private readonly listaDeOpcoes = inject(ListaDeOpcoesService);
  private readonly mensagens = inject(MensagensGuiaDezeviz);

  readonly profissional = input.required<Profissional>();

  /**
   * Only the first place of care counts. at(0) gives undefined for an empty list, just as for a
   * missing one.
   */
  protected readonly ponto = computed(() =>
    pontoDe(this.profissional().locaisAtendimento?.at(0)?.coordenada),
  );

  protected verMapa(): void {
    // The map's code is imported on the tap, not with the card. It requires a ponto, which holds
    // because the button is hidden without one.
    void this.folhaService.abrir(
      () => import('./gms-ver-mapa-component').then((m) => m.GmsVerMapaComponent),
      { ponto: this.ponto(), nome: this.profissional().nomeProfissional },
    );
  }

  protected async ligar(): Promise<void> {
    const { listaTelefones, telefones } = this.profissional();
    // telefones is used only if listaTelefones is missing. A listaTelefones that is there but
    // empty leads to the message below.
    const numeros = listaTelefones?.map(({ numeroCelular }) => numeroCelular) ?? telefones;
    if (!numeros?.length) {
      const texto = 'Não há números de telefone disponíveis!';
      return this.mensagens.exibirMensagemPopup(TITULO_DOS_AVISOS, texto);
    }
    // The member reads the formatted label, while item keeps the number as it came. That
    // unformatted number is the one to call.
    const escolha = await this.listaDeOpcoes.escolherVarias<SelectOption<string>>({
      modalTitle: 'Telefones',
      items: numeros.map((item) => ({
        label: formatarTelefone(item),
        iconTitle: 'fal fa-phone',
        item,
      })),
      iconBeforeTitle: true,
      chevronOption: true,
    });
    if (escolha?.item) this.contatarService.ligar(escolha.item);
  }
}
