import { Injectable, computed, inject } from '@angular/core';
import { firstValueFrom, tap } from 'rxjs';

import { recurso, valorDe } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { desfechoDesconhecido, motivoDaFalha, respostaAceita } from '#core/http/desfecho';
import type { ConfiguracaoUsuario } from '#core/models/configuracao-usuario';
import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { ConfigStore } from '#core/settings/config-store';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { MudancasEmFila } from '#core/state/mudancas-em-fila';
import { FimDeSessao } from '#core/storage/fim-de-sessao';

/** Stands in the store for members without a photo. */
export const SEM_FOTO = 'assets/icon/user.svg';

/**
 * Reads and saves the settings of the member's profile, for the page that provides this class. The back end
 * expects and returns the whole record. The rest of the app gets a copy with a photo URL that can be shown.
 */
@Injectable()
export class ConfiguracaoDoUsuario {
  private readonly authService = inject(AuthService);
  private readonly avisoService = inject(AvisoService);
  private readonly configStore = inject(ConfigStore);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly fimDeSessao = inject(FimDeSessao);

  /** The member's settings as the back end has them. */
  readonly registro = recurso({
    stream: () =>
      soDados(this.configuracaoService.getConfiguracaoUsuario()).pipe(
        tap((registro) => this.configStore.setConfigUsuario(paraMostrar(registro))),
      ),
  });
  private readonly mudancas = new MudancasEmFila<ConfiguracaoUsuario>();
  /** The settings as the page shows them: a change is visible at once, and is undone if it can't be saved. */
  readonly atual = computed(() => {
    const registro = valorDe(this.registro) ?? null;
    return registro && this.mudancas.sobre(registro);
  });

  /** The reason why the last change was not saved; empty if unknown. */
  motivo = '';

  /** Returns false if the changes were not saved. */
  salvar(mudancas: ConfiguracaoUsuario): Promise<boolean> {
    const { membro } = this;
    return this.mudancas.salvar(mudancas, () => this.gravar(mudancas, membro));
  }

  private async gravar(mudancas: ConfiguracaoUsuario, membro?: string): Promise<boolean> {
    try {
      // The whole record is sent back, and may have been changed elsewhere since the page opened: read it again
      // first.
      const registro = await this.lerDeNovo().catch(() => null);
      this.motivo = '';
      // Another member may have logged in while the record was loading.
      if (!registro || membro !== this.membro) return false;
      const { data } = await respostaAceita(
        this.configuracaoService.putConfiguracaoUsuario({ ...registro, ...mudancas }),
      );
      this.registro.set(data ?? undefined);
      if (data && membro === this.membro) this.configStore.setConfigUsuario(paraMostrar(data));
      return true;
    } catch (erro) {
      console.warn('A configuração não foi salva:', erro);
      const semResposta = desfechoDesconhecido(erro);
      this.motivo = semResposta
        ? 'A conexão caiu. Confira se mudou antes de tentar de novo.'
        : motivoDaFalha(erro);
      return semResposta && membro === this.membro && (await this.conferir(mudancas));
    }
  }

  /** For settings that are saved at once. Shows a message if that fails. */
  async mudar(mudancas: ConfiguracaoUsuario): Promise<void> {
    const mesmaSessao = this.fimDeSessao.marcar();
    if ((await this.salvar(mudancas)) || !mesmaSessao()) return;
    void this.avisoService.mostrar(
      this.motivo || 'Não foi possível salvar. Confira a configuração e tente novamente.',
      5000,
      'danger',
    );
  }

  /** The answer was lost: reads the record again, and returns whether it contains the changes. */
  private async conferir(mudancas: ConfiguracaoUsuario): Promise<boolean> {
    const { membro } = this;
    const antes = this.atual()?.fotoPerfil;
    const registro = await this.lerDeNovo().catch(() => null);
    if (!registro || membro !== this.membro) return false;
    this.registro.set(registro);
    this.configStore.setConfigUsuario(paraMostrar(registro));
    // The record only has the photo's URL. A new photo may get the same URL as the old one: then it counts as
    // not saved.
    if (mudancas.novaFoto) return registro.fotoPerfil !== antes;
    const campos = Object.keys(mudancas) as (keyof ConfiguracaoUsuario)[];
    return campos.every((campo) => registro[campo] === mudancas[campo]);
  }

  private async lerDeNovo(): Promise<ConfiguracaoUsuario | null | undefined> {
    const { data } = await firstValueFrom(this.configuracaoService.getConfiguracaoUsuario());
    return data;
  }

  private get membro(): string | undefined {
    return this.authService.currentUserValue?.usuario.cpf;
  }
}

/** A new photo may have the same URL as the old one. Add a parameter, so that the browser loads it again. */
function paraMostrar(configuracao: ConfiguracaoUsuario): ConfiguracaoUsuario {
  const { fotoPerfil } = configuracao;
  if (!fotoPerfil || fotoPerfil === 'null') return { ...configuracao, fotoPerfil: SEM_FOTO };
  const separador = fotoPerfil.includes('?') ? '&' : '?';
  return { ...configuracao, fotoPerfil: `${fotoPerfil}${separador}ver=${Date.now()}` };
}
