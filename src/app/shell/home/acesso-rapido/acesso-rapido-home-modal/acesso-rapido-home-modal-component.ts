/*
 * Lets members choose their shortcuts from the catalogue that applies to them. The catalogue comes
 * from the service, is narrowed by catalogoDoMembro and split into three titled groups for the
 * choice component, while the current choice comes from the store. On the way the number of
 * available shortcuts is put into the store, where the home reads it. The choice itself is written
 * only when the component emits aplicados.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type Observable, catchError, map, of, switchMap, tap } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { dadosSeHouver, semSegurar } from '#core/http/dados-da-resposta';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { AuthService } from '#core/session/auth-service';
import { EscolhaDeAcessosComponent } from '#ui/overlays/escolha-de-acessos/escolha-de-acessos-component';
import { SaudeSeguradoraAtendimentoRemotoService } from '../../../../teleconsultation/saude-seguradora-atendimento-remoto-service';
import type { AcessoRapido } from '../acesso-rapido';
import { AcessoRapidoHomeService } from '../acesso-rapido-home-service';
import { AcessoRapidoHomeStore } from '../acesso-rapido-home-store';
import { type CatalogoDoMembro, catalogoDoMembro } from './catalogo-do-membro';

/** Where members choose and order their shortcuts. */
@Component({
  selector: 'orbel-home-acesso-rapido-modal',
  imports: [EscolhaDeAcessosComponent],
  template: `
    <app-escolha-de-acessos
      primeiroGrupo="Serviços Vestra"
      [escolhidos]="escolhidos()"
      [catalogo]="catalogo"
      (aplicados)="aplicar($event)"
    />
  `,
})
export class AcessoRapidoHomeModalComponent {
  private readonly acessoRapidoHomeService = inject(AcessoRapidoHomeService);
  private readonly areasAppStore = inject(AreasAppStoreService);
  private readonly saudeAtendimentoRemotoService = inject(SaudeSeguradoraAtendimentoRemotoService);
  private readonly store = inject(AcessoRapidoHomeStore);

  /**
   * Read once, when the modal is created. The groups below depend on it: without a crm the
   * professional list is empty, and so is the wellness list for members under 17.
   */
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  protected readonly escolhidos = toSignal(this.store.select('selecionados'), {
    requireSync: true,
  });

  protected readonly catalogo = recurso({
    stream: () =>
      this.obterCatalogo().pipe(
        map(({ vestra, profissional, bemestar }) => [
          { titulo: 'Serviços Vestra', itens: vestra },
          { titulo: 'Profissional', itens: this.usuario?.crm ? profissional : [] },
          { titulo: 'Zad-Iziro', itens: this.usuario?.isUsuarioMenor17 ? [] : bemestar },
        ]),
      ),
  });

  constructor() {
    inject(EventLoggerService).log('click_acesso_rapido', null);
  }

  /**
   * The state must be set before saveInStorage, which takes no argument and so can save only what
   * the store holds. The total set by obterCatalogo stays, as setState gets just the changed part.
   */
  protected aplicar(selecionados: AcessoRapido[]): void {
    this.store.setState({ selecionados });
    this.store.saveInStorage();
  }

  /**
   * The catalogue stream can emit again when the member's products change. switchMap then drops a
   * hospital check still under way for the former catalogue, so that its late answer can't replace
   * the newer one.
   */
  private obterCatalogo(): Observable<CatalogoDoMembro> {
    return dadosSeHouver(this.acessoRapidoHomeService.get()).pipe(
      switchMap((catalogo) =>
        this.ehClienteHospitalar().pipe(
          map((clienteHospitalar) => {
            // Taken at the moment when both answers are in. A later change of the inactive areas
            // doesn't by itself rebuild the list.
            const { inativos } = this.areasAppStore.getSnapshot();
            return catalogoDoMembro(catalogo ?? {}, clienteHospitalar, inativos);
          }),
        ),
      ),
      tap(({ vestra, profissional, bemestar }) =>
        this.store.setState({
          totalAcessosDisponiveis: vestra.length + profissional.length + bemestar.length,
        }),
      ),
    );
  }

  /**
   * Answers false without a request unless the tenant is an insurer. Failures and answers other
   * than true count as false too, so a failed check still leaves the member with a catalogue.
   */
  private ehClienteHospitalar(): Observable<boolean> {
    if (!ehSeguradora()) return of(false);
    return semSegurar(this.saudeAtendimentoRemotoService.verificarClienteHospitalar()).pipe(
      map(({ data }) => data === true),
      catchError(() => of(false)),
    );
  }
}
