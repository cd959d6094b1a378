import { Service, inject } from '@angular/core';
import { type Observable, catchError, map, of, switchMap, tap } from 'rxjs';

import { EventoService } from '#core/cms/evento-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import type { ApiResponse } from '#core/http/api-response';
import { ApiService, type Resposta } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { dadosSeHouver, exigirLista } from '#core/http/dados-da-resposta';
import { aceitarComAviso } from '#core/http/desfecho';
import { Retorno } from '#core/http/retorno';
import type {
  Evento,
  EventoUsuarioConfirmacao,
  PerguntaDoEvento,
  VoucherDoEvento,
} from '#core/models/evento';
import { AuthService } from '#core/session/auth-service';
import { gravarLocal, lerListaLocal } from '#core/storage/local-json';

export type Presenca = 'sim' | 'talvez' | 'nao';

const CHAVE = 'eventos';

/** What a doctor does about an event: confirm attendance, answer the questionnaire, get a voucher. */
@Service()
export class ParticipacaoEmEventoService {
  private readonly authService = inject(AuthService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly eventoService = inject(EventoService);
  private readonly retorno = inject(Retorno);

  private readonly api = inject(ApiService);

  /** Also stores the events on the phone, for the pages that open one of them. */
  listar(momento: string): Observable<Evento[]> {
    return this.guardar(this.eventoService.get(momento, momento));
  }

  /**
   * The event as the back end has it now. If the back end can't be reached, the event as last stored on the
   * phone.
   */
  obter(id: number): Observable<Evento | null> {
    return this.guardar(this.eventoService.get(undefined, undefined, true)).pipe(
      map((eventos) => procurar(eventos, id) ?? null),
      catchError((erro: unknown) => {
        const guardado = this.guardado(id);
        if (!guardado) throw erro;
        this.retorno.semNovidade.next();
        return of(guardado);
      }),
    );
  }

  /** The event as last stored on the phone. Pages show it until `obter` answers. */
  guardado(id: number): Evento | undefined {
    return procurar(lerListaLocal<Evento>(CHAVE) ?? [], id);
  }

  obterGaleria(idEvento: number): Resposta<{ url: string; urlThumbnail?: string }[]> {
    return this.api.lerDoCache(`Cms/Galeria/galeria-evento/${idEvento}`);
  }

  confimarPresenca(
    evento: Evento,
    presenca: Presenca,
    origem: 'detalhes' | 'formulario' = 'detalhes',
    id = evento.usuarioConfirmacao?.id,
  ): Observable<ApiResponse<EventoUsuarioConfirmacao>> {
    const { usuario, decode } = this.authService.currentUserValue ?? {};
    return this.gravar<EventoUsuarioConfirmacao>('EventoUsuario/confirmar-presenca', {
      ...(origem === 'formulario' ? { id } : { idTenant: decode?.id }),
      idEvento: evento.id,
      identificadorUsuario: usuario?.crm,
      nomeUsuario: usuario?.nome,
      sim: presenca === 'sim',
      nao: presenca === 'nao',
      talvez: presenca === 'talvez',
    }).pipe(aceitarComAviso(({ id }) => id));
  }

  obterPerguntasPai(idFormulario: number): Resposta<PerguntaDoEvento[]> {
    return this.api.ler(`Cms/Evento/evento-formulario-pergunta-pai/${idFormulario}`);
  }

  obterPerguntasFilha(idResposta: number): Resposta<PerguntaDoEvento[]> {
    return this.api.ler(`Cms/Evento/evento-formulario-pergunta-filha/${idResposta}`);
  }

  /** `id` is the answer to change. Without it a new answer is created. */
  cadastrarUsuarioRespostaPai(
    pergunta: PerguntaDoEvento,
    opcao: number,
    id = respostaSalva(pergunta)?.id ?? 0,
  ): Observable<ApiResponse<{ id?: number }>> {
    return this.gravar<{ id?: number }>('EventoUsuario/usuario-resposta-pai', {
      id,
      idPerguntaPai: pergunta.id,
      idPerguntaPaiResposta: opcao,
    }).pipe(aceitarComAviso(({ id }) => id));
  }

  cadastrarUsuarioRespostaFilha(
    pergunta: PerguntaDoEvento,
    opcao: number,
    id = respostaSalva(pergunta)?.id,
  ): Observable<ApiResponse<{ id?: number }>> {
    return this.gravar<{ id?: number }>('EventoUsuario/usuario-resposta-filha', {
      id,
      // This spelling is the back end's.
      idPerguntaFIlha: pergunta.id,
      idPerguntaFilhaResposta: opcao,
    }).pipe(aceitarComAviso(({ id }) => id));
  }

  solicitarVoucher({ id, formulario }: Evento): Observable<ApiResponse<VoucherDoEvento>> {
    return this.gravar('EventoUsuarioVoucher/solicitar-voucher', {
      idEvento: id,
      idFormulario: formulario?.id,
      identificadorUsuario: this.authService.currentUserValue?.usuario.crm,
      dataHoraValidade: new Date().toISOString(),
    });
  }

  buscarVoucher(idFormulario: number): Resposta<VoucherDoEvento> {
    return this.api.ler(`Cms/EventoUsuarioVoucher/buscar-voucher/${idFormulario}`);
  }

  /** Whether the doctor's voucher has already been used at the event. */
  voucherUtilizado({ id, formulario }: Evento): Observable<boolean> {
    if (!formulario) return of(false);
    return dadosSeHouver(this.buscarVoucher(formulario.id)).pipe(
      switchMap((voucher) =>
        voucher
          ? dadosSeHouver(
              this.api.ler(
                `Cms/Evento/evento-status-voucher?idEvento=${id}&voucher=${encodeURIComponent(voucher.codigo)}`,
              ),
            )
          : of(0),
      ),
      tap(() => this.eventLoggerService.logPageView('voucher-evento')),
      map(Boolean),
    );
  }

  private guardar(resposta: Observable<ApiResponse<Evento[]>>): Observable<Evento[]> {
    return resposta.pipe(
      map(exigirLista),
      tap((eventos) => gravarLocal(CHAVE, eventos)),
    );
  }

  /**
   * Each request that may change an event removes the stored events, also if it fails: its answer may just have
   * been lost.
   */
  private gravar<T>(caminho: string, corpo: object): Observable<ApiResponse<T>> {
    return this.api
      .enviar<T>(`Cms/${caminho}`, corpo, { headers: semAvisos(false) })
      .pipe(tap({ next: esquecerEventos, error: esquecerEventos }));
  }
}

function procurar(eventos: Evento[], id: number): Evento | undefined {
  return eventos.find((evento) => Number(evento.id) === id);
}

function esquecerEventos(): void {
  gravarLocal(CHAVE, []);
}

export function respostaSalva({
  respostas,
}: PerguntaDoEvento): { id: number; idPerguntaResposta: number } | undefined {
  return respostas?.find(({ usuarioResposta }) => usuarioResposta)?.usuarioResposta ?? undefined;
}
