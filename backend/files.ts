import { randomUUID } from 'node:crypto';

interface File {
  content: Buffer;
  type: string;
}

/** Keeps the files that members have sent, and those that answers link to. */
export class Files {
  private readonly files = new Map<string, File>();

  /** Keeps a file and gives its path, for an answer. */
  save(name: string, content: Buffer | string, type: string): string {
    const id = randomUUID();
    this.files.set(id, { content: Buffer.from(content), type });
    return `/arquivos/${id}/${encodeURIComponent(name)}`;
  }

  /** Saves a picture or document as the app sends it: "data:image/jpeg;base64,…". */
  saveDataUrl(name: string, dataUrl: string): string | undefined {
    const [, type, base64] = /^data:([^;,]+)[^,]*;base64,(.+)$/s.exec(dataUrl) ?? [];
    return type && base64 ? this.save(name, Buffer.from(base64, 'base64'), type) : undefined;
  }

  serve(id: string): Response {
    const file = this.files.get(id);
    if (!file) return new Response('Arquivo não encontrado.', { status: 404 });
    // Members can send any file: the browser must not run scripts in it.
    const headers = { 'content-type': file.type, 'content-security-policy': 'sandbox' };
    return new Response(new Uint8Array(file.content), { headers });
  }
}
