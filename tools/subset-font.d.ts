/** The package's own types lack the options that tools/font.ts needs. */
declare module 'subset-font' {
  export default function subsetFont(
    font: Buffer,
    text: string,
    options: { targetFormat: 'woff2'; keepFeatures: string[]; preserveNameIds: number[] },
  ): Promise<Buffer>;
}
