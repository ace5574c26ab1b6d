/** The people for whom the user has bought health insurance. */
export const FAMILY_MEMBER_OPTIONS = [
  { key: 'self', label: 'Self', hasSpouse: false, hasParents: false },
  { key: 'self_spouse_children', label: 'Self, spouse and children', hasSpouse: true, hasParents: false },
  { key: 'self_parents', label: 'Self and parents', hasSpouse: false, hasParents: true },
  {
    key: 'self_parents_spouse_children',
    label: 'Self, spouse, children and parents',
    hasSpouse: true,
    hasParents: true,
  },
] as const;

export type FamilyMemberKey = (typeof FAMILY_MEMBER_OPTIONS)[number]['key'];

export const familyMember = (key: FamilyMemberKey) =>
  FAMILY_MEMBER_OPTIONS.find((option) => option.key === key) ?? FAMILY_MEMBER_OPTIONS[0];

/** The people who are covered by the user's own insurance. */
export const ownFamily = (key: FamilyMemberKey) => (familyMember(key).hasSpouse ? 'Self, spouse and children' : 'Self');
