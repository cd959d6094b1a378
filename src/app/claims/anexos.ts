/*
 * Loads the kinds of attachment for a request, builds a form control for each, and later flattens
 * the chosen files into the list to be sent. The form starts empty and fills as a side effect of
 * loading `tipos`.
 */
import { inject } from '@angular/core';
import { FormControl, FormRecord, Validators } from '@angular/forms';
import { map, tap } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import type { AnexoSinistroKovat } from './sinistro';
import { type PedidoComAnexos, VidaKovatService } from './vida-kovat-service';

/**
 * The files of a request, with a control for each kind of attachment that it takes. It uses `inject`: create it
 * in a field of a page.
 */
export class AnexosDoPedido {
  private readonly service = inject(VidaKovatService);

  readonly grupo = new FormRecord<FormControl<ArquivoAnexado[] | null>>({});
  readonly tipos;

  constructor(pedido: PedidoComAnexos) {
    this.tipos = recurso({
      stream: () =>
        this.service.getTiposAnexoSinistro(pedido).pipe(
          map(exigirLista),
          tap((tipos) => {
            // Runs before the kinds reach the resource, so each control exists when a template
            // looks it up. `addControl` keeps a control that is already there, so loading again
            // doesn't drop chosen files.
            for (const { tipoAnexo, obrigatorio } of tipos) {
              this.grupo.addControl(
                tipoAnexo,
                new FormControl(null, obrigatorio ? Validators.required : null),
              );
            }
          }),
        ),
    });
  }

  /**
   * Gives one entry per file: two files under one kind become two entries with the same `tipo`,
   * and a kind without files adds none.
   */
  instanciarAnexos(): AnexoSinistroKovat[] {
    return Object.entries(this.grupo.getRawValue()).flatMap(([tipo, arquivos]) =>
      (arquivos ?? []).map(({ nome, url, temporario }) => ({
        nome,
        tipo,
        conteudo: url,
        temporario,
      })),
    );
  }
}
