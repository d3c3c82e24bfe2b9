import { useRouteParams } from '@/routes';
import { editorTitle, PropertyEditor } from './PropertyEditor';
import { WithHome } from './WithHome';

/**
 * Edits a home's address and name. Unlike `PropertyScreen`, it has no buttons for sharing or deleting the
 * home.
 */
export function PropertyEditScreen() {
  const { home: uuid } = useRouteParams('property-edit-rendo', 'property');
  return (
    <WithHome uuid={uuid} title={editorTitle}>
      {home => <PropertyEditor home={home} />}
    </WithHome>
  );
}
