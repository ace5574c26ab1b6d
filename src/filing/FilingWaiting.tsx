import type { ReactNode } from 'react';
import { Page } from '@/ui/widgets/Page';
import { CanvasShapes } from '@/workflow/Kestril';

/** Placeholder for a page of the return while it is loading. */
export const FilingWaiting = ({ header }: { header?: ReactNode }) => (
  <Page>
    {header}
    <CanvasShapes />
  </Page>
);
