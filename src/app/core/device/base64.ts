/** Files travel as Base64: in bodies, to plugins and in data addresses. */
export function paraBlob(base64: string, tipo: string): Blob {
  return new Blob([Uint8Array.from(atob(base64), (letra) => letra.charCodeAt(0))], { type: tipo });
}

export function paraBase64(conteudo: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const leitor = new FileReader();
    leitor.onload = () => resolve((leitor.result as string).split(',')[1] ?? '');
    leitor.onerror = () => reject(leitor.error!);
    leitor.readAsDataURL(conteudo);
  });
}
