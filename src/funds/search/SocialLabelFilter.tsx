import type { FundFilters } from '@/services/fundFilter';
import { SocialIcon } from '@/ui/widgets/SocialLabel';
import type { GetSocialLabelsQuery } from '../documents.generated';
import { TickList, TickListWaiting } from './TickList';

type Label = GetSocialLabelsQuery['socialLabels'][number];

interface SocialLabelFilterProps {
  allLabels: readonly Label[];
  selectedLabels: NonNullable<FundFilters['socialApprovalLabels']>;
  onSelectionChange: (label: Label, isChosen: boolean) => void;
}

const SHOWN = 3;

export const SocialLabelsWaiting = () => <TickListWaiting shown={SHOWN} />;

/** The filter by expert label. */
export const SocialLabelFilter = ({ allLabels, selectedLabels, onSelectionChange }: SocialLabelFilterProps) => (
  <TickList
    items={allLabels.map((label) => ({
      id: String(label.id),
      label: label.labelName,
      picture: <SocialIcon isOnGround label={label} size={24} />,
    }))}
    linkLabel="See all expert picks"
    onTick={(id, isChosen) => {
      const label = allLabels.find((one) => String(one.id) === id);
      if (label) onSelectionChange(label, isChosen);
    }}
    sheetLabel="Social Label Filter"
    sheetTitle="Select expert picks"
    shown={SHOWN}
    ticked={selectedLabels.map(({ id }) => String(id))}
    trackedLink="See all Expert Picks"
  />
);
