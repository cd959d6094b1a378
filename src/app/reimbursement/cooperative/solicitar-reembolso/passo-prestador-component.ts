/*
 * Brings together three sources for the provider: what the member types, the cooperative's
 * registry and the saved favourites. A valid CPF or CNPJ leads `registro` to a search, `achado`
 * takes the first hit, and the constructor passes it to the `completar` of the shared Prestador.
 * While the search runs, `completo` is false, `aviso` says so, and `podeSeguir` waits. A favourite
 * is written into the same Prestador with `preencher`, and `salvar` builds a new favourite from
 * its `corpo`.
 */
import { Component, computed, inject, input } from '@angular/core';
import { map, switchMap, timer } from 'rxjs';

import { codigosReembolso } from '#core/config/caminhos';
import { aoResponder, consultaPor, listaDe } from '#core/http/consulta';
import { dadosOuNada, dadosSeHouver, semSegurar } from '#core/http/dados-da-resposta';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { formatarCep } from '#core/text/cep';
import { formatarDocumento } from '#core/text/documento';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { avisar } from '../../shared/avisar';
import { aoChegar } from '../../shared/campos';
import { IMPREVISTO } from '../../shared/envio';
import { Prestador } from '../../shared/prestador/prestador';
import { PrestadorComponent } from '../../shared/prestador/prestador-component';
import type { Associado, PrestadorFavorito } from '../favoritos/favoritos';
import {
  type Favorito,
  type Favoritos,
  FavoritosComponent,
} from '../favoritos/favoritos-component';
import { PrestadoresFavoritosService } from '../favoritos/prestadores-favoritos-service';
import { ReembolsoService } from '../reembolso-service';

/**
 * Wait so many ms before asking the registry: eleven valid digits may be a CPF, or the beginning of a company's
 * fourteen.
 */
const ESPERA_DO_REGISTRO = 600;

/**
 * The provider. The cooperative's registry is searched for the typed CPF or CNPJ, or the member chooses a
 * favourite.
 */
@Component({
  selector: 'app-passo-prestador',
  imports: [FavoritosComponent, PrestadorComponent],
  template: `
    <app-prestador comAjuda [prestador]="prestador()" [aviso]="aviso()" (ajuda)="explicar()" />
    <app-favoritos [favoritos]="favoritos" [completo]="completo()" />
  `,
  host: { class: 'ui-stack' },
})
export class PassoPrestadorComponent {
  private readonly favoritosService = inject(PrestadoresFavoritosService);
  private readonly modalService = inject(ModalService);
  private readonly service = inject(ReembolsoService);

  readonly prestador = input.required<Prestador>();
  readonly associado = input.required<Associado>();

  /**
   * An invalid number yields undefined in place of something to search for. The request is created
   * inside `switchMap`, after the timer has fired, so a search that is dropped within the 600 ms
   * never reaches the back end.
   */
  private readonly registro = consultaPor(
    () =>
      acompanhar(this.prestador().campos.cpfCnpjPrestador).valid
        ? this.prestador().documento()
        : undefined,
    (documento) =>
      timer(ESPERA_DO_REGISTRO).pipe(
        switchMap(() => semSegurar(this.service.buscarDadosPorCpfCnpj(documento))),
      ),
  );
  /**
   * The registry answers with a list, of which the first entry is used. For a provider who isn't
   * on record the list is empty and this is undefined.
   */
  private readonly achado = computed(() => listaDe(this.registro).at(0));
  protected readonly completo = computed(
    () => acompanhar(this.prestador().grupo).valid && !this.registro.isLoading(),
  );
  /**
   * A running search comes first: the note about the locked name and council appears only after it
   * has ended.
   */
  protected readonly aviso = computed(() => {
    if (this.registro.isLoading()) return 'Buscando o prestador';
    return this.prestador().travado()
      ? 'Nome e conselho são os do cadastro deste profissional.'
      : '';
  });

