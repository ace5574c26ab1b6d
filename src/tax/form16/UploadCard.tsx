import { Card } from '@/ui/kit';

interface UploadCardProps {
  title: string;
  subTitle?: string;
  onPress: () => void;
}

export const UploadCard = ({ subTitle = 'Only PDF format is supported', ...card }: UploadCardProps) => (
  <Card
    {...card}
    icon="cloud-upload"
    subTitle={subTitle}
    trackingData={{ extraInfo: { label: card.title } }}
    type="navigation"
  />
);
