import { Service, inject } from '@angular/core';
import { tap } from 'rxjs';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { AuthService } from '#core/session/auth-service';
import type { Certificado, Curso, EstagioEdital, Modalidade, Pagina, Turma } from './curso';
import type {
  AvisoDisponibilidadeCursoSolicitacao,
  SolucaoCustomizadaSolicitacao,
} from './solicitacoes';

const RAIZ = 'faculdade-vestra/';
const headers = semAvisos(true, false);

/** The requests to the college. Its pages and buttons show their own loading signs. */
@Service()
export class FaculdadeVestraService {
  private readonly authService = inject(AuthService);
  private readonly api = inject(ApiService);

  /**
   * The member's account at the college. `data` is empty without one. If there is one, the session remembers
   * that.
   */
  obterAluno(): Resposta<object> {
    // Uses the general loading sign, since no page is open yet that could show its own.
    const caminho = `${RAIZ}obter-aluno-caso-possua-conta-na-faculdade`;
    const cpf = this.authService.currentUserValue?.usuario.cpf;
    return this.api.ler<object | null>(caminho).pipe(
      tap((resposta) => {
        const usuario = this.authService.currentUserValue?.usuario;
        if (!resposta?.data || !usuario || usuario.cpf !== cpf) return;
        if (usuario.estaCadastradoNaFaculdadeVestra) return;
        this.authService.setUsuarioValues({ ...usuario, estaCadastradoNaFaculdadeVestra: true });
      }),
    );
  }

  cadastrarUsuarioDaTenantAtual(): Resposta<unknown> {
    return this.enviar('cadastrar-usuario-da-tenant-atual', null);
  }

  obterTodosCursosAluno(): Resposta<Curso[]> {
    return this.ler('obter-todos-cursos-aluno');
  }

  /** A URL of the learning platform with which the student is already logged in. */
  obterUrlAvaAutenticado(cursoId?: number): Resposta<string> {
    return this.ler('obter-url-ava-autenticado', cursoId ? { cursoId } : {});
  }

  obterCursoPorId(id: number): Resposta<Curso> {
    return this.ler(`obter-curso/${id}`);
  }

  /** Shows no error window: the page only needs this for a name, and works without it. */
  obterModalidadeCursoPorId(id: number): Resposta<Modalidade> {
    return this.api.emSilencio.ler(`${RAIZ}obter-modalidade-curso/${id}`);
  }

  obterModalidadesCursos(): Resposta<Modalidade[]> {
    return this.ler('obter-modalidades-cursos');
  }

  obterCursosPorModalide(id: number, pagina: number): Resposta<Pagina<'courses', Curso>> {
    return this.ler(`obter-cursos-por-modalidade/${id}?pagina=${pagina}`);
  }

  obterTurmasCurso(
    filtro: { course_id: number; page: number },
    avisos = headers,
  ): Resposta<Pagina<'classes', Turma>> {
    return this.api.consultar(`${RAIZ}obter-turmas-curso`, filtro, { headers: avisos });
  }

  obterTurmaCursoPorId(id: number): Resposta<Turma> {
    return this.ler(`obter-turma-curso/${id}`);
  }

  obterUrlCompraCurso(compra: { course_id: number; course_price_id: number }): Resposta<string> {
    return this.consultar('obter-url-compra-curso', compra);
  }

  obterCidades(uf: string): Resposta<{ id: number; name: string }[]> {
    return this.ler(`obter-cidades/${segmentos(uf)}`);
  }

  obterProfissoes(): Resposta<{ name: string }[]> {
    return this.ler('obter-profissoes');
  }

  /** The ways in which people come to know the college. */
  obterConhecimentos(): Resposta<{ code: string; name: string }[]> {
    return this.ler('obter-conhecimentos');
  }

  solicitarAvisoDisponibilidadeCurso(
    pedido: AvisoDisponibilidadeCursoSolicitacao,
  ): Resposta<unknown> {
    return this.enviar('solicitar-aviso-disponibilidade-curso', pedido);
  }

  solicitarSolucaoCustomizada(pedido: SolucaoCustomizadaSolicitacao): Resposta<unknown> {
    return this.enviar('solicitar-solucao-customizada', pedido);
  }

  obterUrlSolicitarInscricaoTurma(class_id: number): Resposta<string> {
    return this.consultar('obter-url-solicitar-inscricao-turma', { class_id });
  }

  obterEstagios(filtro: { page: number }): Resposta<Pagina<'internships', EstagioEdital>> {
    return this.consultar('obter-estagios', filtro);
  }

  obterEditais(filtro: {
    page: number;
  }): Resposta<Pagina<'examination_announcements', EstagioEdital>> {
    return this.consultar('obter-editais', filtro);
  }

  obterCertificadosAlunoD2L(): Resposta<Certificado[]> {
    return this.ler('obter-certificados-d2l');
  }

  obterCertificadoD2LBase64(id: number): Resposta<{ content: string }> {
    return this.ler(`obter-certificado-d2l-base64/${id}`);
  }

  obterUrlCertificadoD2L(id: number): Resposta<string> {
    return this.ler(`obter-url-certificado-d2l/${id}`);
  }

  obterCursosAlunoRenovacao(filtro: { page: number }): Resposta<Pagina<'courses', Curso>> {
    return this.consultar('obter-cursos-aluno-renovacao', filtro);
  }

  obterUrlRenovacaoCurso(curso: { course_id: number }): Resposta<string> {
    return this.consultar('obter-url-renovacao-curso', curso);
  }

  private ler<T>(caminho: string, params: Record<string, number> = {}): Resposta<T> {
    return this.api.ler(RAIZ + caminho, { headers, params });
  }

  /** The college expects the criteria of a search in the body of the request. */
  private consultar<T>(caminho: string, filtro: object): Resposta<T> {
    return this.api.consultar(RAIZ + caminho, filtro, { headers });
  }

  private enviar<T>(caminho: string, corpo: object | null): Resposta<T> {
    return this.api.enviar(RAIZ + caminho, corpo, { headers });
  }
}
