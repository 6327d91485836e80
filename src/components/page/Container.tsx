import type { ReactNode } from 'react';
import { StatusBar } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colors } from '@/fe-design/colors';

interface ContainerProps {
  /** The page shows a header, which covers the top inset itself. */
  hasHeader?: boolean;
  backgroundColor?: string;
  children?: ReactNode;
}

/** A page's frame: keeps its content out of the unsafe edges of the screen. */
export function Container({ hasHeader = true, backgroundColor, children }: ContainerProps) {
  return (
    <SafeAreaView
      edges={hasHeader ? ['left', 'right', 'bottom'] : ['left', 'right', 'top']}
      style={{ flex: 1, backgroundColor: backgroundColor || colors.groundBox }}
    >
      <StatusBar translucent barStyle="dark-content" backgroundColor="transparent" />
      {children}
    </SafeAreaView>
  );
}
