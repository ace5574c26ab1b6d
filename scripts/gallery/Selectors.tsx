import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { bulb } from '@/ui/illustrations/signs';
import { Icon, TextView } from '@/ui/kit';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { ExtendedSwitch } from '@/ui/widgets/ExtendedSwitch';
import { ItemSelector } from '@/ui/widgets/ItemSelector';
import { MultiChipSelector } from '@/ui/widgets/MultiChipSelector';
import { SelectionTileGroup } from '@/ui/widgets/SelectionTile';
import { Selector } from '@/ui/widgets/Selector';
import { Selector02 } from '@/ui/widgets/Selector02';
import { Tag } from '@/ui/widgets/Tag';
import { Tooltip } from '@/ui/widgets/Tooltip';
import { WarningBox } from '@/ui/widgets/WarningBox';
import { Exhibit } from './Exhibit';

const STATES = ['SUCCESS', 'ERROR', 'WARNING', 'PROCESSING', 'NORMAL', 'NEW'];
const STARS = [1, 2, 3, 4, 5];

const CATEGORIES = ['equity', 'debt', 'hybrid', 'liquid'].map((key) => ({ key, label: key.toUpperCase() }));

export const Selectors = () => (
  <>
    <Exhibit is="Selector">
      <Selector items={['Monthly SIP', 'Lumpsum']} selecteIndex={0} />
      <Selector block items={['Aadhaar', 'Passport', 'Licence']} selecteIndex={2} style={{ marginTop: 8 }} />
    </Exhibit>
    <Exhibit is="Selector02">
      <Selector02 items={['Monthly SIP', 'Lumpsum']} selecteIndex={0} />
      <Selector02 items={['Debt', 'Equity']} leftIcon="plus" leftIconSelected="check" selecteIndex={1} solid />
    </Exhibit>
    <Exhibit is="ExtendedSwitch" row>
      <ExtendedSwitch items={['Payout', 'Reinvest']} onSelect={() => undefined} selectedIndex={1} />
    </Exhibit>
    <Exhibit is="ItemSelector">
      <ItemSelector
        deselectedItem={() => <Icon name="star-unselected" size={32} />}
        items={STARS}
        selected={STARS.map((star) => star < 4)}
        selectedItem={() => <Icon name="star-selected" size={32} type="warning" />}
      />
    </Exhibit>
    <Exhibit is="MultiChipSelector">
      <MultiChipSelector items={CATEGORIES} selectedItems={['equity']} />
    </Exhibit>
    <Exhibit is="SelectionTileGroup">
      <SelectionTileGroup items={['Speed', 'Design', 'Too few funds', 'Help']} selectedItems={['Design']} />
    </Exhibit>
    <Exhibit is="WarningBox">
      <WarningBox
        action={() => undefined}
        actionLabel="Resume"
        content="It goes on in March."
        heading="Your SIP is paused"
      />
      <WarningBox content="It goes on in March." darkBG heading="Your SIP is paused" iconImage={bulb} />
    </Exhibit>
    <Exhibit is="Tag" row>
      {STATES.map((state) => (
        <Tag icon="clock" key={state} label={state} type={state} />
      ))}
      {STATES.map((state) => (
        <Tag contrast key={state} label={state} type={state} />
      ))}
    </Exhibit>
    <Exhibit is="Tooltip" row>
      <Tooltip
        content={
          <TextView color={Color.ContrastText} type={TextType.Tag}>
            What the fund keeps of your money each year
          </TextView>
        }
      >
        <Icon name="information-outline" />
      </Tooltip>
    </Exhibit>
    <Exhibit is="BottomSheetHeader">
      <BottomSheetHeader text="Sort by" />
      <BottomSheetHeader text="Sort by" textType={TextType.Headline4} />
    </Exhibit>
  </>
);
