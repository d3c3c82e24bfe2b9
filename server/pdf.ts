/** Creates a PDF of plain text. Each list of lines becomes a page, with the first line as its heading. */
export function pdf(pages: string[][]): Buffer {
  const objects: string[] = [];
  const add = (content: string) => objects.push(content);
  // Objects 1 to 3 are the catalog, the page list and the font. Each page then adds itself and its
  // text, so page 0 is object 4 with text 5, and page 1 is object 6. The add calls must keep this
  // order.
  const pageNumber = (index: number) => 4 + index * 2;
  add('<< /Type /Catalog /Pages 2 0 R >>');
  add(
    `<< /Type /Pages /Count ${pages.length} /Kids [${pages.map((_, index) => `${pageNumber(index)} 0 R`).join(' ')}] >>`,
  );
  add('<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>');
  for (const [index, [heading = '', ...lines]] of pages.entries()) {
    const text = [
      `BT /F 26 Tf 56 760 Td (${escaped(heading)}) Tj ET`,
      ...lines.map((line, row) => `BT /F 13 Tf 56 ${716 - row * 22} Td (${escaped(line)}) Tj ET`),
    ].join('\n');
    add(
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 612 842] /Resources << /Font << /F 3 0 R >> >> /Contents ${pageNumber(index) + 1} 0 R >>`,
    );
    // Length counts characters, which equals bytes only because the file is written as Latin-1.
    add(`<< /Length ${text.length} >>\nstream\n${text}\nendstream`);
  }

  let file = '%PDF-1.4\n';
  const offsets = objects.map((content, index) => {
    const offset = file.length;
    file += `${index + 1} 0 obj\n${content}\nendobj\n`;
    return offset;
  });
  // An entry must be exactly 20 bytes long, including the space before the line break.
  const entry = (offset: number) => `${String(offset).padStart(10, '0')} 00000 n \n`;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${offsets.map(entry).join('')}`;
  // This runs before "startxref" is appended, so the last "xref" is the table's.
  file += `trailer << /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${file.lastIndexOf('xref')}\n%%EOF\n`;
  return Buffer.from(file, 'latin1');
}

/**
 * Unescaped brackets or backslashes would break the PDF string: "(A)" becomes "\(A\)".
 */
const escaped = (text: string) => text.replace(/[’]/g, "'").replace(/[\\()]/g, '\\$&');
