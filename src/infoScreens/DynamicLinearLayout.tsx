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

/** Each type of block has its own fields. A screen queries only the fields of the types that it expects. */
type Block = Partial<ContentBlock>;

const styles = StyleSheet.create({ card: { gap: DIMENS.largeMargin, padding: DIMENS.margin } });

function renderPacks({ packs }: Block) {
  const tabs = packs?.flatMap((entry) => (entry?.pack ? [{ title: entry.title ?? '', pack: entry.pack }] : [])) ?? [];
  const [first] = tabs;
  if (!first) return null;
  return tabs.length > 1 ? <TopPlansCard component={{ packs: tabs }} /> : <TopPlanCard plan={first.pack} />;
}

/** Draws each type of block. Without its main content a block draws nothing, so that it leaves no gap. */
const BLOCKS: Record<string, (block: Block) => ReactNode> = {
  textWithThumbnail: (block) => <TextWithThumbnail component={block} />,
  text: (block) => <Text component={block} />,
  textWithImage: (block) => <TextWithImage component={block} />,
  tip: (block) => <TextTip component={block} />,
  bullets: (block) => <Bullets component={block} />,
  points: (block) => <Points component={block} />,
  'points-normal': (block) => <Points boldPoints={false} component={block} />,
  textComparator: (block) => block.compare && <TextComparator component={block} />,
  packs: renderPacks,
  topFund: ({ fund }) => fund?.productId && <TopFundCard fund={fund} />,
  funds: (block) => block.categories?.length && <FundsByCategory component={block} />,
  table: (block) => block.table && <Table component={block} />,
  image: ({ image }) => image?.url && <AspectImageView url={image.url} />,
};

/** The unknown types that have been logged. A block is rendered often, but each type is logged only once. */
const reported = new Set<string>();

function renderBlock(block: Block): ReactNode {
  const type = String(block.type);
  if (Object.hasOwn(BLOCKS, type)) return BLOCKS[type]?.(block);
  if (!reported.has(type)) logError(new Error(`A block of the kind "${type}" is not known here.`));
  reported.add(type);
  return null;
}

interface DynamicLinearLayoutProps {
  cardData: Partial<Pick<InfoCard, 'title' | 'subTitle' | 'learnMoreEnabled' | 'nextScreen'>> & {
    components?: readonly (Block | null)[] | null;
  };
}

/** The blocks of a server-driven card, one below the other. Types that this app version lacks are left out. */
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
      {components?.map((block, index) => {
        const content = block && renderBlock(block);
        // biome-ignore lint/suspicious/noArrayIndexKey: blocks have no id
        return content ? <View key={index}>{content}</View> : null;
      })}
      <LearnMore
        card={{ learnMoreEnabled: learnMoreEnabled ?? null, nextScreen: nextScreen ?? null }}
        icon="chevron-right"
      />
    </View>
  );
}
