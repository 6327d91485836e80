import { expect, it, vi } from 'vitest';
import { ThemeProvider } from '@/fe-design/theme';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue } from '@/services/api';
import type { UserJurisdiction } from '@/shared/api/types';
import { press, render } from '@/testing/render';
import AccountPage, { type Params } from './AccountPage';

// Its movement outlives the page.
vi.mock('@/components/form/Switch', () => ({ Switch: () => null }));

it('says nothing of an account that could not be loaded, and loads it at the next tap', async () => {
  const ask = vi.spyOn(apiCatalogue, 'getUserJurisdiction').mockResolvedValueOnce(undefined);
  const navigate = vi.fn();
  const navigation = { navigate } as unknown as PageProps<Params>['navigation'];
  const page = await render(
    <ThemeProvider>
      <AccountPage navigation={navigation} route={{} as never} />
    </ThemeProvider>,
  );
  expect(page.host.textContent).not.toMatch(/未填写|未绑定|对外展示/);

  const data = { userMobile: '13900000005', wxBinding: false } as UserJurisdiction;
  ask.mockResolvedValue({ errorCode: 10000, msg: '', data });
  await press('手机号码');
  expect(navigate).not.toHaveBeenCalled();
  expect(page.host.textContent).toContain('微信号绑定未绑定');
  await press('手机号码13900000005');
  expect(navigate).toHaveBeenCalledWith('PhoneNumberPage', expect.objectContaining({ phone: '13900000005' }));
});
