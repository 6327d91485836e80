/*
 * Draws a scrolling, wrapping grid with one cell for each entry of svgNames, so a name added to
 * that registry appears here with no change to this page.
 */
import { ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { Icon } from '@/icons/Icon';
import { svgNames } from '@/icons/names';

/**
 * A page that takes no parameters.
 */
export type Params = undefined;

/** Every icon, in the order of the registry. */
export default function Svgs() {
  return (
    <Container>
      <Header title="svg" />
      <ScrollView>
        <View style={styles.icons}>
          {svgNames.map((name) => (
            <TouchableOpacity key={name} style={styles.cell}>
              <Icon name={name} size={50} />
            </TouchableOpacity>
          ))}
        </View>
      </ScrollView>
    </Container>
  );
}

/**
 * The bottom padding lets the last row scroll clear of the screen's lower edge.
 */
const styles = StyleSheet.create({
  icons: { flexDirection: 'row', flexWrap: 'wrap', paddingBottom: 100 },
  cell: { paddingHorizontal: 10 },
});
