/*
 * Reads one activity by its id and keeps it in `leitura`, from which the header actions are
 * derived. An activity changed on the page goes through `onAlterada` into `leitura` and on to the
 * store, while likes changed elsewhere come back from the store. Editing leads to another page;
 * deleting sends a request, tells the store and goes back. Only the member's own activity offers
 * these actions.
 */
import { Component, DestroyRef, computed, inject, input, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { map, skip } from 'rxjs';

import { CompartilharService } from '#core/device/compartilhar-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso, valorDe } from '#core/http/consulta';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { BemEstarStore } from '../../shared/gateway/bem-estar-store';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import { Atividade, TipoRegistroAtividade } from '../../shared/gateway/modelos';
import { AmigoService } from '../../social/amigo-service';
import { AtividadeService } from '../atividade/atividade-service';
import { AutorDaAtividadeComponent } from '../atividade/autor-da-atividade-component';
import { DadosAtividadeComponent } from '../atividade/dados-atividade-component';
import { FotosAtividadeComponent } from '../fotos/fotos-atividade-component';
import { aoMudarDados } from '../shared/ao-mudar-dados';
import { comDecimais, segundosParaHora } from '../shared/formatos';
import { JanelasService } from '../shared/janelas-service';
import { ConversaAtividadeComponent } from './conversa-atividade-component';

/** One stored activity, the member's own or somebody else's, with its likes and comments. */
@Component({
  selector: 'app-atividade-detalhe',
  imports: [
    AutorDaAtividadeComponent,
    ConversaAtividadeComponent,
    DadosAtividadeComponent,
    EsperaComponent,
    FotosAtividadeComponent,
    GenericHeaderComponent,
    IonContent,
  ],
  templateUrl: './atividade-detalhe-page.html',
  host: { line: 'bemestar' },
  styles: `
    .autor {
      padding: 0;
      background: none;
      color: inherit;
      font: inherit;
      text-align: start;
    }
  `,
})
export class AtividadeDetalhePage {
  protected readonly amigoService = inject(AmigoService);
  private readonly atividadeService = inject(AtividadeService);
  private readonly aviso = inject(AvisoService);
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly compartilharService = inject(CompartilharService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly janelas = inject(JanelasService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly store = inject(BemEstarStore);

  readonly idAtividade = input.required<string>();
  readonly recurso = input.required<string>();
  readonly link = input<string>();
  readonly mostrarComentarios = input<string>();
  readonly ativaComentar = input<string>();

  /** The header asks this component before the member leaves: a comment may be half written. */
  protected readonly conversa = viewChild(ConversaAtividadeComponent);
  private readonly envio = EnvioUnico.comAviso('Confira suas atividades recentes');
  protected readonly leitura = recurso({
    params: () => this.idAtividade(),
    // A missing `midias` becomes an empty list, so readers of `atividade` need no test for it.
    stream: ({ params }) =>
      exigirLeitura(
        this.atividadeService.getDetalheAtividade(params, this.recurso(), this.link()),
      ).pipe(map((lida) => ({ ...lida, midias: lida.midias ?? [] }))),
  });
  protected readonly atividade = computed(() => valorDe(this.leitura));
  protected readonly propria = computed(() =>
    mesmoCodigo(this.atividade()?.idUsuario, this.bemEstarApi.idUsuario),
  );
  /**
   * Empty until the activity has been read, and for somebody else's. A change to `leitura` builds
   * the list anew, so the functions act on the current activity.
   */
  protected readonly actions = computed<HeaderAction[]>(() => {
    const atividade = this.atividade();
    if (!atividade || !this.propria()) return [];
    return [
      { icon: 'fal fa-share-alt', fn: () => this.onCompartilhar(atividade) },
      {
        icon: 'fal fa-ellipsis-v',
        children: [
          {
            label: 'Editar',
            disable: atividade.tipoRegistroAtividade === TipoRegistroAtividade.Automatica,
            // `handleEdit` tests the type again and answers an automatic record with a notice, so
            // the rule doesn't depend on `disable` alone.
            fn: () => this.handleEdit(atividade),
          },
          {
            label: 'Deletar atividade',
            colorDanger: true,
            fn: () => this.janelas.confirmarExclusaoDaAtividade(() => this.onRemove(atividade)),
          },
        ],
      },
    ];
  });

  /**
   * `takeUntilDestroyed` without an argument needs an injection context, so the subscription has
   * to be made here. `skip(1)` drops the first value, and only later changes reach the page.
   */
  constructor() {
    inject(EventLoggerService).logPageView('atividade-detalhe');
    aoMudarDados(() => this.leitura.reload());
    // The member may change the like on the page with the likes, which opens above this one.
    this.store
      .select('ultimaAtividadeAtualizada')
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe((nova) => {
        // Updates for other activities, or before the first read, are ignored. Only the likes are
        // copied, so the rest of the page's activity stays. `onAlterada` may lead here too, but
        // this step doesn't write to the store, so there is no loop.
        const atual = this.atividade();
        if (atual && nova && nova.id === atual.id)
          this.leitura.set({ ...atual, curtidasAtividade: nova.curtidasAtividade });
      });
  }

  /**
   * `leitura` is replaced without a new request. The store then passes the activity on to whoever
   * follows `ultimaAtividadeAtualizada`.
   */
  protected onAlterada(atividade: Atividade): void {
    this.leitura.set(atividade);
    this.store.setState({ ultimaAtividadeAtualizada: atividade });
  }

  private handleEdit({ tipoRegistroAtividade }: Atividade): Promise<unknown> {
    return tipoRegistroAtividade === TipoRegistroAtividade.Automatica
      ? this.aviso.mostrar(
          'Registros automáticos e via integração com outros apps e dispositivos não são editáveis',
        )
      : this.navegacao.avancar(
          ['/zad-iziro', 'atividade', 'edicao', this.idAtividade(), this.recurso()],
          { state: { link: this.link() } },
        );
  }

  /**
   * Goes on only if the request gave a result. The notice and the store update don't depend on the
   * page still being open, because the activity is gone either way.
   */
  private async onRemove(atividade: Atividade): Promise<void> {
    if (await this.envio.fazer(this.bemEstarApi.deleteRecurso(atividade))) {
      // With the label `Corrida` the notice says `Atividade de Corrida removida com sucesso.`;
      // without a label, `Atividade removida com sucesso.`
      const { labelModalidadeEsportiva: nome } = atividade;
      void this.aviso.confirmar(
        `Atividade${nome ? ` de ${nome}` : ''} removida com sucesso.`,
        5000,
      );
      this.store.setState({ ultimaAtividadeRemovida: { ...atividade } });
      // If the member has already gone back, another `voltar` would leave the next page too.
      if (!this.destroyRef.destroyed) await this.navegacao.voltar('/zad-iziro/atividade');
    }
  }

  private async onCompartilhar(atividade: Atividade): Promise<void> {
    // The default covers an undefined energy, which `Math.round` would turn into `NaN` in the
    // text.
    const { duracaoAtividade, distancia, energia = 0 } = atividade;
    const nome = atividade.labelModalidadeEsportiva || 'atividade física';
    // A distance of 5200 becomes 5.2 before it is formatted. If it is missing or zero, the part
    // about kilometres is left out.
    const percurso = distancia ? ` em ${comDecimais(distancia / 1000)} km` : '';
    const texto = `Pratiquei ${nome} durante ${segundosParaHora(duracaoAtividade)}h${percurso} \n Queimei ${Math.round(energia)} kcal enquanto fiz ${nome} com bem-estar!`;
    await this.compartilharService.compartilharOuAvisar({ texto, assunto: 'Zad-iziro' });
  }
}
