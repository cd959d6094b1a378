/*
 * Fills, checks out and sends one form for both new and stored activities, with the sport, photos,
 * privacy and place kept beside it. When `guardada` has read a stored activity, `submit` goes to
 * `alterar`, otherwise to `inserir`. Both build their request lazily and pass it to `enviar`,
 * which records success in `salva`. The photo list belongs to `FotosService` and is shared, so the
 * page empties it on opening and on closing.
 */
import {
  Component,
  DestroyRef,
  type OnInit,
  effect,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { defer, switchMap, tap } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { PosicaoService } from '#core/device/posicao-service';
import { recurso } from '#core/http/consulta';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { comPrazo } from '#core/storage/com-prazo';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomTextareaComponent } from '#ui/controls/custom-textarea/custom-textarea-component';
import { DateScrollPickerInputComponent } from '#ui/controls/date-scroll-picker-input/date-scroll-picker-input-component';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { MinutesInputComponent } from '#ui/controls/minutes-input/minutes-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BemEstarStore } from '../../shared/gateway/bem-estar-store';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import { Atividade, type LatLng, TipoRegistroAtividade } from '../../shared/gateway/modelos';
import type { Escrita } from '../../shared/gateway/recursos-bem-estar';
import { AtividadeService } from '../atividade/atividade-service';
import { PrivacidadeAtividadeComponent } from '../atividade/privacidade-atividade-component';
import { MODALIDADE_GENERICA } from '../atividade/workout';
import { FotosAtividadeComponent } from '../fotos/fotos-atividade-component';
import { FotosService } from '../fotos/fotos-service';
import { BemEstarActivityCardSelectComponent } from '../modalidades/bem-estar-activity-card-select-component';
import { preencherRegistrado } from '../shared/numero-entre';
import {
  camposDaAtividade,
  atividadeAlterada,
  criarFormularioAtividade,
  valoresDaAtividade,
} from './formulario-atividade';

/** In ms. A browser that asks the member whether it may tell their location may wait for the answer for ever. */
const ESPERA_PELO_LUGAR = 15_000;

