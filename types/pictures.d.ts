/** The bundler gives a picture's number. */
declare module '*.png' {
  const picture: number;
  export default picture;
}
