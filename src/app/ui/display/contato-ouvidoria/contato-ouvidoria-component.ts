import { Component, inject, input } from '@angular/core';
import { map } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import type { Resposta } from '#core/http/api-service';
import { recurso } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { ProtocoloComponent } from '#ui/display/cards/protocolo/protocolo-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';

/** Leads to the ombudsman's form on the web, and shows the protocol number that the form asks for. */
@Component({
  selector: 'app-contato-ouvidoria',
  imports: [EsperaComponent, ProtocoloComponent],
  templateUrl: './contato-ouvidoria-component.html',
  host: { class: 'ui-stack' },
})
export class ContatoOuvidoriaComponent {
  private readonly linkExternoService = inject(LinkExternoService);

  /** Label of the number, such as "Protocolo da autorização". */
  readonly rotulo = input.required<string>();
  readonly protocolo = input<string | null>();
  /** The request for the URL of the form. */
  readonly link = input.required<Resposta<string>>();

  protected readonly endereco = recurso({
    params: () => this.link(),
    stream: ({ params }) =>
      soDados(params).pipe(map((url) => ({ url, texto: url.replace(/https?:\/\//, '') }))),
  });

  protected abrir(url: string): void {
    this.linkExternoService.abrirNavegadorInterno(url);
  }
}