/** Enters an activity by hand or, with `id` and `recurso`, changes a stored one. */
@Component({
  selector: 'app-atividade-formulario',
  imports: [
    AvisoDeFalhaComponent,
    BemEstarActivityCardSelectComponent,
    CustomInputComponent,
    CustomTextareaComponent,
    DateScrollPickerInputComponent,
    DatetimeInputComponent,
    EsperaComponent,
    FotosAtividadeComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    IonToggle,
    MinutesInputComponent,
    PrivacidadeAtividadeComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './atividade-formulario-page.html',
  host: { line: 'bemestar' },
})
export class AtividadeFormularioPage extends BaseFormPage implements OnInit {
  private readonly atividadeService = inject(AtividadeService);
  private readonly aviso = inject(AvisoService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly fotos = inject(FotosService);
  private readonly midias = this.fotos.midias;
  private readonly logger = inject(EventLoggerService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly posicaoService = inject(PosicaoService);
  private readonly store = inject(BemEstarStore);

  readonly id = input<string>();
  readonly recurso = input('');
  readonly link = input<string>();

  private readonly audiencia = viewChild.required(PrivacidadeAtividadeComponent);
  private readonly esporte = viewChild.required(BemEstarActivityCardSelectComponent);

  readonly form = criarFormularioAtividade();
  protected readonly envio = new EnvioUnico('Confira suas atividades recentes');
  /**
   * The header gets only the warning before leaving. With the whole `envio`, a notice would repeat the outcome,
   * which this page reports even after it has closed.
   */
  protected readonly saida = { avisoAoSair: this.envio.avisoAoSair };
  protected readonly modalidade = signal(MODALIDADE_GENERICA);
  protected readonly localizacao = signal<LatLng | undefined>(undefined);
  /**
   * True while a position is awaited. `localizar` also reads it after the wait, to learn whether
   * the member has switched the search off.
   */
  protected readonly localizando = signal(false);
  protected readonly semGps = signal(false);
  /**
   * `inserir` waits for this promise before it reads `localizacao`. It starts out resolved, so an
   * entry without a search isn't held up.
   */
  protected buscaDoLugar = Promise.resolve();
  protected readonly guardada = recurso({
    params: () => this.id(),
    stream: ({ params }) =>
      exigirLeitura(
        this.atividadeService.getDetalheAtividade(params, this.recurso(), this.link()),
      ).pipe(
        tap((atividade) => {
          // Angular's `setValue` throws if a control gets no value, so `valoresDaAtividade` must
          // return every field of the form.
          const valores = valoresDaAtividade(atividade);
          this.form.setValue(valores);
          for (const nome of ['distancia', 'subida', 'frequencia_cardiaca'] as const)
            preencherRegistrado(this.form.controls[nome], valores[nome] ?? '');
          // Photos that come with an id don't mark the form as changed; the effect in the
          // constructor looks for those without one.
          this.midias.set(atividade.midias ?? []);
        }),
      ),
  });

  /**
   * Once true, `submit` does nothing, so a second tap while the page is closing can't store the
   * activity twice.
   */
  private salva = false;

  constructor() {
    super();
    // The list may still hold the photos of a paused recording.
    this.midias.set([]);
    this.destroyRef.onDestroy(() => this.midias.set([]));
    // A new photo counts as a change to the form: the member is asked before leaving.
    effect(() => {
      if (this.midias().some(({ id }) => !id)) this.form.markAsDirty();
    });
    effect(() => {
      // A sport without heart rate clears the field, but only in a new entry; a stored value is
      // kept. `untracked` keeps signals read during the reset from running the effect again.
      const campo = this.form.controls.frequencia_cardiaca;
      if (!this.id() && !this.modalidade().batimentos) untracked(() => campo.reset(''));
    });
  }

  /**
   * The `id` input isn't set yet in the constructor, so the kind of page view is chosen here.
   */
  ngOnInit(): void {
    this.logger.logPageView(this.id() ? 'atividade-edicao' : 'atividade-manual');
  }

  submit(): void {
    if (this.salva) return;
    const valores = this.form.getRawValue();
    void (this.guardada.hasValue()
      ? this.alterar(atividadeAlterada(this.guardada.value(), valores))
      : this.inserir(camposDaAtividade(valores)));
  }

  protected async localizar(ligar: boolean): Promise<void> {
    this.semGps.set(false);
    this.localizacao.set(undefined);
    this.localizando.set(ligar);
    if (!ligar) return;
    // A refusal or an error becomes null and ends in `semGps`, not in a rejected promise.
    const posicao = await this.posicaoService.atual().catch(() => null);
    // If the search has been switched off in the meantime, the late position is dropped.
    if (!this.localizando()) return;
    if (posicao) this.localizacao.set({ lat: posicao.latitude, lng: posicao.longitude });
    this.semGps.set(!posicao);
    this.localizando.set(false);
  }

  private async inserir(campos: object): Promise<void> {
    // Taken before the first `await`, because the page may close while the request is still being
    // put together.
    const [esporte, audiencia] = [this.esporte(), this.audiencia()];
    // Closing the page puts a new empty list into the signal; the array held here keeps its
    // photos.
    const midias = this.midias();
    // Runs only when `pedido` is subscribed to. The form's values were already read in `submit`,
    // but the sport, the place and the privacy are read here.
    const montar = async () => {
      const { key, gps } = await esporte.escolhida();
      // Waits at most 15 seconds for the place. A timeout or an error is swallowed, and the
      // activity goes out with what `localizacao` holds by then, possibly undefined.
      await comPrazo(this.buscaDoLugar, ESPERA_PELO_LUGAR).catch(() => undefined);
      // Later entries win: the form's fields replace the defaults of `Atividade`, and the ones
      // below replace both. A place is sent only for a sport with `gps`.
      return {
        ...new Atividade(),
        ...campos,
        tipoRegistroAtividade: TipoRegistroAtividade.Manual,
        nomeModalidadeEsportiva: key,
        midias,
        localizacao: gps ? this.localizacao() : undefined,
        privacidade: await audiencia.escolhida(),
        origem: 'Manual',
      };
    };
    // If the member logs out while the activity is being put together, it must not be sent for the next one.
    const pedido = defer(() => this.fimDeSessao.nestaSessao(montar())).pipe(
      switchMap((atividade) => this.atividadeService.inserirAtividades(atividade)),
    );
    if (!(await this.enviar(pedido))) return;
    const modalidade = await esporte.escolhida();
    // The generic sport adds no name: `Atividade adicionada com sucesso.` A sport labelled
    // `Corrida` gives `Atividade de Corrida adicionada com sucesso.`
    const nome = modalidade === MODALIDADE_GENERICA ? '' : ` de ${modalidade.label}`;
    void this.aviso.confirmar(`Atividade${nome} adicionada com sucesso.`, 6000);
    if (this.destroyRef.destroyed) return;
    await this.navegacao.voltarPara('/zad-iziro/atividade', {
      queryParams: { abrirListagem: new Date() },
    });
  }

  private async alterar(atividade: Atividade): Promise<void> {
    // The photos are stored first, because the changed activity must carry the list that `guardar`
    // returns.
    const pedido = defer(() => this.fotos.guardar(atividade)).pipe(
      switchMap((midias) => this.atividadeService.alterarAtividade({ ...atividade, midias })),
    );
    if (!(await this.enviar(pedido))) return;
    this.store.setState({ lastUpdatedDate: new Date() });
    void this.aviso.confirmar('Registro de atividade alterado com sucesso.', 5000);
    // A member who has already left still gets the notice, but isn't moved away from the page they
    // are on now.
    if (this.destroyRef.destroyed) return;
    await this.navegacao.voltar(['/zad-iziro', 'atividade', String(atividade.id), this.recurso()]);
  }

  /**
   * Both routes pass through here, so `salva` is set before either shows its notice or navigates.
   * After a failure it stays false, and the member can submit again.
   */
  private async enviar(pedido: Escrita<Atividade>): Promise<boolean> {
    const resposta = await this.enviarFormulario(this.envio, pedido);
    if (resposta) this.salva = true;
    return !!resposta;
  }
}
