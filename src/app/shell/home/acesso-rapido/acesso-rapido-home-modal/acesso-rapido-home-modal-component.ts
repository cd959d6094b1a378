import {
  Component,
  Injector,
  afterNextRender,
  computed,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { IonReorder } from '@ionic/angular/ion-reorder';
import { IonReorderGroup } from '@ionic/angular/ion-reorder-group';
import { type Observable, catchError, map, of, switchMap, tap } from 'rxjs';

import { ehSeguradora } from '../../../../core/config/environment';
import { EventLoggerService } from '../../../../core/device/event-logger-service';
import { AuthService } from '../../../../core/session/auth-service';
import { AreasAppStoreService } from '../../../../core/state/areas-app-store-service';
import { SaudeSeguradoraAtendimentoRemotoService } from '../../../../teleconsultation/saude-seguradora-atendimento-remoto-service';
import { EsperaComponent } from '../../../../ui/display/estados/espera/espera-component';
import { FolhaComponent } from '../../../../ui/overlays/folha/folha-component';
import { type AcessoRapido, numerar } from '../acesso-rapido';
import { AcessoRapidoHomeService } from '../acesso-rapido-home-service';
import { AcessoRapidoHomeStore } from '../acesso-rapido-home-store';
import { type CatalogoDoMembro, catalogoDoMembro } from './catalogo-do-membro';
import { LinhaAcessoComponent } from './linha-acesso-component';

/** Where members choose and order their shortcuts. Nothing changes before "Aplicar". */
@Component({
  selector: 'orbel-home-acesso-rapido-modal',
  imports: [EsperaComponent, FolhaComponent, IonReorder, IonReorderGroup, LinhaAcessoComponent],
  templateUrl: './acesso-rapido-home-modal-component.html',
  styleUrl: './acesso-rapido-home-modal-component.scss',
})
export class AcessoRapidoHomeModalComponent {
  private readonly acessoRapidoHomeService = inject(AcessoRapidoHomeService);
  private readonly areasAppStore = inject(AreasAppStoreService);
  private readonly injector = inject(Injector);
  private readonly janela = inject(IonModalToken);
  private readonly saudeAtendimentoRemotoService = inject(SaudeSeguradoraAtendimentoRemotoService);
  private readonly store = inject(AcessoRapidoHomeStore);

  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  private readonly escolhidos = toSignal(this.store.select('selecionados'), { requireSync: true });

  protected readonly selecionados = linkedSignal(() =>
    [...this.escolhidos()].sort((um, outro) => um.ordem - outro.ordem),
  );
  protected readonly catalogo = rxResource({ stream: () => this.obterCatalogo() });
  /** What can still be added. */
  protected readonly secoes = computed(() => {
    if (!this.catalogo.hasValue()) return [];
    const { vestra, profissional, bemestar } = this.catalogo.value();
    const ids = new Set(this.selecionados().map(({ idAcessoRapido }) => idAcessoRapido));
    return [
      { titulo: 'Serviços Vestra', itens: vestra },
      { titulo: 'Profissional', itens: this.usuario?.crm ? profissional : [] },
      { titulo: 'Zad-Iziro', itens: this.usuario?.isUsuarioMenor17 ? [] : bemestar },
    ]
      .map(({ titulo, itens }) => ({
        titulo,
        itens: itens.filter(({ idAcessoRapido }) => !ids.has(idAcessoRapido)),
      }))
      .filter(({ itens }) => itens.length);
  });
  /** Read aloud: the list changes elsewhere than where the member taps. */
  protected readonly aviso = signal('');

  constructor() {
    inject(EventLoggerService).log('click_acesso_rapido', null);
  }

  protected onAdicionarAcessoRapido(item: AcessoRapido, { currentTarget }: Event): void {
    this.manterFoco(currentTarget as HTMLElement);
    this.selecionados.update((lista) => numerar([...lista, item]));
    this.aviso.set(`${item.nome} adicionado`);
  }

  protected onRemoverAcessoRapido(item: AcessoRapido, { currentTarget }: Event): void {
    this.manterFoco(currentTarget as HTMLElement);
    this.selecionados.update((lista) => lista.filter((outro) => outro !== item));
    this.aviso.set(`${item.nome} removido`);
  }

  protected doReorder({ detail }: CustomEvent<{ from: number; to: number; complete: Completar }>) {
    // The rows follow the list: Ionic need not move them.
    detail.complete(false);
    this.trocar(detail.from, detail.to);
  }

  protected mover(de: number, passos: number, evento: Event): void {
    evento.preventDefault();
    const para = de + passos;
    if (para < 0 || para >= this.selecionados().length) return;
    this.trocar(de, para);
    this.aviso.set(`Posição ${para + 1} de ${this.selecionados().length}`);
    const punho = evento.currentTarget as HTMLElement;
    afterNextRender(() => punho.focus(), { injector: this.injector });
  }

  protected limpar(): void {
    this.selecionados.set([]);
    this.aviso.set('Nenhum acesso na tela inicial');
  }

  protected aplicar(): void {
    this.store.setState({ selecionados: numerar(this.selecionados()) });
    this.store.saveInStorage();
    this.fechar();
  }

  protected fechar(): void {
    void this.janela.dismiss();
  }

  private trocar(de: number, para: number): void {
    this.selecionados.update((lista) => {
      const ordenada = lista.toSpliced(de, 1);
      return numerar(ordenada.toSpliced(para, 0, lista[de]));
    });
  }

  private obterCatalogo(): Observable<CatalogoDoMembro> {
    return this.acessoRapidoHomeService.get().pipe(
      switchMap(({ data }) =>
        this.ehClienteHospitalar().pipe(
          map((clienteHospitalar) => {
            const { inativos } = this.areasAppStore.getSnapshot();
            return catalogoDoMembro(data ?? {}, clienteHospitalar, inativos);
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

  private ehClienteHospitalar(): Observable<boolean> {
    if (!ehSeguradora()) return of(false);
    return this.saudeAtendimentoRemotoService.verificarClienteHospitalar().pipe(
      map(({ data }) => data === true),
      catchError(() => of(false)),
    );
  }

  /** The row that is tapped goes away: the focus stays with the one that takes its place. */
  private manterFoco(botao: HTMLElement): void {
    const lista = botao.closest('.ui-list');
    const linhas = () => [...(lista?.isConnected ? lista.querySelectorAll('.ui-row') : [])];
    const lugar = linhas().findIndex((linha) => linha.contains(botao));
    afterNextRender(() => (linhas()[lugar] ?? linhas().at(-1))?.querySelector('button')?.focus(), {
      injector: this.injector,
    });
  }
}

type Completar = (mover: boolean) => unknown;
