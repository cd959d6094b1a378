/*
 * Prepares one provider's row: distance, address, contacts and, if a contract is given, the
 * co-payment. The texts are computed from `prestador` and follow it when it changes. The
 * co-payment is fetched per row, by adding the provider's code to the shared `contrato`, so the
 * row can show before the amount arrives.
 */
import { Component, computed, inject, input } from '@angular/core';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { formatarDinheiro } from '#core/text/dinheiro';
import { formatarDistancia } from '#core/text/distancia';
import { SemQuebraPipe } from '#core/text/sem-quebra-pipe';
import type { PrestadorGuia } from '../../../../lines/health/prestador-guia';
import { ContatarService } from '../../contatar-service';
import {
  GuiaMedicoDezevizV2Service,
  type PedidoCoparticipacao,
} from '../../guia-medico-dezeviz-v2-service';
import { pontoDe } from '../../ponto-de';
import { contatosDe, linhaDoEndereco } from '../prestador';

/** A provider in short, with the member's share of the costs there. */
@Component({
  selector: 'linha-do-prestador',
  imports: [SemQuebraPipe],
  templateUrl: './linha-do-prestador-component.html',
  styleUrl: '../../cartao-do-guia.scss',
  host: { class: 'ui-card', role: 'article' },
})
export class LinhaDoPrestadorComponent {
  private readonly guiaService = inject(GuiaMedicoDezevizV2Service);
  private readonly navegacaoService = inject(NavegacaoService);
  protected readonly contatarService = inject(ContatarService);

  readonly prestador = input.required<PrestadorGuia>();
  /** Only given if the plan shows co-payments. */
  readonly contrato = input<Omit<PedidoCoparticipacao, 'codigoPrestador'>>();

  protected readonly distancia = computed(() => formatarDistancia(this.prestador().distancia));
  protected readonly endereco = computed(() => linhaDoEndereco(this.prestador().endereco));
  private readonly contatos = computed(() => contatosDe(this.prestador()));
  protected readonly whatsapp = computed(() => this.contatos().find(({ whatsapp }) => whatsapp));
  /**
   * Prefers a number that is not marked as WhatsApp, such as the landline that `contatosDe` wraps.
   * If the sole contact is a WhatsApp number, it serves as the phone too; with no contacts both
   * are undefined.
   */
  protected readonly telefone = computed(
    () => this.contatos().find(({ whatsapp }) => !whatsapp) ?? this.whatsapp(),
  );
  protected readonly coparticipacao = recurso({
    // Without a contract this is undefined and no amount is asked for. A change of contract or
    // provider asks again.
    params: () => {
      const contrato = this.contrato();
      return contrato && { ...contrato, codigoPrestador: this.prestador().codigoPrestador };
    },
    // The first entry counts. An empty list or a null amount becomes empty text and then
    // undefined, while a real 0 is not equal to empty text and is formatted as money.
    stream: ({ params }) =>
      this.guiaService.obterCoparticipacaoGuiaMedico(params).pipe(
        map(({ data }) => data?.[0]?.valCopart ?? ''),
        // A value that is not known must not read as "R$ 0,00".
        map((valor) => (valor === '' ? undefined : formatarDinheiro(valor))),
      ),
  });

  protected verDetalhes(): void {
    void this.navegacaoService.avancar('/guia-medico-seguros/detalhe', {
      state: { detalheSelecionado: this.prestador() },
    });
  }

  protected abrirMapa(): void {
    // Passes the address text together with the point taken from the same address, so both
    // describe one place.
    this.contatarService.abrirRota(this.endereco(), pontoDe(this.prestador().endereco));
  }
}
