/*
 * Loads what belongs to one authorisation and keeps the state of the sheet that shows parts of it.
 * The services load first, and their codes then start the request for providers, but only if the
 * kind of care includes `SP/SADT`. Attachments wait until their sheet is chosen. `folha` picks the
 * sheet's content, `prestadorServico` puts one provider in front of it, and `aberta` says whether
 * the sheet is open. From a provider the member can go on to the medical guide, in the app or on
 * an external site, as the merged settings decide.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input, resource, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map, of, switchMap } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { recurso, semEsperarDemais, valorDe } from '#core/http/consulta';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { DataPipe } from '#core/text/data-pipe';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { ContainerSheetComponent } from '#ui/overlays/container-sheet/container-sheet-component';
import { CabecaDaFolhaComponent } from '#ui/overlays/folha/cabeca-da-folha-component';
import { rotaDoCredenciado } from '../../../guides/cooperative/rota-do-credenciado';
import { AutorizacaoService } from '../../autorizacao-service';
import {
  type AutorizacaoSingular,
  type PrestadorServico,
  estadoDe,
} from '../../autorizacao-singular';
import {
  CONFIGURACOES_PADRAO,
  type ConfiguracoesDeAutorizacao,
} from '../configuracoes-de-autorizacao';
import { credenciadoDoPrestador } from './credenciado-do-prestador';

/**
 * The keys are also the type of `folha` and of the parameter of `abrir`, so a new kind of sheet
 * starts with a title here.
 */
const TITULOS = {
  servicos: 'Detalhes do Serviço',
  prestadores: 'Prestadores que realizam os exames',
  anexos: 'Documentos anexados',
};

