import { labelProps } from './labelProps';
import { type SvgIconName, svgIconText } from './pictures';
import { iconLabels } from './pictures/iconLabels';
import { SvgText, type SvgTextProps } from './SvgText';

export interface SvgIconProps extends Omit<SvgTextProps, 'svg'> {
  name: SvgIconName;
}

/** A drawing that is sharp at every size. */
export const SvgIcon = ({ name, ...props }: SvgIconProps) => (
  <SvgText {...labelProps(undefined, iconLabels[name])} {...props} svg={svgIconText(name)!} />
);
