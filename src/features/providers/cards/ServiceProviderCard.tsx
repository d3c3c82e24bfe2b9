import type { StyleProp, ViewStyle } from 'react-native';
import { Picture, PictureTile } from '@/ui';
import { serviceProviderName } from '../names';

interface ServiceProviderCardProps {
  provider: Parameters<typeof serviceProviderName>[0];
  onPress?: () => void;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

/** A service provider's tile, for grids that also show files and items. */
export const ServiceProviderCard = ({ provider, ...props }: ServiceProviderCardProps) => (
  <PictureTile {...props} title={serviceProviderName(provider)}>
    <Picture name="service-provider-black" size={40} />
  </PictureTile>
);
