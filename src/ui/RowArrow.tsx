import { SvgIcon } from './SvgIcon';

/** The arrow at the end of a row that opens another screen. */
export const RowArrow = ({ tone = 'grey' }: { tone?: 'grey' | 'black' }) => (
  <SvgIcon name={`arrow-right-${tone}`} width={8} height={12} />
);
