import { Component, computed, inject, input, resource, signal } from '@angular/core';

import { listaDe, valorDe } from '#core/http/consulta';
import { ModalService } from '#core/overlays/modal-service';
import { perguntar } from '#core/overlays/perguntar';
import { lerDocumento } from '#core/text/documento';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { aoChegar } from '../campos';
import { linhasDoEndereco } from '../valores';
import { Prestador } from './prestador';
import { PrestadorComponent } from './prestador-component';
import {
  type PrestadorReembolsoSalvo,
  PrestadorReembolsoStoreStoreService,
  type ProdutoDoPrestador,
} from './prestador-reembolso-store-store-service';

/** A provider kept on the phone, or the fields of a new one. */
@Component({
  selector: 'app-prestadores-salvos',
  imports: [PrestadorComponent],
  templateUrl: './prestadores-salvos-component.html',
  host: { class: 'ui-stack' },
})
export class PrestadoresSalvosComponent {
  private readonly modalService = inject(ModalService);
  private readonly store = inject(PrestadorReembolsoStoreStoreService);

  readonly produto = input.required<ProdutoDoPrestador>();
  readonly prestador = input.required<Prestador>();
  /** Whether the step with the provider is on screen. */
  readonly visivel = input.required<boolean>();

  private readonly lista = resource({
    params: () => this.produto(),
    loader: ({ params }) => this.store.obterPrestadores(params),
  });
  protected readonly salvos = computed(() => listaDe(this.lista));
  protected readonly selecionado = signal<PrestadorReembolsoSalvo | undefined>(undefined);
  /**
   * Whether to show the fields: for a new provider, and for a saved one that doesn't fit this request, for
   * example by its council.
   */
  protected readonly mostrarCampos = computed(() => {
    const grupo = acompanhar(this.prestador().grupo);
    const salvo = this.selecionado();
    return (
      !salvo ||
      grupo.touched ||
      grupo.dirty ||
      salvo.conselhoPrestador !== grupo.getRawValue().conselhoPrestador
    );
  });
  protected readonly linhasDoEndereco = linhasDoEndereco;

  private comecou = false;
  private recusouSalvar = '';

  constructor() {
    aoChegar(
      () => this.visivel() && valorDe(this.lista),
      (salvos) => {
        // Choose the first saved provider, unless an earlier request has already filled one in.
        if (!this.comecou && salvos.length && !this.prestador().documento())
          this.escolher(salvos[0]);
        this.comecou = true;
      },
    );
  }

  /** Offers to save the provider that was typed. Asks only once for each. */
  async oferecerSalvar(): Promise<true> {
    const documento = this.prestador().documento();
    const conhecido = this.salvos().some(
      ({ cpfCnpjPrestador }) => lerDocumento(cpfCnpjPrestador) === documento,
    );
    if (conhecido || this.recusouSalvar === documento) return true;
    if (
      await perguntar(this.modalService, {
        title: 'Deseja salvar os dados deste prestador para solicitações futuras?',
        nao: 'Não salvar',
        sim: 'Salvar',
      })
    ) {
      const novo = await this.store.salvarPrestador(
        this.produto(),
        this.prestador().grupo.getRawValue(),
      );
      this.lista.set([...this.salvos(), novo]);
      this.escolher(novo);
    } else {
      this.recusouSalvar = documento;
    }
    return true;
  }

  protected escolher(salvo?: PrestadorReembolsoSalvo): void {
    this.selecionado.set(salvo);
    this.prestador().preencher(salvo);
  }

  protected async remover(salvo: PrestadorReembolsoSalvo): Promise<void> {
    if (
      !(await perguntar(this.modalService, {
        title: 'Tem certeza que deseja excluir esse prestador?',
        nao: 'Voltar',
        sim: 'Excluir',
      }))
    )
      return;
    await this.store.removerPrestador(this.produto(), salvo.id);
    this.lista.set(this.salvos().filter((outro) => outro !== salvo));
    if (this.selecionado() === salvo) this.escolher(this.salvos()[0]);
  }
}
