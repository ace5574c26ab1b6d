import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TopPlanCard } from '@/funds/packs/TopPlanCard';
import { TopPlansCard } from '@/funds/packs/TopPlansCard';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { logError } from '@/services/errors';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AspectImageView } from '@/ui/widgets/AspectImageView';
import { Bullets, Points } from './blocks/Lists';
import { Table } from './blocks/Table';
import { Text, TextComparator, TextTip, TextWithImage, TextWithThumbnail } from './blocks/Texts';
import { FundsByCategory } from './FundsByCategory';
import { LearnMore } from './LearnMore';
import { TopFundCard } from './TopFundCard';
import type { ContentBlock, InfoCard } from './types';

/** Each kind reads fields of its own; a caller asks the server for those of the kinds it expects. */
type Block = Partial<ContentBlock>;

const styles = StyleSheet.create({ card: { gap: DIMENS.largeMargin, padding: DIMENS.margin } });

function drawPlans({ packs }: Block) {
  const tabs = packs?.flatMap((entry) => (entry?.pack ? [{ title: entry.title ?? '', pack: entry.pack }] : [])) ?? [];
  const [first] = tabs;
  if (!first) return null;
  return tabs.length > 1 ? <TopPlansCard component={{ packs: tabs }} /> : <TopPlanCard plan={first.pack} />;
}

/** What draws each kind of block. One that lacks what its kind shows is nothing, so that it leaves no gap. */
const KINDS: Record<string, (block: Block) => ReactNode> = {
  textWithThumbnail: (block) => <TextWithThumbnail component={block} />,
  text: (block) => <Text component={block} />,
  textWithImage: (block) => <TextWithImage component={block} />,
  tip: (block) => <TextTip component={block} />,
  bullets: (block) => <Bullets component={block} />,
  points: (block) => <Points component={block} />,
  'points-normal': (block) => <Points boldPoints={false} component={block} />,
  textComparator: (block) => block.compare && <TextComparator component={block} />,
  packs: drawPlans,
  topFund: ({ fund }) => fund && <TopFundCard fund={fund} />,
  funds: (block) => block.categories?.length && <FundsByCategory component={block} />,
  table: (block) => block.table && <Table component={block} />,
  image: ({ image }) => image?.url && <AspectImageView url={image.url} />,
};

/** A block is drawn many times; a kind that a newer server knows is told of once. */
const reported = new Set<string>();

function drawn(block: Block): ReactNode {
  const kind = String(block.type);
  if (Object.hasOwn(KINDS, kind)) return KINDS[kind]?.(block);
  if (!reported.has(kind)) logError(new Error(`A block of the kind "${kind}" is not known here.`));
  reported.add(kind);
  return null;
}

interface DynamicLinearLayoutProps {
  cardData: Partial<Pick<InfoCard, 'title' | 'subTitle' | 'learnMoreEnabled' | 'nextScreen'>> & {
    components?: readonly (Block | null)[] | null;
  };
}

/** A card of the server, block by block. What this version does not know leaves no gap. */
export function DynamicLinearLayout({ cardData }: DynamicLinearLayoutProps) {
  const { title, subTitle, components, learnMoreEnabled, nextScreen } = cardData;
  return (
    <View style={styles.card}>
      {title || subTitle ? (
        <View>
          {title ? (
            <TextView accessibilityRole="header" type={TextType.Headline2}>
              {title}
            </TextView>
          ) : null}
          {subTitle ? (
            <TextView color={Color.Text3} type={TextType.Subtitle2}>
              {subTitle}
            </TextView>
          ) : null}
        </View>
      ) : null}
      {components?.map((block, place) => {
        const content = block && drawn(block);
        // biome-ignore lint/suspicious/noArrayIndexKey: a block is known by its place
        return content ? <View key={place}>{content}</View> : null;
      })}
      <LearnMore
        card={{ learnMoreEnabled: learnMoreEnabled ?? null, nextScreen: nextScreen ?? null }}
        icon="chevron-right"
      />
    </View>
  );
}
