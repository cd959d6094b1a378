import { Component, booleanAttribute, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { map } from 'rxjs';

import { SelecionarEnderecoGpsStoreService } from '#core/device/selecionar-endereco-gps-store-service';
import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { Endereco } from '#core/models/endereco';
import { EnderecoCliente } from '#core/models/endereco-cliente';
import { TipoLocal } from '#core/models/tipo-local';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { EnvioUnico, envioPorRegistro } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { PopoverService } from '#ui/overlays/popover-service';
import { lerPonto } from '../../shared/contato-do-prestador-service';
import { LocalService } from '../local-service';

const IDENTIFICADOR = 'localEnderecoSalvar';

/** The member's saved places: to search around one, and to add, change or remove them. */
@Component({
  selector: 'meus-locais-list',
  imports: [EsperaComponent, IonButton, VazioComponent],
  templateUrl: './meus-locais-list-component.html',
  styles: `
    .ui-row {
      position: relative;
      padding-inline-end: var(--space-1);
    }

    .ui-row-text {
      text-align: start;
    }
  `,
  host: { class: 'ui-section' },
})
export class MeusLocaisListComponent {
  private readonly avisoService = inject(AvisoService);
  private readonly enderecoStore = inject(SelecionarEnderecoGpsStoreService);
  private readonly localService = inject(LocalService);
  private readonly modalService = inject(ModalService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly popoverService = inject(PopoverService);

  private readonly remocaoDe = envioPorRegistro(() =>
    EnvioUnico.comAviso(
      'Confira os seus locais',
      'Não foi possível remover o local. Tente novamente.',
    ),
  );

  readonly showTitle = input(true, { transform: booleanAttribute });
  readonly selecionarEndereco = output<{ endereco: EnderecoCliente }>();

  protected readonly enderecosCliente = recurso({
    stream: () =>
      this.localService.obter().pipe(
        map((resposta) =>
          exigirLista(resposta)
            .map((local) => ({ ...local, description: descricaoDe(local) }))
            .sort((um, outro) => (um.tipo ?? TipoLocal.Outros) - (outro.tipo ?? TipoLocal.Outros)),
        ),
      ),
  });

  constructor() {
    this.localService.localFoiAlterado$
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.enderecosCliente.reload());
    aoVoltar(() => this.enderecosCliente.reload());
  }

  protected aparencia({ tipo, nome }: EnderecoCliente): { icone: string; titulo?: string } {
    if (tipo === TipoLocal.Casa) return { icone: 'fal fa-home', titulo: 'Casa' };
    if (tipo === TipoLocal.Trabalho) return { icone: 'fal fa-briefcase', titulo: 'Trabalho' };
    return { icone: 'fal fa-map-marker-alt', titulo: nome };
  }

  protected abrirAcoes(local: EnderecoCliente, evento: Event): void {
    const acoes = [
      { label: 'Editar', fn: () => this.editar(local) },
      { label: 'Remover', colorDanger: true, fn: () => this.confirmarRemocao(local) },
    ];
    void this.popoverService.abrirAcoes(acoes, evento);
  }

  /** Opens the form for a place, or for a new one. */
  protected editar(local: EnderecoCliente | null): void {
    this.enderecoStore.setEndereco(IDENTIFICADOR, local);
    void this.navegacao.avancar('/salvar-local');
  }

  private confirmarRemocao({ id }: EnderecoCliente): void {
    if (id === undefined) return;
    void confirmar(
      this.modalService,
      {
        title: 'Remover local salvo?',
        description: 'Isso fará com que essas informações sumam dos seus Locais Salvos',
        nao: 'Cancelar',
        sim: { label: 'Remover', color: 'danger' },
      },
      () => void this.remover(id),
    );
  }

  private async remover(id: number): Promise<void> {
    const removido = await this.remocaoDe(id).gravar(this.localService.deletar(id));
    if (removido) await this.avisoService.mostrar('Local removido com sucesso', 6000);
    // The place may have been removed on another device, and must not be offered again.
    else this.enderecosCliente.reload();
  }
}

/** A place may have coordinates but no street address. */
function descricaoDe(local: EnderecoCliente): string {
  const aproximada = lerPonto(local.latitude, local.longitude) ? 'Localização aproximada' : '';
  return Endereco.toString(local) || local.description || aproximada;
}
