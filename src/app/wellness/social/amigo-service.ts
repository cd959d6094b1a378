/*
 * Carries each change of a friendship from the tap to the server and back to the person's object.
 * Every action goes through mudar, which marks the person as changing, sends the request, and then
 * sets the new status or restores the old one. The service also holds the person chosen for the
 * profile page, which must be set before navigating there.
 */
import { Injector, Service, inject, runInInjectionContext, signal } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { BemEstarApiService } from '../shared/gateway/bem-estar-api-service';
import { exigirLeitura } from '../shared/gateway/exigir-leitura';
import { Atividade } from '../shared/gateway/modelos';
import type { Escrita } from '../shared/gateway/recursos-bem-estar';
import { type RelacaoSocial, UsuarioSocial } from '../usuario-social';

/** The values of a person's `statusRelacionamentoView`. */
export const Amizade = {
  Nenhuma: 0,
  Amigo: 1,
  Recebida: 2,
  Encerrada: 3,
  Enviada: 4,
  Mudando: 100,
} as const;

/**
 * Requests, accepts and ends friendships. The actions change the `UsuarioSocial` that they are given: a
 * person's card and profile share this object, so both show the new status.
 */
@Service()
export class AmigoService {
  private readonly avisoService = inject(AvisoService);
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly injector = inject(Injector);
  private readonly navegacaoService = inject(NavegacaoService);
  /**
   * Counts status changes. The status is a plain property that Angular cannot observe, so this
   * signal is what makes templates ask again.
   */
  private readonly mudancas = signal(0);

  /** The person whose profile is opened next. The profile page reads them from here. */
  usuarioSelecionado?: UsuarioSocial;

  constructor() {
    // The selected person belongs to the session, so the next member must not find them here.
    aoEncerrarSessao(() => (this.usuarioSelecionado = undefined));
  }

  /** The friendship's status. It reads a signal, so that a template that calls this follows each change. */
  statusDe(pessoa: UsuarioSocial): number {
    this.mudancas();
    return pessoa.statusRelacionamentoView;
  }

  async adicionar(pessoa: UsuarioSocial): Promise<void> {
    const relacao = await this.mudar(
      pessoa,
      this.bemEstarApi.postSolicitarAmizade<RelacaoSocial | boolean>(pessoa.id),
      Amizade.Enviada,
      `${pessoa.name} receberá uma notificação e poderá ou não aceitar seu pedido.`,
    );
    // The reply may be a bare boolean, or nothing after a failure. A relation is stored only when
    // it comes with its links.
    if (typeof relacao === 'object' && relacao.links) pessoa.setRelacionamento(relacao);
  }

  async aceitaSolicitacaoAmizade(pessoa: UsuarioSocial): Promise<void> {
    await this.mudar(
      pessoa,
      this.bemEstarApi.postAceitarSolicitacaoAmizade(pessoa.getUser().relacao?.id ?? ''),
      Amizade.Amigo,
      `Agora você e ${pessoa.name} poderão interagir entre si por meio dos registros de atividade de cada um.`,
    );
  }

  async recusaSolicitacaoAmizade(pessoa: UsuarioSocial): Promise<void> {
    await this.mudar(
      pessoa,
      this.bemEstarApi.postRecusarSolicitacaoAmizade(pessoa.getUser().relacao?.id ?? ''),
      Amizade.Encerrada,
      `Você recusou a amizade de ${pessoa.name}.`,
    );
  }

  excluirAmizade(pessoa: UsuarioSocial): Promise<void> {
    return this.excluir(pessoa, Amizade.Encerrada, `Você e ${pessoa.name} não são mais amigos.`);
  }

  excluirSolicitacaoDeAmizade(pessoa: UsuarioSocial): Promise<void> {
    return this.excluir(pessoa, Amizade.Nenhuma, 'Solicitação cancelada');
  }

  /**
   * Takes the first entry of the reply, or 0 when the list is empty or missing.
   */
  pontuacaoAtual({ id }: UsuarioSocial): Observable<number> {
    return exigirLeitura(this.bemEstarApi.pontuacaoAmigo(id)).pipe(
      map((dias) => dias?.at(0)?.pontuacao ?? 0),
    );
  }

  irParaPerfil(pessoa: UsuarioSocial): void {
    this.usuarioSelecionado = pessoa;
    void this.navegacaoService.avancar(['/zad-iziro', 'perfil', String(pessoa.id)]);
  }

  /**
   * The order of the spread matters: nomeUsuario is a fallback that the name in usuario replaces,
   * while idUsuario comes last and wins over an id in usuario.
   */
  irParaPerfilFromAtivade({ usuario, idUsuario = '', nomeUsuario = '' }: Atividade): void {
    this.irParaPerfil(new UsuarioSocial({ nome: nomeUsuario, ...usuario, id: idUsuario }));
  }

  /**
   * The request is built from the relation the person still has, so removerRelacao must come
   * afterwards. It runs only when mudar gives back truthy data; a failed or refused change keeps
   * the relation.
   */
  private async excluir(pessoa: UsuarioSocial, status: number, aviso: string): Promise<void> {
    const pedido = this.bemEstarApi.deleteRecurso(pessoa.criaRelacionamento() ?? {});
    if (await this.mudar(pessoa, pedido, status, aviso)) pessoa.removerRelacao();
  }

  /** After a failure the old status returns, so that the member can try again. */
  private async mudar<T>(pessoa: UsuarioSocial, pedido: Escrita<T>, status: number, aviso: string) {
    const antes = pessoa.statusRelacionamentoView;
    // Mudando doubles as a lock: a second tap during a request returns here, before its request is
    // handed on. The lock sits on the object, so a separate object for the same person is not
    // covered.
    if (antes === Amizade.Mudando) return undefined;
    this.onChangeStatus(pessoa, Amizade.Mudando);
    // This runs long after construction, when there is no injection context, so the injector
    // supplies one.
    const envio = runInInjectionContext(this.injector, () =>
      EnvioUnico.comAviso('Confira sua lista de amigos'),
    );
    const resposta = await envio.fazer(pedido);
    this.onChangeStatus(pessoa, resposta ? status : antes);
    if (resposta) void this.avisoService.mostrar(aviso, 2200);
    return resposta?.data ?? undefined;
  }

  /**
   * Status writes in this service go through here, because a write without the counter would leave
   * statusDe stale on the screen.
   */
  private onChangeStatus(pessoa: UsuarioSocial, status: number): void {
    pessoa.statusRelacionamentoView = status;
    this.mudancas.update((vezes) => vezes + 1);
  }
}
