export interface Bullet {
  title?: string;
  description: string;
}

export interface Plan {
  title: string;
  /** Blank lines separate its paragraphs. */
  description?: string;
  points?: { title?: string; bullets?: Bullet[] }[];
  description02?: string;
}

/** The article about how plans are put together. */
export const investmentPlans: Plan[] = [
  {
    title: 'How do our experts curate a plan?',
    description: `We start with you, not with a fund. For each risk profile our experts first settle how much of a plan belongs in equity and how much in debt. That split decides most of what a plan earns, and most of how much it swings.

Only then do they look for funds. Every fund in a plan has passed the checks described below, and is checked again for as long as it stays in the plan.`,
    points: [
      {
        bullets: [
          {
            title: 'Aggressive',
            description: '100% equity, spread over mid cap, large cap and bluechip funds.',
          },
          {
            title: 'Moderate',
            description: '75% equity and 25% debt, so that a falling market takes less with it.',
          },
          {
            title: 'Conservative',
            description: '50% equity and 50% debt. The equity half holds large cap and bluechip funds only.',
          },
        ],
      },
    ],
  },
  {
    title: 'How do we select equity funds?',
    description: 'A fund enters the selection by five parameters:',
    points: [
      {
        bullets: [
          {
            description:
              'Its place in the plan: a conservative plan, for example, is 50% equity and 50% debt, with large cap and bluechip funds in its equity half.',
          },
          {
            description: 'How much of the rise it caught when its benchmark was rising, over 2, 3 and 4 years.',
          },
          {
            description: 'How much of the fall it avoided when its benchmark was falling, over 2, 3 and 4 years.',
          },
          { description: 'Its return above that of the index, which must be greater than 0.' },
          { description: 'Its risk above that of the index, which must be below 0.' },
        ],
      },
    ],
    description02:
      'A fund that passes all five has earned more than its index while taking less risk. Few do, and those few go on to the next check.',
  },
  {
    title: 'What are the red flags of an equity fund?',
    points: [
      {
        title: "1. The fund manager's performance",
        bullets: [
          { description: 'Other funds of the same manager lag behind their benchmarks.' },
          { description: 'The good years of the fund were those of an earlier manager.' },
        ],
      },
      {
        title: '2. A change of the fund management',
        bullets: [
          { description: 'After a change we wait until the new manager has a record of his or her own with the fund.' },
        ],
      },
      {
        title: "3. The fund's assets under management",
        bullets: [
          { description: 'A very small fund suffers when a few large investors leave.' },
          { description: 'A very large one can no longer buy smaller companies without moving their prices.' },
        ],
      },
      { title: '4. An expense ratio above that of similar funds' },
      { title: '5. Falling ratings of the rating agencies' },
    ],
  },
  {
    title: 'How do we select debt funds?',
    description: 'Debt is there to keep what you have, so safety comes before return.',
    points: [
      {
        bullets: [
          { description: 'Fund size: large enough to pay out many investors at once.' },
          { description: 'The brand of the fund house, and how it has dealt with bad debt in the past.' },
          {
            description:
              'Modified duration, chosen by the tenure of the pack: the sooner you need the money, the less the fund may react to interest rates.',
          },
        ],
      },
    ],
    description02: 'Return is compared last, and only among funds that are equally safe.',
  },
  {
    title: 'What are the red flags of a debt fund?',
    points: [
      {
        title: '1. The allocation',
        bullets: [{ description: 'Too much money lent to one company or to one group of companies.' }],
      },
      {
        title: '2. The investment theory of the fund',
        bullets: [
          { description: 'It lends to weaker companies for a little more interest.' },
          { description: 'It bets on falling interest rates.' },
          { description: 'What it holds does not fit what it says it does.' },
        ],
      },
      {
        title: '3. The liquidity of the fund',
        bullets: [{ description: 'Too little cash and too few bonds that can be sold within a day.' }],
      },
      { title: '4. Falling ratings of the rating agencies' },
      { title: "5. The fund manager's performance" },
    ],
    description02: 'One red flag is enough to leave a debt fund out: a lost principal is seldom earned back.',
  },
  {
    title: 'How do we pick the best debt fund of those that remain?',
    points: [
      {
        bullets: [
          {
            description: 'We compare the yield to maturity with the expense ratio: what is left after costs is yours.',
          },
          { description: 'Of two equal funds we take the one with the steadier returns.' },
        ],
      },
    ],
  },
  {
    title: 'Why do we not recommend small cap funds?',
    description: `Small companies can grow fast, and they can halve within months. In a bad market nobody buys their shares, so a fund has to sell cheaply just when its investors ask for their money.

A plan should let you sleep in such months. Large cap and mid cap funds give most of the growth with far smaller falls.`,
  },
  {
    title: 'Why do we not select by annualised return, beta or Sharpe ratio?',
    description: `An annualised return depends on the two days between which it is measured. One good year at the end can make a mediocre fund look excellent.

Beta says how strongly a fund moves with its market. It does not say whether the fund did better than the market.

The Sharpe ratio punishes rises and falls alike, although nobody minds a rise. We therefore look at rising and falling markets separately.`,
  },
];
