import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { Icon } from '@/icons/Icon';

const CloseIcon = () => <Icon name="$icon_page_close_white" size={px(20)} />;

/** Stands above the form of a whole activity, which is closed rather than left for the page before. */
export const FormHeader = ({ title, close }: { title: string; close(): void }) => (
  <Header
    title={title}
    leftRender={CloseIcon}
    customBgColor={colors.brand}
    customTitleColor={colors.textOnDark}
    goBack={close}
  />
);
