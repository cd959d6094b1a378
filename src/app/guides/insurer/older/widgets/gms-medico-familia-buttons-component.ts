/*
 * Puts one of two actions, or nothing, on a doctor's card. With atual set it offers the removal,
 * whatever the stored modulo says. Otherwise it offers the choice, if modulo is Definicao and the
 * doctor allows online booking. Both actions go through acaoDoGuia and send their request with the
 * member's id from ObterUsuarioGuiaService. Afterwards a choice leads back to the family doctor's
 * page, while a removal tells the parent through onMedicoFamiliaChanged.
 */
import { Component, DestroyRef, inject, input, output } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { perguntar } from '#core/overlays/perguntar';
import { marcarLugar } from '#core/state/ainda-aqui';
import { escaparHtml } from '#core/text/accent-fold';
import { acaoDoGuia } from '../acao-do-guia';
import { ModuloMedicoFamilia } from '../constantes';
import { GuiaMedicoDezevizStorage } from '../guia-medico-dezeviz-storage';
import type { Profissional } from '../registros';
import { MedicoFamiliaService } from '../services/medico-familia-service';
import { ObterUsuarioGuiaService } from '../services/obter-usuario-guia-service';

/**
 * Both actions below hand this text to acaoDoGuia.
 */
const ONDE_CONFERIR = 'Confira o seu médico de família';

/**
 * Removes the family doctor, on that doctor's card. In the search for a family doctor, chooses the doctor on
 * the card.
 */
@Component({
  selector: 'gms-medico-familia-buttons',
  template: `
    @if (atual()) {
      <button
        type="button"
        class="ui-button is-text is-small"
        [attr.aria-busy]="remover.emCurso()"
        (click)="remover()"
      >
        Remover médico de família
      </button>
    } @else if (modulo === modulos.Definicao && profissional().flags?.permiteAgendamentoOnline) {
      <button
        type="button"
        class="ui-button is-outline is-small"
        [attr.aria-busy]="selecionar.emCurso()"
        (click)="selecionar()"
      >
        Selecionar médico de família
      </button>
      <p class="ui-small ui-muted">Esse médico possui agendamento online.</p>
    }
  `,
  styles: ':host { display: contents } p { text-align: center }',
})
export class GmsMedicoFamiliaButtonsComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly medicoFamiliaService = inject(MedicoFamiliaService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly usuarioService = inject(ObterUsuarioGuiaService);

  readonly profissional = input.required<Profissional>();
  /**
   * Whether the card shows the current family doctor. The stored `modulo` doesn't tell. It matters because
   * "Remover" removes the current family doctor, whoever the card shows.
   */
  readonly atual = input.required<boolean>();
  readonly onMedicoFamiliaChanged = output();

  protected readonly modulos = ModuloMedicoFamilia;
  /**
   * Read once, when the card is created. A later change in the storage doesn't reach this card.
   */
  protected readonly modulo = GuiaMedicoDezevizStorage.getModuloMedicoFamilia();

  protected readonly selecionar = acaoDoGuia(async () => {
    // Must come before the first wait, since it marks the place that aqui() is asked about after
    // the save.
    const aqui = marcarLugar();
    const { clienteId } = await this.usuarioService.atual();
    await firstValueFrom(
      this.medicoFamiliaService.salvar(clienteId, this.profissional().profissionalId),
    );
    // The doctor is saved by now in either case. The check only decides about the navigation, so
    // that a slow answer doesn't pull the member away from another page.
    if (aqui()) await this.navegacaoService.voltarPara('/guia-medico-seguros-old/medico-familia');
  }, ONDE_CONFERIR);

  protected readonly remover = acaoDoGuia(async () => {
    // The description is HTML, so the name is escaped: a "<" in it must show as a character and
    // not start a tag.
    const aceitou = await perguntar(this.modalService, {
      title: 'Remover médico de família',
      description: `<b>${escaparHtml(this.profissional().nomeProfissional)}</b><br><br>Você tem certeza que deseja remover o médico de família?<br><br>As consultas agendadas com esse médico serão canceladas.`,
      nao: 'Cancelar',
      sim: { label: 'Remover', color: 'danger' },
    });
    // Without a yes, the action ends before any request.
    if (!aceitou) return;
    await firstValueFrom(
      this.usuarioService.comCliente((id) => this.medicoFamiliaService.remover(id)),
    );
    // The card can be gone by the time the answer arrives, and emit throws on an output whose
    // component is destroyed.
    if (!this.destroyRef.destroyed) this.onMedicoFamiliaChanged.emit();
  }, ONDE_CONFERIR);
}