/** The services of an authorisation, the providers who can carry them out, and the attached documents. */
@Component({
  selector: 'app-autorizacao-detalhe',
  imports: [
    CabecaDaFolhaComponent,
    ContainerSheetComponent,
    DataPipe,
    DecimalPipe,
    EsperaComponent,
    FichaComponent,
    GenericHeaderComponent,
    IonContent,
    LinhaComponent,
    VazioComponent,
  ],
  templateUrl: './autorizacao-detalhe-page.html',
  styles: 'img { border-radius: var(--radius-card) }',
  host: { line: 'plano' },
})
export class AutorizacaoDetalhePage {
  private readonly autorizacaoService = inject(AutorizacaoService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly autorizacao = input.required<AutorizacaoSingular>();
  readonly configuracoes = input<ConfiguracoesDeAutorizacao>();

  /**
   * Settings replace the defaults key by key: `{ exibirSaldo: false }` changes the balance alone.
   * Without the input, the defaults stand as they are.
   */
  protected readonly chaves = computed(() => ({
    ...CONFIGURACOES_PADRAO,
    ...this.configuracoes(),
  }));
  protected readonly aberta = signal(false);
  /** Keeps its value while the sheet closes, so that the content doesn't change on the way. */
  protected readonly folha = signal<keyof typeof TITULOS>('servicos');
  protected readonly prestadorServico = signal<PrestadorServico | undefined>(undefined);
  protected readonly titulo = computed(
    () => this.prestadorServico()?.nomeRazaoSocial ?? TITULOS[this.folha()],
  );

  /**
   * `estadoDe` turns status 1 with display code 3 into `1/3`, so cached services are used only
   * while both values stay the same.
   */
  protected readonly servicos = recurso({
    params: () => this.autorizacao(),
    stream: ({ params }) => this.autorizacaoService.obterDetalhes(params.guia, estadoDe(params)),
  });

  private readonly temPrestadores = computed(() =>
    this.autorizacao().tipoAtendimento?.includes('SP/SADT'),
  );
  /** If the services load again with the same codes, the providers are not asked for again. */
  private readonly codigos = computed(
    () => valorDe(this.servicos)?.map(({ codigoServico }) => codigoServico),
    { equal: (uns, outros) => String(uns) === String(outros) },
  );
  /**
   * Undefined `params` keep the loader from running. So nothing is asked for other kinds of care,
   * nor before the codes of the services are known.
   */
  protected readonly prestadores = resource({
    params: () => (this.temPrestadores() ? this.codigos() : undefined),
    loader: ({ params }) =>
      dadosOuNada(
        this.autorizacaoService.obterPrestadoresServicos(this.autorizacao().carteira, params),
      ),
  });

  /** Wait for the providers: their row, if it came later, would push away the rows below it. */
  protected readonly viuPrestadores = semEsperarDemais(
    () =>
      !this.temPrestadores() ||
      [this.servicos, this.prestadores].every((recurso) => recurso.status() !== 'loading'),
  );

  /**
   * Undefined `params` hold the download back until the member chooses this sheet. The list of
   * documents comes first, then the pictures. Each document is cut down to the three fields that
   * the request sends, and one with an empty field is dropped: of three documents, one without an
   * extension, two are downloaded. If none is left, `of([])` answers without a request.
   */
  protected readonly anexos = recurso({
    params: () => (this.folha() === 'anexos' ? this.autorizacao() : undefined),
    stream: ({ params }) =>
      this.autorizacaoService.obterDocumentos(params.guia, estadoDe(params)).pipe(
        map((documentos) =>
          documentos
            .map(({ nomeArquivo, nomePersonalizado, extensaoArquivo }) => ({
              nomeArquivo,
              nomePersonalizado,
              extensaoArquivo,
            }))
            .filter((documento) => Object.values(documento).every(Boolean)),
        ),
        switchMap((documentos) =>
          documentos.length ? this.autorizacaoService.downloadAnexosBase64(documentos) : of([]),
        ),
      ),
  });

  constructor() {
    // Only the services are asked for again; providers and attachments load again when their own
    // `params` change.
    aoVoltar(() => this.servicos.reload());
  }

  /**
   * Clears the provider left from an earlier opening. Otherwise `titulo`, which prefers a
   * provider's name, would show it above the new content.
   */
  protected abrir(folha: keyof typeof TITULOS): void {
    this.folha.set(folha);
    this.prestadorServico.set(undefined);
    this.aberta.set(true);
  }

  /** Closes the open provider and shows the list of providers again, or else closes the sheet. */
  protected fechar(): void {
    if (this.prestadorServico()) this.prestadorServico.set(undefined);
    else this.aberta.set(false);
  }

  /**
   * Offers the guide only where it can lead somewhere: the external one needs its link, the
   * internal one a provider that converts to a `Credenciado`. The defaults don't set
   * `usarGuiaMedico`, so this stays false until the settings turn it on.
   */
  protected estaNoGuia(prestador: PrestadorServico): boolean {
    const { usarGuiaMedico, usarGuiaMedicoExterno, linkExternoGuiaMedico } = this.chaves();
    return (
      !!usarGuiaMedico &&
      !!(usarGuiaMedicoExterno ? linkExternoGuiaMedico : credenciadoDoPrestador(prestador))
    );
  }

  protected onVerGuiaMedico(prestador: PrestadorServico): void {
    const { usarGuiaMedicoExterno, linkExternoGuiaMedico = '' } = this.chaves();
    const credenciado = credenciadoDoPrestador(prestador);
    // `prestadorServico` is left as it is, so the title doesn't change while the sheet closes;
    // `abrir` clears it the next time.
    this.aberta.set(false);
    // The external guide goes first and needs nothing from the provider. Otherwise the converted
    // provider gives the route and also travels in the navigation state.
    if (usarGuiaMedicoExterno) this.linkExternoService.abrirNavegadorInterno(linkExternoGuiaMedico);
    else if (credenciado)
      void this.navegacaoService.avancar(rotaDoCredenciado(credenciado), {
        state: { credenciado },
      });
  }
}
