/*
 * Draws an icon of the app by its name, with a label looked up by the same name.
 */
import { labelProps } from './labelProps';
import { type SvgIconName, svgIconText } from './pictures';
import { iconLabels } from './pictures/iconLabels';
import { SvgFromMarkup, type SvgFromMarkupProps } from './SvgFromMarkup';

export interface SvgIconProps extends Omit<SvgFromMarkupProps, 'svg'> {
  name: SvgIconName;
}

/**
 * Props from the caller come after the default label, so they override it.
 */
export const SvgIcon = ({ name, ...props }: SvgIconProps) => (
  <SvgFromMarkup {...labelProps(undefined, iconLabels[name])} {...props} svg={svgIconText(name)!} />
);
