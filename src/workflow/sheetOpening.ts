import type { Component } from './types';

/** One time that a sheet is open. */
export interface SheetOpening {
  at: number;
  /** The component whose tap opened it. */
  by: string | undefined;
  /** The component whose tap closed it, or the user by a tap beside it. Absent while it is open and after a repaint. */
  closedBy?: string;
}

/** Whether the user, or a tap on something else such as "Cancel", has closed the sheet that holds a component. */
export const isTakenBack = (opening: SheetOpening | undefined, { id }: Component): boolean =>
  opening?.closedBy !== undefined && opening.closedBy !== id;
