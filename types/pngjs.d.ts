declare module 'pngjs' {
  export class PNG {
    constructor(size: { width: number; height: number });
    width: number;
    height: number;
    /** Red, green, blue and alpha of each pixel, row by row. */
    data: Buffer;
    static sync: { write(picture: PNG): Buffer; read(file: Buffer): PNG };
  }
}
