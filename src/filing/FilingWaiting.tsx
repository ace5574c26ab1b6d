import type { ReactNode } from 'react';
import { Page } from '@/ui/widgets/Page';
import { CanvasShapes } from '@/workflow/Kestril';

/** A page of the return until it is known which parts it has. */
export const FilingWaiting = ({ header }: { header?: ReactNode }) => (
  <Page>
    {header}
    <CanvasShapes />
  </Page>
);