  protected readonly favoritos: Favoritos = {
    nome: 'Prestadores favoritos',
    adicionar: 'Favoritar prestador',
    escolher: 'Selecione um dos prestadores salvos',
    vazio: 'Adicione um prestador aos seus favoritos!',
    exclusao: {
      title: 'Excluir prestador favorito',
      description: 'Deseja realmente excluir este prestador favorito?',
    },
    // Reads `associado` when called, since a required input has no value while the fields are
    // initialised. An answer without a list counts as no favourites.
    listar: () => {
      const { cpfAssociado, carteirinhaAssociado } = this.associado();
      return dadosSeHouver(
        this.favoritosService.buscaPrestadoresFavoritos(cpfAssociado, carteirinhaAssociado),
      ).pipe(map((lista) => (lista ?? []).map((favorito) => this.comoFavorito(favorito))));
    },
    salvar: () => {
      const corpo = this.prestador().corpo();
      const { inscricaoFiscal } = codigosReembolso;
      // The favourites have their own names for the same data, so the fields are mapped one by
      // one: `cpfCnpjPrestador` becomes `numeroInscricaoFiscal`, for example. The indicator must
      // fit that number, hence the choice between the codes for CNPJ and CPF.
      const favorito = {
        ...this.associado(),
        nomeExecutante: corpo.nomePrestador,
        numeroInscricaoFiscal: corpo.cpfCnpjPrestador,
        siglaConselho: corpo.codigoConselhoPrestador,
        numeroCrm: corpo.numeroConselhoPrestador,
        ufConselho: corpo.ufEnderecoPrestador,
        indInscricaoFiscal: inscricaoFiscal[this.prestador().ehCnpj() ? 'cnpj' : 'cpf'],
        cep: corpo.cepEnderecoPrestador,
      };
      return this.favoritosService.adicionarPrestadorFavorito(favorito);
    },
  };

  constructor() {
    // Reads the number as well, though only `achado` is used below: going from one unregistered
    // provider to another leaves `achado` undefined both times, and the number is then all that
    // differs. Without a hit `completar` receives undefined, not an object with empty fields.
    aoChegar(
      () => ({ documento: this.prestador().documento(), achado: this.achado() }),
      ({ achado }) =>
        this.prestador().completar(
          achado && {
            nomePrestador: achado.nomePrestador,
            conselhoPrestador: achado.siglaConselho,
            numeroConselhoPrestador: achado.numeroConselho,
          },
        ),
    );
  }

  /**
   * Although it stands below the constructor, this is set before the constructor's body runs, as
   * field initialisers are. It must stay below `registro`, which it takes as an argument.
   */
  private readonly respondeu = aoResponder(this.registro);

  /** Wait for the registry: its answer may still change the fields. */
  async podeSeguir(): Promise<boolean> {
    await this.respondeu();
    return this.prestador().grupo.valid;
  }

  protected readonly explicar = umaVez(async () => {
    // If the help text can't be had, `ajuda` is empty: the dialog then opens without a title and
    // shows IMPREVISTO as its text.
    const ajuda = await aindaAqui(dadosOuNada(this.service.buscarMensagens('reembolsoPrestador')));
    await avisar(
      this.modalService,
      { title: ajuda?.titulo, description: ajuda?.mensagem ?? IMPREVISTO },
      'Ok',
    );
  });

  private comoFavorito(favorito: PrestadorFavorito): Favorito {
    // Formatted once for two uses, the note in the list and the field that `usar` fills in, so
    // both show the number alike.
    const documento = formatarDocumento(favorito.numeroInscricaoFiscal);
    // Notes without a value are left out: with the council "CRM" and no council number, the list
    // has "Conselho: CRM" and no line for the number.
    return {
      titulo: favorito.nomeExecutante,
      notas: [
        ['CPF/CNPJ', documento],
        ['Conselho', favorito.siglaConselho],
        ['Número do conselho', favorito.numeroCrm],
        ['UF do conselho', favorito.ufConselho],
      ].flatMap(([rotulo, valor]) => (valor ? `${rotulo}: ${valor}` : [])),
      usar: () =>
        this.prestador().preencher({
          nomePrestador: favorito.nomeExecutante,
          cpfCnpjPrestador: documento,
          conselhoPrestador: favorito.siglaConselho,
          numeroConselhoPrestador: favorito.numeroCrm,
          cepPrestador: formatarCep(favorito.cep),
        }),
      // Deletes by `idExecutante`, together with the member's data as they are at the time of the
      // call.
      excluir: () =>
        this.favoritosService.deletarPrestadorFavorito({
          ...this.associado(),
          idExecutante: favorito.idExecutante,
        }),
    };
  }
}
