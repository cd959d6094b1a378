import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, tap } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { AuthService } from '#core/session/auth-service';
import { EscolhaDeAcessosComponent } from '#ui/overlays/escolha-de-acessos/escolha-de-acessos-component';
import type { AcessoRapido } from '../../../shell/home/acesso-rapido/acesso-rapido';
import { AcessoRapidoHomeService } from '../../../shell/home/acesso-rapido/acesso-rapido-home-service';
import { ID_TENANT_FACULDADE } from '../../faculdade';
import { AcessoRapidoFaculdadeVestraStore } from './acesso-rapido-faculdade-vestra-store';

/** Where students choose and order their shortcuts. */
@Component({
  selector: 'home-faculdade-vestra-acesso-rapido-edit',
  imports: [EscolhaDeAcessosComponent],
  template: `
    <app-escolha-de-acessos
      primeiroGrupo="Faculdade Vestra"
      [escolhidos]="escolhidos()"
      [catalogo]="catalogo"
      (aplicados)="aplicar($event)"
    />
  `,
})
export class AcessoRapidoFaculdadeVestraEditComponent {
  private readonly acessoRapidoHomeService = inject(AcessoRapidoHomeService);
  private readonly store = inject(AcessoRapidoFaculdadeVestraStore);
  private readonly menor = inject(AuthService).currentUserValue?.usuario.isUsuarioMenor17;

  protected readonly escolhidos = toSignal(this.store.select('selecionados'), {
    requireSync: true,
  });
  protected readonly catalogo = recurso({
    stream: () =>
      soDados(this.acessoRapidoHomeService.get({ idTenant: ID_TENANT_FACULDADE })).pipe(
        map(({ faculdadevestra, bemestar }) => [faculdadevestra ?? [], bemestar ?? []]),
        tap((grupos) => this.store.setState({ totalAcessosDisponiveis: grupos.flat().length })),
        map(([faculdade, bemestar]) => [
          { titulo: 'Faculdade Vestra', itens: faculdade },
          { titulo: 'Zad-Iziro', itens: this.menor ? [] : bemestar },
        ]),
      ),
  });

  protected aplicar(selecionados: AcessoRapido[]): void {
    this.store.setState({ selecionados });
    this.store.saveInStorage();
  }
}
