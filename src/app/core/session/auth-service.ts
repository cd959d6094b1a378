import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import { BehaviorSubject, type Observable, map } from 'rxjs';

import { environment } from '../config/environment';
import type { ApiResponse } from '../http/api-response';
import { LocalStorageService } from '../storage/local-storage-service';
import { FimDeSessao } from './fim-de-sessao';
import { decodificarToken } from './token';
import type { UsuarioLogado } from './usuario-logado';

const CHAVE = 'currentUser';

/** Who is logged in, and how a session begins and ends. */
@Service()
export class AuthService {
  private readonly http = inject(HttpClient);
  private readonly protegido = inject(LocalStorageService);
  private readonly fimDeSessao = inject(FimDeSessao);

  private readonly usuario = new BehaviorSubject<UsuarioLogado | null>(null);
  readonly currentUser = this.usuario.asObservable();
  /** Who was logged in when the app was last used, as soon as that is known. */
  currentUserPromisse = this.lerUsuario();

  get currentUserValue(): UsuarioLogado | null {
    return this.usuario.value;
  }

  login(
    cpf: string | null,
    crm: string | null,
    matricula: string | null,
    senha: string,
    tipoCredencial: number,
    hideError = false,
    tipoAutenticacao = 1,
    token?: string,
  ): Observable<ApiResponse<UsuarioLogado | null>> {
    const { apiUrl, tenant } = environment;
    const body = {
      cpf: tipoCredencial === 1 ? (cpf?.replace(/[.-]/g, '') ?? null) : null,
      crm,
      matricula,
      tipoCredencial,
      senha,
      tipoAutenticacao,
      tenant,
    };
    const headers: Record<string, string> = token
      ? { Authorization: `Bearer ${token}`, tenant }
      : { tenant, hideError: String(hideError) };
    return this.http
      .post<ApiResponse<UsuarioLogado | null>>(`${apiUrl}Login`, body, { headers })
      .pipe(map((resposta) => this.tratarRetornoUsuario(resposta)));
  }

  /** Whoever the answer logs in becomes the current user. */
  tratarRetornoUsuario<T extends ApiResponse<UsuarioLogado | null>>(resposta: T): T {
    if (!resposta.data?.token) return resposta;
    const data = { ...resposta.data, decode: decodificarToken(resposta.data.token) };
    this.saveUser(data);
    return { ...resposta, data };
  }

  saveUser(usuario: UsuarioLogado): void {
    this.usuario.next(usuario);
    this.currentUserPromisse = Promise.resolve(usuario);
    this.protegido
      .setItem(CHAVE, JSON.stringify(usuario))
      // Still logged in, but not after the next start.
      .catch((error: unknown) => console.error('A sessão não pôde ser guardada:', error));
  }

  async logout(): Promise<void> {
    localStorage.clear();
    this.usuario.next(null);
    this.currentUserPromisse = Promise.resolve(null);
    this.fimDeSessao.encerrar();
  }

  private async lerUsuario(): Promise<UsuarioLogado | null> {
    try {
      const texto = await this.protegido.getItem(CHAVE);
      // Somebody may have logged in meanwhile.
      if (texto && !this.usuario.value) this.usuario.next(JSON.parse(texto) as UsuarioLogado);
    } catch (error) {
      console.error('A sessão guardada não pôde ser lida:', error);
    }
    return this.usuario.value;
  }
}
