import { FlatList, StyleSheet, View } from 'react-native';
import { borderBottomStyle, colors, Text } from '@/ui';
import licenses from './licenses.json';

/** Each package's name with its version, and its licence details. */
const packages = Object.entries<Record<string, string>>(licenses);

/** The open-source packages that the app is made of, with their licences. */
export function AttributionScreen() {
  return (
    <FlatList
      data={packages}
      // Includes the scope (`@scope/name`), as packages in different scopes can have the same name.
      keyExtractor={([name]) => name}
      renderItem={({ item: [name, notices] }) => <Package name={name} notices={Object.entries(notices)} />}
      contentContainerStyle={styles.list}
    />
  );
}

const Package = ({ name, notices }: { name: string; notices: [field: string, value: string][] }) => (
  <View style={styles.package}>
    <Text size={18} role="heading">
      {name.replace(/^@[^/]+\//, '')}
    </Text>
    {notices.map(([field, value]) => (
      <View key={field}>
        <Text size={16} color={colors.secondaryText}>
          {field}
        </Text>
        <Text size={16}>{value}</Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  list: { paddingHorizontal: 10, paddingTop: 15, paddingBottom: 50 },
  package: { ...borderBottomStyle, paddingTop: 10, paddingBottom: 20, gap: 10 },
});
