import type { Component } from './types';

/** A sheet from when it is opened until it is closed. Opening it again creates another one. */
export interface SheetOpening {
  at: number;
  /** The component that opened it. */
  by: string | undefined;
  /** The component that closed it, or "user" after a tap beside it. Undefined while it is open and after a repaint. */
  closedBy?: string;
}

/** Whether the user has closed the component's sheet, by a tap beside it or on another button such as "Cancel". */
export const isClosedByUser = (opening: SheetOpening | undefined, { id }: Component): boolean =>
  opening?.closedBy !== undefined && opening.closedBy !== id;
