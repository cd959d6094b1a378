import { Service, inject } from '@angular/core';
import { tap } from 'rxjs';

import { caminhosBemEstar as caminhos } from '#core/config/caminhos';
import { segmentos } from '#core/http/api-service';
import type { RegistroUsuarioSocial } from '../../usuario-social';
import { BemEstarStore } from './bem-estar-store';
import type {
  Atividade,
  Comentario,
  IdRecurso,
  Midia,
  ModalidadeEsportiva,
  PaginaResultados,
  PontuacaoSaude,
  SumarioAtividade,
  SumarioPassos,
  SumarioSono,
} from './modelos';
import { type Escrita, type Leitura, RecursosBemEstar, comLista } from './recursos-bem-estar';

const ATIVIDADES = 'zad-iziro/atividades';

type Pessoas = Leitura<PaginaResultados<RegistroUsuarioSocial>>;

/** All calls to the wellness back end. Dates are "DD/MM/YYYY"; `dataFim` is the day after the last one. */
@Service()
export class BemEstarApiService extends RecursosBemEstar {
  private readonly store = inject(BemEstarStore);

  obterPontuacoesSaude(
    dataInicio: string,
    dataFim: string,
    hideloading = 'true',
  ): Leitura<{ data: PontuacaoSaude[] }> {
    const path = 'zad-iziro/pontuacoes-saude';
    return comLista(
      this.getRecurso(path, '#healthscores', { dataInicio, dataFim }, { hideloading }),
    );
  }

  obterSumariosSono(dataInicio: string, dataFim: string, hideloading = 'true') {
    return this.sumario<SumarioSono>('sono', dataInicio, dataFim, hideloading);
  }

  obterSumariosAtividade(dataInicio: string, dataFim: string, hideloading = 'true') {
    return this.sumario<SumarioAtividade>('atividade', dataInicio, dataFim, hideloading);
  }

  obterSumariosPasso(dataInicio: string, dataFim: string, hideloading = 'true') {
    return this.sumario<SumarioPassos>('passos', dataInicio, dataFim, hideloading);
  }

  getAtividades(
    dataInicio: string,
    dataFim: string,
    hideloading = 'true',
    recurso = '',
    pagina = '',
  ): Leitura<PaginaResultados<Atividade> | null> {
    return this.ler(
      ATIVIDADES,
      () => ({ recurso: recurso || this.obterLinkRelativo('#moves'), dataInicio, dataFim, pagina }),
      hideloading,
    );
  }

  getAtividadesAmigo(
    idUsuario: IdRecurso,
    de: string,
    ate: string,
    pagina: string,
    limite = 10,
    hideloading = 'true',
  ): Leitura<PaginaResultados<Atividade>> {
    const path = `zad-iziro/social/usuarios/${segmentos(idUsuario)}/atividades`;
    return this.ler(path, () => ({ limite, de, ate, pagina }), hideloading);
  }

  inserirAtividades(atividade: Atividade): Escrita<Atividade> {
    return this.escrever<Atividade>('POST', ATIVIDADES, () => {
      const links = ['#moves', '#comments', '#media'].flatMap((rel) =>
        this.obterLinksRelativo(rel),
      );
      return { body: { ...atividade, links } };
    }).pipe(
      tap((resposta) => {
        if (!resposta?.hasNotifications) this.store.setState({ lastUpdatedDate: new Date() });
      }),
    );
  }

  alterarAtividade(atividade: Atividade): Escrita<Atividade> {
    return this.escrever('PUT', ATIVIDADES, () => ({ body: atividade }));
  }

  /**
   * Adds a comment or changes one, by its "#comments" link: that of a new comment is the activity's list of
   * comments, that of an edited one the comment itself.
   */
  inserirComentario(comentario: Comentario): Escrita<Comentario> {
    return this.escrever('POST', caminhos.comentarios, () => ({ body: comentario }));
  }

  alterarMidia(midia: Midia): Escrita<Midia> {
    return this.escrever('POST', caminhos.midias, () => ({ body: midia }));
  }

  getModalidadesEsportivas(): Leitura<ModalidadeEsportiva[]> {
    return this.getRecurso(caminhos.modalidades, '', null, { hideloading: 'true' });
  }

  getAsset(chave: string): Leitura<{ midias?: Midia[] } | null> {
    const path = `${caminhos.assets}/${segmentos(chave)}`;
    return this.getRecurso(path, '', null, { hideloading: 'true' });
  }

  obterSonos<Sono>(dataInicio: string, dataFim: string): Leitura<{ data: Sono[] }> {
    return comLista(this.ler(caminhos.sonos, () => ({ dataInicio, dataFim })));
  }

  inserirSono<Sono>(sono: Sono): Escrita<Sono> {
    return this.escrever('POST', caminhos.sonos, () => ({ body: sono }));
  }

  editarSono<Sono>(sono: Sono): Escrita<Sono> {
    return this.escrever('PUT', caminhos.sonos, () => ({ body: sono }));
  }

  inserirPassos(passos: { amostras: object[] }): Escrita {
    const headers = { hideloading: 'true' };
    return this.escrever('POST', caminhos.passos, () => ({ body: passos, headers }));
  }

  obterFeedSocial(pagina = ''): Leitura<PaginaResultados<Atividade>> {
    return this.ler(caminhos.feed, () => ({ pagina }));
  }

  getAmigos(): Pessoas {
    return this.ler(caminhos.amigos, () => ({}));
  }

  buscarAmigos(termo: string, pagina = ''): Pessoas {
    return this.ler(caminhos.pessoas, () => ({ termo, pagina }));
  }

  procurarAmigos(termo: string): Pessoas {
    return this.buscarAmigos(termo);
  }

  enviarConviteBemEstarEmail(convite: object): Escrita {
    return this.escrever('POST', caminhos.convites, () => ({ body: convite }));
  }

  obterListaSolicitacoesPendentes(): Pessoas {
    return this.ler(caminhos.solicitacoes, () => ({}));
  }

  postSolicitarAmizade<Relacao = unknown>(idUsuario: IdRecurso): Escrita<Relacao> {
    return this.escrever('POST', caminhos.solicitacoes, () => ({ body: { idUsuario } }));
  }

  postAceitarSolicitacaoAmizade(idRelacao: IdRecurso): Escrita<boolean> {
    return this.responderSolicitacao(idRelacao, true);
  }

  postRecusarSolicitacaoAmizade(idRelacao: IdRecurso): Escrita<boolean> {
    return this.responderSolicitacao(idRelacao, false);
  }

  /** The first day is the newest. */
  pontuacaoAmigo(idUsuario: IdRecurso, de = '', ate = ''): Leitura<PontuacaoSaude[]> {
    const path = `${caminhos.pontuacaoAmigo}/${segmentos(idUsuario)}`;
    return this.ler(path, () => ({ de, ate }));
  }

  private responderSolicitacao(idRelacao: IdRecurso, aceita: boolean): Escrita<boolean> {
    return this.escrever('PUT', caminhos.solicitacoes, () => ({ body: { idRelacao, aceita } }));
  }

  private sumario<T>(
    tipo: string,
    dataInicio: string,
    dataFim: string,
    hideloading: string,
  ): Leitura<T | null> {
    const path = `zad-iziro/habitos-vida/sumarios/${tipo}`;
    return this.getRecurso(path, '#summaries', { dataInicio, dataFim }, { hideloading });
  }
}
