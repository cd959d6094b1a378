import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';

import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { consulta, consultaPor } from '#core/http/consulta';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { AuthService } from '#core/session/auth-service';
import { ConfigStore } from '#core/settings/config-store';
import { ExpandAtendimentoCardComponent } from '#ui/display/cards/expand-atendimento-card/expand-atendimento-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { type CatalogoAtendimento, TipoContatoSac } from '../atendimento';
import { FaleConoscoService } from '../fale-conosco-service';
import { TipoDeAtendimentoComponent } from './tipo-de-atendimento-component';

/** The title of each card, and the platform that must be active for it. */
const CARTOES: Record<string, [titulo: string, plataforma?: TipoPlataforma] | undefined> = {
  cooperados: ['Atendimento Cooperados'],
  odonto: ['Vestra Odonto', TipoPlataforma.Odonto],
  dezeviz: ['Vozodiz Vestra', TipoPlataforma.Vozodiz],
  faculdadeVestra: ['Faculdade Vestra', TipoPlataforma.FaculdadeVestra],
};

/** All ways to reach the service desk, a card for each platform. */
@Component({
  selector: 'app-sac',
  imports: [
    EsperaComponent,
    ExpandAtendimentoCardComponent,
    GenericHeaderComponent,
    IonContent,
    TipoDeAtendimentoComponent,
    VazioComponent,
  ],
  template: `
    <generic-header type="actions" title="Fale conosco" hasBack [marcaVerde]="false"
      ><p>Canais de atendimento</p></generic-header
    >
    <ion-content>
      @for (grupo of grupos(); track grupo.titulo) {
        <section class="ui-section">
          <h2 [class.ui-hidden]="grupos().length === 1">{{ grupo.titulo }}</h2>
          @for (cartao of grupo.cartoes; track cartao.chave) {
            <expand-atendimento-card
              [title]="cartao.titulo"
              [markLeft]="cartao.marca"
              [expanded]="aberto() === cartao.chave"
              (expandedChange)="aberto.set($event ? cartao.chave : undefined)"
            >
              @for (tipo of cartao.tipos; track $index) {
                <app-tipo-de-atendimento
                  [tipo]="tipo"
                  [plataforma]="cartao.titulo"
                  [usuarioLogado]="usuarioLogado"
                  [aberto]="tipo === cartao.atende"
                />
              }
            </expand-atendimento-card>
          }
        </section>
      }
      @if (!clientes.hasValue()) {
        <app-espera [recurso]="clientes" [quantidade]="3" />
      } @else if (cooperados.status() === 'error') {
        <app-espera
          compacta
          texto="Não foi possível carregar os canais para cooperados"
          [recurso]="cooperados"
        />
      } @else if (!grupos().length) {
        <app-vazio
          titulo="Nenhum canal disponível"
          texto="Use o telefone que está no verso do seu cartão."
        />
      }
    </ion-content>
  `,
})
export class SacPage {
  private readonly faleConosco = inject(FaleConoscoService);
  private readonly atual = inject(AuthService).currentUserValue;
  private readonly plataformas = toSignal(inject(ConfigStore).select('plataformas'));

  /** The platform whose card is open at first: a key of the catalogue. By default this app's own. */
  readonly canal = input<string>();
  private readonly inicial = computed(() => this.canal()?.toLowerCase() ?? environment.tenant);

  protected readonly usuarioLogado = !!this.atual?.token;
  protected readonly clientes = consulta(() => this.faleConosco.getTiposAtendimento());
  /** Loaded for doctors, and for visitors, who may be doctors. */
  protected readonly cooperados = consultaPor(
    () => !this.usuarioLogado || !!this.atual?.usuario.crm || undefined,
    () => this.faleConosco.obterTiposAtendimentoCooperados(),
  );

  protected readonly grupos = computed(() =>
    [
      { titulo: 'Para Cooperados', catalogo: this.cooperados },
      { titulo: 'Para Clientes', catalogo: this.clientes },
    ]
      .map(({ titulo, catalogo }) => ({
        titulo,
        cartoes: catalogo.hasValue() ? this.cartoesDe(catalogo.value()) : [],
      }))
      .filter(({ cartoes }) => cartoes.length),
  );
  protected readonly aberto = linkedSignal<string | undefined>(() => this.inicial());

  constructor() {
    const eventLogger = inject(EventLoggerService);
    eventLogger.log('fale_conosco');
    eventLogger.logPageView('sac');
  }

  private cartoesDe(catalogo: CatalogoAtendimento | null) {
    return Object.entries(catalogo ?? {}).flatMap(([marca, tipos]) => {
      const chave = marca.toLowerCase();
      const [titulo, plataforma] = CARTOES[marca] ?? [environment.nomeTenant];
      // Visitors have no platforms yet, but can reach the service desk of this app.
      const ativa =
        !plataforma ||
        chave === environment.tenant ||
        this.plataformas()?.some(({ tipo, ativo }) => tipo === plataforma && ativo);
      const atende =
        chave === this.inicial()
          ? tipos?.find(({ contatos }) =>
              contatos?.some(({ idTipoContato }) => idTipoContato === TipoContatoSac.telefone),
            )
          : undefined;
      return ativa && tipos?.length ? [{ chave, marca, titulo, tipos, atende }] : [];
    });
  }
}
