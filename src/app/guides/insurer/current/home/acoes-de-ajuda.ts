import { type Signal, computed, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';

import { recurso } from '#core/http/consulta';
import type { Secao } from '#core/models/secao';
import { NavegacaoService, type Registros } from '#core/navigation/navegacao-service';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { OdontoService } from '../../../../lines/dental/odonto-service';

const ONBOARDING = JSON.stringify(['/produtos', 'onboarding-dinamico']);

/**
 * The header button that shows the introduction slides again. Only if the section that opened the guide has
 * slides.
 */
export function acoesDeAjuda(): Signal<HeaderAction[]> {
  const navegacaoService = inject(NavegacaoService);
  const odontoService = inject(OdontoService);
  // If the member comes from the slides, the section was handed to the slides' page, not to this one.
  const anterior = inject(Router).currentNavigation()?.previousNavigation?.extras.info;
  const secao = [anterior as Registros | undefined, inject(ActivatedRoute).snapshot.data]
    .map((registros) => (registros?.['secao'] ?? registros) as Secao | undefined)
    .find((candidata) => candidata?.idOnboardingDinamico);

  const slides = recurso({
    // The slides of a care channel (with `rotaApp`) are found by its feature, those of a section by the
    // section's own id.
    params: () => (secao?.rotaApp ? secao.idFuncionalidade : secao?.id),
    stream: ({ params: id }) => odontoService.getSlideOnboardingDinamico(id),
  });
  const ajuda: HeaderAction = {
    icon: 'fal fa-question-circle',
    nome: 'Como funciona',
    fn: () =>
      navegacaoService.avancar(ONBOARDING, {
        state: {
          secao: {
            ...secao,
            rota: ONBOARDING,
            rotaExtra: '/guia-medico-seguros/home',
            jaAcessouOnboardingDinamico: false,
          },
        },
      }),
  };
  return computed(() => (slides.hasValue() && slides.value().data?.length ? [ajuda] : []));
}
