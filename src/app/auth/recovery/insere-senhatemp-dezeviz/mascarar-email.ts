/**
 * Hides most of an e-mail address: "first.last@example.com.br" becomes "f****.***t@e*****e.com.br". Any other
 * text is returned unchanged.
 */
export function setMaskEmail(email: string): string {
  if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) return email;
  const [local, dominio] = email.split('@');
  const [nome, ...resto] = dominio.split('.');
  return [`${adicionarAsterisco(local)}@${adicionarAsterisco(nome)}`, ...resto].join('.');
}

/** Replaces all characters by asterisks, except the first, the last and the punctuation. */
function adicionarAsterisco(texto: string): string {
  return texto.replace(/(?!^|.$)[^!#$%^&*(),.?:{}|<>@"]/g, '*');
}
