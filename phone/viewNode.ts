/** A native view. */
export interface ViewNode {
  tag: number;
  name: string;
  // biome-ignore lint/suspicious/noExplicitAny: each kind of view has its own props
  props: any;
  /** React's handle of the view, which events are sent to. */
  handle: unknown;
  children: ViewNode[];
}

export const textOf = ({ props, children }: ViewNode): string => props.text ?? children.map(textOf).join('');
