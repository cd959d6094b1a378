import { Service, inject, signal } from '@angular/core';
import { firstValueFrom, pairwise } from 'rxjs';

import { caminhosGuiaMedico } from '#core/config/caminhos';
import { ApiService } from '#core/http/api-service';
import { dadosDe } from '#core/http/dados-da-resposta';
import { exigirEscritaAceita } from '#core/http/desfecho';
import type { RespostaDoIndice } from '#core/http/indice-de-busca-service';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { FimDeSessao, aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { mudarFavorito, porQueNaoMudou } from '../shared/mudar-favorito';
import type { Credenciado, FavoritoGuiaMedico } from './guia-medico-models';
import { GuiaMedicoService } from './guia-medico-service';

/**
 * The member's favourite providers. If the guide uses the online source, that source keeps a list for each
 * card: this is the selected card's.
 */
@Service()
export class GuiaMedicoFavoritosService {
  private readonly avisoService = inject(AvisoService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly guiaMedicoService = inject(GuiaMedicoService);
  private readonly api = inject(ApiService).emSilencio;
  private readonly modalService = inject(ModalService);
  private readonly selecao = inject(SelecaoBeneficiarioStoreService);

  private readonly lista = signal<readonly FavoritoGuiaMedico[]>([]);
  private ultimaLeitura = {};
  /** The providers whose change is being sent. */
  private readonly emCurso = new Set<string>();

  readonly favoritos = this.lista.asReadonly();

  constructor() {
    aoEncerrarSessao(() => {
      this.esquecer();
      this.emCurso.clear();
    });
    this.selecao
      .select('beneficiarioSelecionado')
      .pipe(pairwise())
      .subscribe(([antes, depois]) => {
        if (antes && antes.numeroCarteira !== depois?.numeroCarteira) this.esquecer();
      });
  }

  /** Loads the favourites again. The online source answers with whole `Credenciado` records. */
  async obterFavoritos(): Promise<FavoritoGuiaMedico[]> {
    const leitura = (this.ultimaLeitura = {});
    const favoritos = await this.ler(await this.fonte());
    if (leitura === this.ultimaLeitura) this.lista.set(favoritos);
    return favoritos;
  }

  /** For pages that only show hearts. If the favourites can't be loaded, the hearts stay empty. */
  atualizar(): Promise<unknown> {
    return this.obterFavoritos().catch(() => undefined);
  }

  /**
   * The favourites by which a search is ordered or narrowed. If they can't be loaded, tells the member and
   * returns undefined.
   */
  async paraBuscar(): Promise<readonly FavoritoGuiaMedico[] | undefined> {
    if (this.lista().length) return this.lista();
    try {
      return await this.obterFavoritos();
    } catch {
      void this.avisoService.mostrar(
        'Não foi possível carregar seus favoritos. Tente novamente.',
        5000,
        'danger',
      );
      return undefined;
    }
  }

  ehFavorito(credenciado: Credenciado): boolean {
    return !!this.procurar(credenciado);
  }

  /** Adds the provider, or asks whether to remove it. */
  alternar(credenciado: Credenciado, descricao = ''): void {
    if (this.emCurso.has(chaveDoCredenciado(credenciado))) return;
    const favorito = this.procurar(credenciado);
    if (!favorito) {
      void this.adicionar(credenciado);
      return;
    }
    void confirmar(
      this.modalService,
      {
        title: 'Deseja remover dos favoritos?',
        description: descricao,
        nao: 'Cancelar',
        sim: 'Remover',
      },
      () => void this.remover(favorito),
    );
  }

  private async ler({ url, params }: Fonte): Promise<FavoritoGuiaMedico[]> {
    const dados = await dadosDe(
      this.api.ler<FavoritoGuiaMedico[] | RespostaDoIndice<Credenciado> | null>(url, { params }),
    );
    return (Array.isArray(dados) ? dados : dados?.value) ?? [];
  }

  private adicionar({ codigoCredenciado, codigoEndereco }: Credenciado): Promise<void> {
    const par = { codigoCredenciado, codigoEndereco };
    return this.alterar(par, async ({ url, params }) => {
      const { data } = await firstValueFrom(
        this.api
          .enviar<FavoritoGuiaMedico | null>(url, par, { params })
          .pipe(exigirEscritaAceita()),
      );
      this.trocar(par, { ...par, idFavorito: data?.idFavorito });
    });
  }

  private remover(favorito: FavoritoGuiaMedico): Promise<void> {
    return this.alterar(favorito, async (fonte) => {
      // The id may be missing: the back end needn't return it when it adds a favourite. Then the list has it.
      const id = favorito.idFavorito ?? acharFavorito(await this.ler(fonte), favorito)?.idFavorito;
      if (!id) throw new Error('O favorito veio sem id');
      const { url, params } = fonte;
      const pedido = this.api.apagar<unknown>(`${url}/${id}`, { params });
      await firstValueFrom(pedido.pipe(exigirEscritaAceita()));
      this.trocar(favorito);
    });
  }

  private async alterar(
    favorito: FavoritoGuiaMedico,
    enviar: (fonte: Fonte) => Promise<void>,
  ): Promise<void> {
    const chave = chaveDoCredenciado(favorito);
    if (this.emCurso.has(chave)) return;
    this.emCurso.add(chave);
    const estaNaLista = () => !!this.procurar(favorito);
    try {
      await mudarFavorito({
        era: estaNaLista(),
        marcar: (sim) => {
          if (sim !== estaNaLista()) this.trocar(favorito, sim ? favorito : undefined);
        },
        enviar: async () => {
          const fonte = await this.fimDeSessao.nestaSessao(this.fonte());
          await this.fimDeSessao.nestaSessao(enviar(fonte));
        },
        conferir: () => this.obterFavoritos().then(estaNaLista),
      });
    } catch (erro) {
      void this.avisoService.mostrar(porQueNaoMudou(erro), 5000, 'danger');
    } finally {
      this.emCurso.delete(chave);
    }
  }

  private trocar(antigo: FavoritoGuiaMedico, novo?: FavoritoGuiaMedico): void {
    const chave = chaveDoCredenciado(antigo);
    this.lista.update((lista) => [
      ...lista.filter((outro) => chaveDoCredenciado(outro) !== chave),
      ...(novo ? [novo] : []),
    ]);
  }

  private esquecer(): void {
    this.ultimaLeitura = {};
    this.lista.set([]);
  }

  private procurar(credenciado: FavoritoGuiaMedico): FavoritoGuiaMedico | undefined {
    return acharFavorito(this.lista(), credenciado);
  }

  private async fonte(): Promise<Fonte> {
    const { habilitarDadosOnline } = await this.guiaMedicoService.obterConfiguracao();
    const { favoritos, favoritosOnline } = caminhosGuiaMedico;
    return habilitarDadosOnline
      ? {
          url: favoritosOnline,
          params: { carteira: this.selecao.carteiraStore },
        }
      : { url: favoritos, params: {} };
  }
}

interface Fonte {
  url: string;
  params: Record<string, string>;
}

function acharFavorito(
  favoritos: readonly FavoritoGuiaMedico[],
  credenciado: FavoritoGuiaMedico,
): FavoritoGuiaMedico | undefined {
  const chave = chaveDoCredenciado(credenciado);
  return favoritos.find((favorito) => chaveDoCredenciado(favorito) === chave);
}

export function chaveDoCredenciado({
  codigoCredenciado,
  codigoEndereco,
}: FavoritoGuiaMedico): string {
  return `${codigoCredenciado}|${codigoEndereco}`;
}
