import { named } from './named';
import { type SvgIconName, svgIconText } from './pictures';
import { signWords } from './pictures/words';
import { SvgText, type SvgTextProps } from './SvgText';

export interface SvgIconProps extends Omit<SvgTextProps, 'svg'> {
  name: SvgIconName;
}

/** A drawing that is sharp at every size. */
export const SvgIcon = ({ name, ...props }: SvgIconProps) => (
  <SvgText {...named(undefined, signWords[name])} {...props} svg={svgIconText(name)!} />
);
