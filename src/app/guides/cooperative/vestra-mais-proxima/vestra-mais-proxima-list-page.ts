/*
 * Lists the units that buscarVestras finds for one city and lets the member act on each: show its
 * address, open a route to it, phone it or visit its site. The city comes in through three inputs,
 * and the list loads again when one of them changes. The template passes a unit, or text derived
 * from one, to the handler methods. Each of them hands over to a dialog, an action sheet or
 * another app, so the page keeps no state beyond the loaded list.
 */
import { Component, inject, input } from '@angular/core';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Platform } from '@ionic/angular/platform';
import { of } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { RotaNoMapaService } from '#core/device/rota-no-mapa-service';
import { recurso } from '#core/http/consulta';
import { fecharComVoltar } from '#core/overlays/fechar-com-voltar';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { umaVez } from '#core/state/uma-vez';
import { digitos } from '#core/text/digitos';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { juntar } from '#core/text/juntar';
import { SemQuebraPipe } from '#core/text/sem-quebra-pipe';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ContatoDoPrestadorService } from '../../shared/contato-do-prestador-service';
import { enderecoPorExtenso } from '../dados-do-credenciado';
import { SecaoVestraMaisProxima } from './secao-vestra-mais-proxima';
import { type UnidadeVestra, VestraMaisProximaService } from './vestra-mais-proxima-service';

/** The cooperatives nearest to a city, and how to reach each. */
@Component({
  selector: 'app-vestra-mais-proxima-list',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    SemQuebraPipe,
    VazioComponent,
  ],
  templateUrl: './vestra-mais-proxima-list-page.html',
  styleUrls: ['../../shared/prestador.scss', '../../shared/resultados.scss'],
})
export class VestraMaisProximaListPage {
  private readonly actionSheetController = inject(ActionSheetController);
  private readonly contato = inject(ContatoDoPrestadorService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
  private readonly platform = inject(Platform);
  private readonly rotaNoMapaService = inject(RotaNoMapaService);
  private readonly vestraMaisProximaService = inject(VestraMaisProximaService);

  /**
   * The search page sends a city's fields as query params, and these three inputs use the same
   * names. Values taken from a URL are text, hence the string type beside number.
   */
  readonly codigo = input<string | number>();
  readonly latitude = input<string | number>();
  readonly longitude = input<string | number>();

  protected readonly secao = new SecaoVestraMaisProxima();
  protected readonly unidades = recurso({
    params: () => ({
      codigo: this.codigo() ?? '',
      latitude: this.latitude(),
      longitude: this.longitude(),
    }),
    // Without a code there is nothing to look up, so the result is an empty list and no request
    // goes out.
    stream: ({ params }) =>
      params.codigo ? this.vestraMaisProximaService.buscarVestras(params) : of([]),
  });

  /**
   * Builds the text that verMapa later takes apart, so the "CEP: " label must be the same in both.
   * The postal code is kept out of enderecoPorExtenso in order to get its label here, and a
   * missing one adds no bare label. A null address counts as one with no fields.
   */
  protected enderecoDe({ endereco }: UnidadeVestra): string {
    const { logradouro, numero, bairro, cep } = endereco ?? {};
    return juntar(', ', enderecoPorExtenso({ logradouro, numero, bairro }), cep && `CEP: ${cep}`);
  }

  /** Gives only the destination: the navigation app knows where the member is. */
  protected verMapa(endereco: string): void {
    // Removes the label that enderecoDe added, since it is no part of a searchable address: "Rua
    // A, 10, CEP: 01000-000" becomes "Rua A, 10, 01000-000".
    this.rotaNoMapaService
      .navegar(endereco.replace('CEP: ', ''))
      .catch(() =>
        this.modalService.showModalError(
          'Tivemos problemas ao tentar localizar o endereço desta Vestra.',
        ),
      );
  }

  protected readonly ligar = umaVez(async ({ endereco }: UnidadeVestra) => {
    // A unit with a null address or null contacts gives no numbers, and the sheet then offers only
    // "Cancelar".
    const numeros = (endereco?.contatos ?? []).map(({ ddd, numero }) => ({
      text: numero,
      // The button shows the number alone, but the call needs the area code in front: "11" and
      // "3333-4444" are joined before digitos gets them.
      handler: () => this.contato.ligar(digitos(`${ddd}${numero}`)),
    }));
    const lista = await this.actionSheetController.create({
      header: 'Selecione o número para telefonar',
      buttons: [...numeros, { text: 'Cancelar', role: 'cancel' }],
    });
    // Connected before present(), so that the sheet can't be on screen without it.
    fecharComVoltar(this.platform, lista);
    await lista.present();
  });

  protected abrirRede(url: string): void {
    // Wrapped in a function and handed to confirmar, so that asking the question doesn't itself
    // open the link.
    const callback = () => this.linkExternoService.abrirLinkEmNavegadorExterno(url);
    void confirmar(
      this.modalService,
      {
        title: 'Você está saindo do app',
        description: `Toda interação feita no ambiente a seguir não será mais tratada ou controlada pela <strong>${environment.nomeTenant}</strong>.`,
        imagerUrl: imagemDoTema('rocket-alert'),
        sim: 'Entendo e concordo',
        nao: 'Voltar',
        simPrimeiro: true,
        showCloseButton: true,
      },
      callback,
    );
  }
}
