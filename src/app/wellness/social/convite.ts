/*
 * Builds the subject, text, picture address and WhatsApp message of an invitation from the
 * environment's app name and tenant. The WhatsApp text differs in its line breaks and in the
 * asterisks, which WhatsApp shows as bold.
 */
import { environment } from '#core/config/environment';

/** The words of an invitation to the app. */
export function convite() {
  const app = `App ${environment.app_name}`;
  const tudo = 'Tudo o que nossos clientes e profissionais necessitam em um só lugar.';
  const gerencie = 'Gerencie seus produtos, gere relatórios, receba vantagens exclusivas';
  const conheca = 'e conheça o Zad-iziro, sua plataforma de saúde e estilo de vida.';
  return {
    assunto: `Faça parte do ${app}!`,
    texto: `Aproveite os benefícios do ${app}. ${tudo} ${gerencie} ${conheca}`,
    imagem: `${environment.hostImagensConvite}img-app/convite/${environment.tenant}.png`,
    whatsApp: `Aproveite os benefícios do *${app}.*\n  ${tudo}\n  ${gerencie} ${conheca}`,
  };
}
