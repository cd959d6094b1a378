/*
 * Stores uploaded attachments and answers with their address, and gives a fixed pair of links for
 * entries that lead to more than one place.
 */
import { caminhos } from '#core/config/caminhos';
import { type Area, Refusal } from '../api.ts';
import { partnerPage } from '../pages.ts';

/** Uploaded attachments, and the links to choose from where an entry has several. */
const files: Area = ({ files, post }) => {
  post<{ nome: string; base64: string }>(caminhos.arquivos, ({ body: { nome, base64 } }) => {
    const url = files.saveDataUrl(nome, base64);
    // No address means that the data could not be saved, so the member is told which file failed.
    if (!url) throw new Refusal(`Não foi possível ler o arquivo ${nome}.`);
    return url;
  });

  post(caminhos.sublinks, () => [
    { titulo: 'Entrar na sala de espera', url: partnerPage('telemedicina') },
    { titulo: 'Testar câmera e microfone', url: partnerPage('telemedicina') },
  ]);
};
export default files;
