/*
 * Shows the likes and comments of an activity and lets the member add to them. The activity
 * belongs to the parent: each change goes out through `alterada` as a whole activity, and the
 * display follows once the parent hands it back through `atividade`. The likers are read by the
 * activity's id and the comments by its link. Sent and deleted comments pass through
 * `trocarComentarios`, which keeps the list and the count in step.
 */
import { Component, ElementRef, computed, inject, input, output, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { map, timer } from 'rxjs';

import { recurso, valorDe } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import { Atividade, Comentario, medidaQueVeio } from '../../shared/gateway/modelos';
import { comLista } from '../../shared/gateway/recursos-bem-estar';
import { relacao } from '../../shared/gateway/relacoes';
import { CurtirService } from '../../social/curtir-service';
import { BemEstarCommentCardComponent } from '../../social/shared/bem-estar-comment-card-component';

/** An activity's likes and comments, and the field for a new one. */
@Component({
  selector: 'zad-iziro-conversa-atividade',
  imports: [
    AvisoDeFalhaComponent,
    BemEstarCommentCardComponent,
    CustomInputComponent,
    EsperaComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './conversa-atividade-component.html',
  host: { class: 'ui-section' },
  styles: 'h2 { margin-top: var(--space-3); }',
})
export class ConversaAtividadeComponent {
  protected readonly bemEstarApi = inject(BemEstarApiService);
  private readonly aviso = inject(AvisoService);
  private readonly curtirService = inject(CurtirService);
  private readonly navegacao = inject(NavegacaoService);

  readonly atividade = input.required<Atividade>();
  /**
   * With `mostrar`, the page scrolls down to the comments when it opens. With `focar`, the field for a new
   * comment gets the focus.
   */
  readonly mostrar = input(false);
  readonly focar = input(false);
  readonly alterada = output<Atividade>();

  private readonly entrada = viewChild.required(CustomInputComponent);
  /**
   * The likers are read by this value and not by the whole activity, so a new object with the same
   * id, as after a like, causes no new read.
   */
  private readonly id = computed(() => this.atividade().id);
  private readonly link = computed(
    () => this.atividade().links?.find(({ rel }) => rel?.includes('#comments'))?.href ?? '',
  );
  protected readonly curtindo = EnvioUnico.comAviso('Confira a atividade');
  readonly envio = new EnvioUnico('Confira a atividade');
  readonly texto = new FormControl('', { nonNullable: true });
  /**
   * Undefined until the text first changes, because `toSignal` gets no initial value here.
   */
  protected readonly digitado = toSignal(this.texto.valueChanges);
  protected readonly curtida = computed(
    () => !!this.atividade().curtidasAtividade?.curtidaUsuarioCorrente,
  );
  protected readonly comentarios = recurso({
    params: this.link,
    stream: ({ params }) =>
      exigirLeitura(
        comLista<Comentario>(
          this.bemEstarApi.getRecurso('zad-iziro/comentarios', params, null, {
            hideloading: 'true',
          }),
        ),
      ).pipe(map(({ data }) => data)),
  });
  private readonly curtidores = recurso({
    params: this.id,
    stream: ({ params }) => exigirLeitura(this.curtirService.getCurtidasAtividade(params)),
  });
  /**
   * The activity's own count goes before the number of likers read. Without a count, the total is
   * the length of the list, which is 0 until the likers have arrived.
   */
  protected readonly textoCurtida = computed(() => {
    const pessoas = valorDe(this.curtidores)?.resultados ?? [];
    const total = medidaQueVeio(this.atividade().curtidasAtividade?.quantidade) ?? pessoas.length;
    return this.curtirService.getTextoCurtidasAtividade(
      this.atividade(),
      pessoas,
      this.bemEstarApi.idUsuario,
      total,
    );
  });

  constructor() {
    const elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    aoVoltar(() => {
      this.curtidores.reload();
      this.comentarios.reload();
    });
    // Wait until the page transition is over.
    timer(500)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        // The inputs aren't set yet in the constructor, nor is `entrada` there, so they are read
        // only now. If the component is destroyed within the 500 ms, neither step runs.
        if (this.mostrar()) elemento.scrollIntoView({ block: 'end' });
        if (this.focar()) this.entrada().setFocus();
      });
  }

  protected async onCurtir(): Promise<void> {
    // Nothing is changed in advance: without `data` in the answer, the activity stays as it was.
    const resposta = await this.curtindo.fazer(
      this.curtirService.alternar(this.atividade(), { comoRecurso: true }),
    );
    if (resposta?.data) this.alterada.emit(resposta.data);
  }

  protected abrirPaginaCurtidas(): void {
    const state = { model: this.atividade(), idUsuario: this.bemEstarApi.idUsuario };
    void this.navegacao.avancar(['/zad-iziro', 'curtidas', String(this.id())], { state });
  }

  protected async onComent(): Promise<void> {
    const texto = this.texto.value.trim();
    if (!texto) return;
    const links = [{ rel: relacao('#comments'), href: this.link() }];
    const resposta = await this.envio.fazer(
      this.bemEstarApi.inserirComentario({
        texto,
        links,
        idUsuarioCriacao: this.bemEstarApi.idUsuario,
      }),
    );
    // The comment may have been saved, though the answer doesn't hold it.
    if (!resposta?.data.id) this.comentarios.reload();
    // A failed sending ends here, with the text still in the field and the comments already being
    // read again.
    if (!resposta) return;
    // Keep the text if the member has typed more while the comment was being sent.
    if (this.texto.value.trim() === texto) this.texto.reset();
    // The new comment goes to the top without a new read. An answer without an id has already
    // caused one above.
    if (resposta.data.id) this.trocarComentarios((atuais) => [resposta.data, ...atuais]);
    await this.aviso.confirmar('Comentário enviado!', 5000);
  }

  /**
   * Sends no request itself; it only takes the comment out of the list and the count.
   */
  protected onDeleteComentario(apagado: Comentario): void {
    this.trocarComentarios((atuais) => atuais.filter(({ id }) => id !== apagado.id));
  }

  /**
   * Without a loaded list a count taken from it would be wrong, so the comments are read again and
   * `alterada` emits nothing.
   */
  private trocarComentarios(mudar: (atuais: Comentario[]) => Comentario[]): void {
    if (!this.comentarios.hasValue()) {
      this.comentarios.reload();
      return;
    }
    const novos = mudar(this.comentarios.value());
    this.comentarios.set(novos);
    // The count is the length of the new list: with four comments and one more, it is 5.
    this.alterada.emit({ ...this.atividade(), quantidadeComentario: novos.length });
  }
}
