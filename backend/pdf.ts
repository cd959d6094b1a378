/** A one-page A4 document: a title and lines of text. */
export function pdf(title: string, lines: string[]): Buffer {
  // `T*` steps down by the 18 points of `TL` before each line, so the title sits at 770 and the
  // first line at 770 - 14 - 18 = 738.
  const text = [
    'BT /F2 18 Tf 56 770 Td',
    `(${escaped(title)}) Tj`,
    '/F1 11 Tf 0 -14 Td 18 TL',
    ...lines.flatMap((line) => wrapped(line)).map((line) => `T* (${escaped(line)}) Tj`),
    'ET',
  ].join('\n');
  const font = (name: string) =>
    `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
  // An object's number is its position here plus one, and references such as `4 0 R` count on this
  // order.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R' +
      ' /Resources << /Font << /F1 5 0 R /F2 6 0 R >> >> >>',
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    font('Helvetica'),
    font('Helvetica-Bold'),
  ];

  // `file.length` serves as a byte offset because latin1 writes one byte per character. The first
  // object starts at 9, right after the header.
  let file = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    const place = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const table = file.length;
  file +=
    `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}` +
    `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${table}\n%%EOF`;
  return Buffer.from(file, 'latin1');
}

function escaped(text: string): string {
  return text.replace(/[\\()]/g, '\\$&').replace(/[–—]/g, '-');
}

function wrapped(line: string): string[] {
  // Breaks at whitespace, after at most 88 characters; an empty line matches nothing and stays as
  // one blank row.
  return line.match(/.{1,88}(?:\s|$)/g) ?? [''];
}
