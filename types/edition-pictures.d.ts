/** The pictures of the edition that is being built: Metro chooses the file, see metro.config.js. */
declare module 'edition-pictures' {
  type Generated = typeof import('../src/ui/pictures/generated/abodely');
  export const pictures: Generated['pictures'];
  export const svgIcons: Generated['svgIcons'];
}
