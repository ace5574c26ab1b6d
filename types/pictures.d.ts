/** The bundler replaces a picture by its asset number. */
declare module '*.png' {
  const picture: number;
  export default picture;
}
