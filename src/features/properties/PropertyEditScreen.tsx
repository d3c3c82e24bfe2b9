import { useRouteParams } from '@/routes';
import { editorTitle, PropertyEditor } from './PropertyEditor';
import { WithHome } from './WithHome';

/** A home's address and name, and no more. */
export function PropertyEditScreen() {
  const { home: uuid } = useRouteParams('property-edit-rendo', 'property');
  return (
    <WithHome uuid={uuid} title={editorTitle}>
      {home => <PropertyEditor home={home} />}
    </WithHome>
  );
}
