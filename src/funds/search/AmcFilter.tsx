import { issuingAuthority } from '@/funds/fundHouses';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { TickList } from './TickList';

interface AmcFilterProps {
  /** Keys of fund houses. */
  selectedAmc: readonly string[];
  onSelectionChange: (key: string, isChosen: boolean) => void;
}

const HOUSES = issuingAuthority.map(({ key, label, logo }) => ({
  id: key,
  label,
  picture: <FundLogo name={label} path={logo} size={24} />,
}));

/** The filter by fund house. */
export const AmcFilter = ({ selectedAmc, onSelectionChange }: AmcFilterProps) => (
  <TickList
    items={HOUSES}
    linkLabel="See all AMCs"
    onTick={onSelectionChange}
    sheetLabel="AMC Filter"
    sheetTitle="Select AMCs"
    shown={9}
    ticked={selectedAmc}
    trackedLink="See all AMCs"
  />
);
