import type { Resposta } from '#core/http/api-service';
import { textoDaFalha } from '#core/http/desfecho';
import { AvisoService } from '#core/overlays/aviso-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import type { Codigo } from '#core/text/mesmo-codigo';
import { textoDe } from '#core/text/texto';
import { aceito } from '../../shared/envio';

export const FAVORITOS = 'Produto/vestra/saude/reembolsos/';

const NAO_MUDOU = 'Não foi possível alterar os favoritos. Tente novamente.';

/** The member whose favourites are meant. */
export interface Associado {
  cpfAssociado: string;
  carteirinhaAssociado: string;
}

/** The change was made if the code is "0" or missing. The member reads the text, if there is one, either way. */
export interface RetornoDoFavorito {
  codRetorno?: Codigo | null;
  msgRetorno?: string | null;
}

export interface PrestadorFavorito {
  idExecutante: Codigo;
  nomeExecutante: string;
  numeroInscricaoFiscal: string;
  siglaConselho: string;
  numeroCrm: string;
  ufConselho: string;
  cep?: string | null;
}

export interface DadoBancarioFavorito {
  idConta: Codigo;
  codBanco: string;
  codAgencia: string;
  dvAgencia?: string;
  numContaCorrente: string;
  numDvCc: string;
}

/** Tells the member how a change of the favourites ended. */
export async function relatarFavorito(
  avisoService: AvisoService,
  fimDeSessao: FimDeSessao,
  resposta: Resposta<RetornoDoFavorito>,
): Promise<void> {
  let falha = NAO_MUDOU;
  const retorno = await fimDeSessao
    .nestaSessao(aceito(resposta, ({ codRetorno }) => textoDe(codRetorno)))
    .catch(
      (erro: unknown) => void (falha = textoDaFalha(erro, 'Confira os seus favoritos', NAO_MUDOU)),
    );
  const feito = !!retorno && String(retorno.codRetorno ?? 0) === '0';
  const texto = retorno?.msgRetorno || (feito ? 'Favoritos atualizados.' : falha);
  void avisoService.mostrarNoAlto(texto, feito ? 'tertiary' : 'danger');
}
