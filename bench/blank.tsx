import { Text } from 'react-native';
import { startPage } from './Page';

/** What the base libraries cost by themselves. */
startPage(() => <Text>ready</Text>);
