import { computed, inject, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type Observable, forkJoin, map, of } from 'rxjs';

import { GoogleMapsService } from '#core/device/google-maps-service';
import type { RespostaDoIndice } from '#core/http/indice-de-busca-service';
import { listaPaginada } from '#core/http/lista-paginada';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { compararTextos } from '#core/text/texto';
import { lerPonto } from '../../shared/contato-do-prestador-service';
import type { ConfiguracaoGuiaMedico } from '../configuracao-guia-medico';
import { pontoDoCredenciado, textoDaDistancia } from '../dados-do-credenciado';
import { type Ordenacao, expressaoDaOrdem } from '../expressoes-de-busca';
import type { FiltroResultado } from '../filtro-resultado';
import {
  CREDENCIADOS_POR_PAGINA,
  GuiaMedicoAzureSearchService,
} from '../guia-medico-azure-search-service';
import { GuiaMedicoFavoritosService, chaveDoCredenciado } from '../guia-medico-favoritos-service';
import type { Credenciado, FavoritoGuiaMedico } from '../guia-medico-models';
import { configuracaoDoGuia } from '../guia-medico-service';
import { ResultadoFiltroStoreService } from '../resultado-filtro-store-service';

interface Busca {
  filtro: FiltroResultado;
  ordem: Ordenacao;
  guia: ConfiguracaoGuiaMedico;
}

type Encontrado = Credenciado & { metros?: number };

/** The providers that the stored search finds, page by page and in the chosen order. */
export class BuscaDeCredenciados {
  private readonly favoritosService = inject(GuiaMedicoFavoritosService);
  private readonly googleMapsService = inject(GoogleMapsService);
  private readonly indice = inject(GuiaMedicoAzureSearchService);
  private readonly selecao = toSignal(inject(SelecaoBeneficiarioStoreService).state, {
    requireSync: true,
  });

  readonly configuracao = configuracaoDoGuia();
  readonly filtro = toSignal(inject(ResultadoFiltroStoreService).select('resultado'), {
    requireSync: true,
  });
  readonly ordem = signal<Ordenacao>('Menor distância');
  readonly total = signal(0);
  private temMais = false;
  /**
   * The favourites when the list was first loaded. A heart that is tapped later must not move providers to
   * another page.
   */
  private favoritos: readonly FavoritoGuiaMedico[] = [];

  private readonly carteira = computed(
    () => this.selecao().beneficiarioSelecionado?.numeroCarteira ?? '',
  );
  /** National data comes in the source's own order, and is sorted here. */
  private readonly ordemPedida = computed(() =>
    this.configuracao()?.habilitarDadosBrasil ? 'Menor distância' : this.ordem(),
  );

  readonly paginas = listaPaginada<Encontrado, Busca>({
    primeiraPagina: 0,
    temMais: () => this.temMais,
    params: () => {
      const guia = this.configuracao();
      const filtro = { ...this.filtro(), carteira: this.carteira() };
      return guia && { guia, filtro, ordem: this.ordemPedida() };
    },
    stream: ({ params, pagina }) =>
      this.lerPagina(params, pagina).pipe(
        map((lidos) => lidos.map((lido) => this.comDistancia(lido, params))),
      ),
  });

  readonly credenciados = computed(() => {
    const lidos = this.paginas.value();
    return this.configuracao()?.habilitarDadosBrasil ? [...lidos].sort(this.comparador()) : lidos;
  });

  private lerPagina(busca: Busca, pagina: number): Observable<Credenciado[]> {
    if (!pagina)
      this.favoritos = busca.ordem === 'Favorito' ? this.favoritosService.favoritos() : [];
    const comFavoritos = this.favoritos.length > 0;
    return forkJoin([
      comFavoritos && !pagina
        ? this.pesquisar(busca, 0, false)
        : of<RespostaDoIndice<Credenciado>>({}),
      this.pesquisar(busca, pagina, comFavoritos || null),
    ]).pipe(
      map(([{ value: favoritos = [] }, outros]) => {
        const semFavoritos = outros['@odata.count'] ?? 0;
        if (!pagina) this.total.set(favoritos.length + semFavoritos);
        this.temMais =
          !!outros.value?.length && (pagina + 1) * CREDENCIADOS_POR_PAGINA < semFavoritos;
        return [...favoritos, ...(outros.value ?? [])];
      }),
    );
  }

  private pesquisar(
    { filtro, ordem, guia }: Busca,
    pagina: number,
    removeFavorito: boolean | null,
  ): Observable<RespostaDoIndice<Credenciado>> {
    const { habilitarDadosOnline: online, habilitarDadosBrasil } = guia;
    const completo = {
      ...filtro,
      removeFavorito,
      credenciadoFavorito: this.favoritos.map((favorito) => favorito.codigoCredenciado),
      codigoEnderecoFavorito: this.favoritos.map((favorito) => favorito.codigoEndereco),
    };
    const orderby = expressaoDaOrdem(ordem, filtro.endereco, online);
    return this.indice.pesquisar(
      online,
      habilitarDadosBrasil,
      filtro.nomeProfissional,
      orderby,
      completo,
      pagina,
    );
  }

  private comDistancia(credenciado: Credenciado, { filtro, guia }: Busca): Encontrado {
    const origem = lerPonto(filtro.endereco?.latitude, filtro.endereco?.longitude);
    const destino = pontoDoCredenciado(credenciado);
    if (!origem || !destino) return credenciado;
    const { metres: metros } = this.googleMapsService.calculateDistances(origem, destino);
    return {
      ...credenciado,
      metros,
      distancia: textoDaDistancia(metros, guia.habilitarDistanciaEmMetros),
    };
  }

  private comparador(): (um: Encontrado, outro: Encontrado) => number {
    const longe = ({ metros }: Encontrado) => metros ?? Number.MAX_SAFE_INTEGER;
    switch (this.ordem()) {
      case 'A a Z (alfabeticamente)':
        return (um, outro) => compararTextos(um.nome, outro.nome);
      case 'Z a A (alfabeticamente)':
        return (um, outro) => compararTextos(outro.nome, um.nome);
      case 'Favorito': {
        // `untracked`: a heart that the member taps now must not move the rows under their finger.
        const favoritos = new Set(
          untracked(this.favoritosService.favoritos).map(chaveDoCredenciado),
        );
        const depois = (item: Encontrado) => (favoritos.has(chaveDoCredenciado(item)) ? 0 : 1);
        return (um, outro) => depois(um) - depois(outro) || longe(um) - longe(outro);
      }
      default:
        return (um, outro) => longe(um) - longe(outro);
    }
  }
}
