/*
 * Shows the file field in five states, each backed by its own form control: empty, filled,
 * required, read-only and disabled. The controls hold plain objects with a name and sometimes a
 * size or URL, so no real file is needed to see a list. Choosing a file still works, because the
 * upload call is replaced by a local function that answers after a second.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { delay, of } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { CustomInputFileComponent } from './custom-input-file-component';

@Component({
  selector: 'custom-input-file-examples',
  imports: [CustomInputFileComponent, ReactiveFormsModule],
  host: { class: 'ui-stack' },
  // Uploads need a member who is logged in, which the examples don't have.
  providers: [{ provide: ArchiveService, useValue: { postArquivoTemporario: enviar } }],
  template: `
    <custom-input-file
      id="recibo"
      header="Recibo ou nota fiscal"
      description="Você pode enviar anexos com até 25 MB"
      button="Anexar documentos"
      multi
      limitSize="25"
      limitItems="5"
      [acceptTypes]="tipos"
      [formControl]="vazio"
    />
    <custom-input-file
      dezeviz
      required
      multi
      button="Pedido médico"
      limitSize="25"
      description="A data e a assinatura do médico precisam estar legíveis."
      [acceptTypes]="tipos"
      [formControl]="preenchido"
    />
    <custom-input-file dezeviz required button="Receita" [formControl]="obrigatorio" />
    <custom-input-file header="Documentos enviados" readonly [formControl]="enviado" />
    <custom-input-file header="Anexo, indisponível" [formControl]="desativado" />
  `,
})
export default class CustomInputFileExamples {
  protected readonly tipos = ['pdf', 'jpg', 'png'];
  protected readonly vazio = new FormControl([]);
  /**
   * With `limitSize` 25, `conferirArquivo` allows 25 * 1,048,576 = 26,214,400 bytes. The first
   * file passes, the second fails on its extension, and the third is too large.
   */
  protected readonly preenchido = new FormControl([
    { nome: 'Pedido da Dra. Helena Albuquerque Figueiredo.pdf', tamanho: 840_000 },
    { nome: 'IMG_0001.HEIC', tamanho: 3_400_000 },
    { nome: 'Ressonância.pdf', tamanho: 61_000_000 },
  ]);
  protected readonly obrigatorio = new FormControl(null, Validators.required);
  protected readonly enviado = new FormControl({ nome: 'Documento 1.pdf', url: '/documento' });
  protected readonly desativado = new FormControl({ value: null, disabled: true });

  constructor() {
    this.preenchido.markAsTouched();
    this.obrigatorio.markAsTouched();
  }
}

/**
 * Must stay a function declaration: the decorator above reads it before this line is reached. Its
 * `data` becomes the `url` of the attachment.
 */
function enviar() {
  return of({ data: '/documento' }).pipe(delay(1000));
}
