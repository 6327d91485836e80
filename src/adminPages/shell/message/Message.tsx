import { ChatList } from '@/components/chat/ChatList';
import { TrunNtifications } from '@/components/notices/TrunNtifications';
import { Container } from '@/components/page/Container';
import { colors } from '@/fe-design/colors';
import { InforMationTab } from './InforMationTab';

/** What the community was told and written. */
export const Message = () => (
  <Container hasHeader={false} backgroundColor={colors.ground}>
    <InforMationTab />
    <TrunNtifications />
    <ChatList />
  </Container>
);
