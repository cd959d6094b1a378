import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { firstValueFrom, map } from 'rxjs';

import { exigirLista } from '#core/http/dados-da-resposta';
import { AvisoService } from '#core/overlays/aviso-service';
import { umaVez } from '#core/state/uma-vez';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { formatarDistancia } from '#core/text/distancia';
import { SemQuebraPipe } from '#core/text/sem-quebra-pipe';
import { TelefonePipe } from '#core/text/telefone-pipe';
import type { PrestadorGuia } from '../../../../lines/health/prestador-guia';
import { mudarFavorito, porQueNaoMudou } from '../../../shared/mudar-favorito';
import { ContatarService } from '../../contatar-service';
import { GuiaMedicoDezevizV2Service } from '../../guia-medico-dezeviz-v2-service';
import { pontoDe } from '../../ponto-de';
import {
  contatosDe,
  linhaDoEndereco,
  podeAgendarOnline,
  qualificacoesDe,
  textoParaCompartilhar,
} from '../prestador';

/** A provider in a list, with all that the member can do from there. */
@Component({
  selector: 'app-prestador-card',
  imports: [SemQuebraPipe, TelefonePipe],
  templateUrl: './prestador-card-component.html',
  styleUrls: ['../../cartao-do-guia.scss', './prestador-card-component.scss'],
  host: { class: 'ui-card', role: 'article' },
})
export class PrestadorCardComponent {
  private readonly avisoService = inject(AvisoService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly guiaService = inject(GuiaMedicoDezevizV2Service);
  protected readonly contatarService = inject(ContatarService);

  readonly prestador = input.required<PrestadorGuia>();
  readonly especialidadeSelecionada = input<string | null>();
  readonly exibirDistancia = input(true);
  readonly urgenciaEmergencia = input(false);
  /** True while the page that shows this card opens the booking with this provider. */
  readonly agendando = input(false);

  readonly onVerMais = output<PrestadorGuia>();
  readonly onAgendar = output<PrestadorGuia>();
  readonly onLigarParaAgendar = output<PrestadorGuia>();

  protected readonly favorito = linkedSignal(() => !!this.prestador().favorito);
  protected readonly distancia = computed(() => formatarDistancia(this.prestador().distancia));
  protected readonly endereco = computed(() => linhaDoEndereco(this.prestador().endereco));
  protected readonly contatos = computed(() => contatosDe(this.prestador()));
  protected readonly qualificacoes = computed(() => qualificacoesDe(this.prestador()));
  protected readonly isPrestadorElegivel = computed(() =>
    podeAgendarOnline(this.prestador(), this.urgenciaEmergencia()),
  );

  protected readonly alternarFavorito = umaVez(async () => {
    const { codigoBusca } = this.prestador();
    const era = this.favorito();
    const pedido = era
      ? this.guiaService.desfavoritarPrestadorGuiaMedicoDezeviZaude(codigoBusca)
      : this.guiaService.favoritarPrestadorGuiaMedicoDezeviZaude(codigoBusca);
    const lista = this.guiaService.obterListaPrestadoresFavoritos().pipe(map(exigirLista));
    try {
      await mudarFavorito({
        era,
        marcar: (sim) => this.favorito.set(sim),
        enviar: () => this.fimDeSessao.nestaSessao(firstValueFrom(pedido)),
        conferir: async () =>
          (await firstValueFrom(lista)).some((outro) => outro.codigoBusca === codigoBusca),
      });
    } catch (erro) {
      void this.avisoService.mostrar(porQueNaoMudou(erro), 5000, 'danger');
    }
  });

  protected abrirMapa(): void {
    this.contatarService.abrirRota(this.endereco(), pontoDe(this.prestador().endereco));
  }

  protected compartilhar(): void {
    this.contatarService.compartilhar(textoParaCompartilhar(this.prestador()));
  }
}
