import { useLatest, useMemoizedFn, useUnmount } from 'ahooks';
import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { MenuListCell } from '@/components/cells/MenuListCell';
import { WheelPicker } from '@/components/form/WheelPicker';
import { LoadFailed } from '@/components/list/LoadFailed';
import { Image } from '@/components/media/Image';
import { useAvatarPicker } from '@/components/media/useAvatarPicker';
import { useRequest } from '@/components/overlays/useRequest';
import { Container } from '@/components/page/Container';
import { Header } from '@/components/page/Header';
import { colors } from '@/fe-design/colors';
import { px } from '@/fe-design/px';
import { useToast } from '@/fe-design/toast/useToast';
import { Icon } from '@/icons/Icon';
import type { PageProps } from '@/navigation/types';
import { apiCatalogue, isOk, reasonOf } from '@/services/api';
import type { PersonalInformation, Province } from '@/shared/api/types';

export type Params = { updateUserInfo?: () => void } | undefined;

type FieldPage =
  | 'EditUserNamePage'
  | 'EditSloganPage'
  | 'EditBirthdayPage'
  | 'EditSchoolPage'
  | 'EditCompanyPage'
  | 'EditIndustryPage';

const DEFAULT_HOME = ['北京', '北京市'];

/** The signed-in user's profile; each change is saved at once. */
export default function EditUserInfoPage({ route, navigation }: PageProps<Params>) {
  const [profile, setProfile] = useState<PersonalInformation>();
  const [hasFailed, setHasFailed] = useState(false);
  const [provinces, setProvinces] = useState<Province[]>([]);
  const [isPickingHome, setIsPickingHome] = useState(false);
  const { toast } = useToast();
  const { request } = useRequest();
  const tellOpener = useLatest(() => route.params?.updateUserInfo?.());
  useUnmount(() => tellOpener.current());

  const load = useMemoizedFn(async () => {
    setHasFailed(false);
    const reply = await apiCatalogue.getPersonalInformation();
    if (isOk(reply)) return setProfile(reply.data);
    setHasFailed(true);
    toast(reasonOf(reply));
  });
  const loadProvinces = useMemoizedFn(async () => {
    const reply = await apiCatalogue.getCityVOList();
    if (isOk(reply)) setProvinces(reply.data);
  });
  useEffect(() => {
    void load();
    void loadProvinces();
  }, [load, loadProvinces]);

  const show = (fields: Partial<PersonalInformation>) =>
    setProfile((known) => known && { ...known, ...fields });
  /** Only what has changed is sent: a change made on another page may still be on its way. */
  const save = async (fields: Partial<PersonalInformation>) => {
    if (await request(() => apiCatalogue.updatePersonalInformation(fields), { say: toast })) show(fields);
  };
  const pickAvatar = useAvatarPicker((userAvatarUrl) => void save({ userAvatarUrl }));

  if (!profile)
    return (
      <Container>
        <Header title="编辑资料" />
        {hasFailed && <LoadFailed onRetry={() => void load()} style={styles.failed} />}
      </Container>
    );

  const edit = (page: FieldPage) => () =>
    navigation.navigate(page, {
      userInfoObj: JSON.stringify(profile),
      updateUserInfoObj: (saved) => {
        show(saved);
        if (page === 'EditUserNamePage' || page === 'EditSloganPage') tellOpener.current();
      },
    });
  const pickHome = () => {
    if (provinces.length === 0) void loadProvinces();
    setIsPickingHome(true);
  };
  const { province, city, userAvatarUrl } = profile;
  const home = province && city ? [province, city] : undefined;
  const rows: { title: string; value?: string; onClick?: () => void }[] = [
    { title: '芬洛ID', value: profile.fenloCode },
    { title: '昵称', value: profile.userNick, onClick: edit('EditUserNamePage') },
    { title: '一句话介绍', value: profile.slogan, onClick: edit('EditSloganPage') },
    { title: '性别', value: profile.userSex === 'M' ? '男' : '女' },
    { title: '生日', value: profile.userBirthday?.replaceAll('/', '-'), onClick: edit('EditBirthdayPage') },
    { title: '家乡', value: home?.join(' '), onClick: pickHome },
    { title: '毕业院校', value: profile.universityGraduated, onClick: edit('EditSchoolPage') },
    { title: '所在公司', value: profile.company, onClick: edit('EditCompanyPage') },
    { title: '所属行业', value: profile.industry, onClick: edit('EditIndustryPage') },
  ];

  return (
    <Container>
      <Header title="编辑资料" />
      <ScrollView bounces={false} showsVerticalScrollIndicator={false}>
        <View style={styles.portrait}>
          {userAvatarUrl ? (
            <Image source={{ uri: userAvatarUrl }} resizeMode="cover" style={styles.avatar} />
          ) : (
            <Icon name="$signUpAvatarEmpty" size={AVATAR} />
          )}
          <Pressable
            role="button"
            aria-label="更换头像"
            hitSlop={px(10)}
            style={styles.upload}
            onPress={pickAvatar}
          >
            <Icon name="$signUpUpload" size={px(28)} />
          </Pressable>
        </View>
        <View style={styles.card}>
          {rows.map((row, i) => (
            <MenuListCell key={row.title} {...row} isLink={!!row.onClick} showBorder={i < rows.length - 1} />
          ))}
        </View>
      </ScrollView>
      {isPickingHome && (
        <WheelPicker
          data={provinces.map(({ name, city: cities }) => ({
            name,
            children: cities.map((each) => each.name),
          }))}
          selected={home ?? DEFAULT_HOME}
          wheelNames={['省份', '城市']}
          overlayClose={false}
          onConfirm={([chosenProvince = '', chosenCity = '']) => {
            setIsPickingHome(false);
            void save({ province: chosenProvince, city: chosenCity });
          }}
          onCancel={() => setIsPickingHome(false)}
        />
      )}
    </Container>
  );
}

const AVATAR = px(90);

const styles = StyleSheet.create({
  failed: { flex: 1 },
  portrait: { alignSelf: 'center', marginVertical: px(24) },
  avatar: {
    width: AVATAR,
    height: AVATAR,
    borderRadius: AVATAR / 2,
    backgroundColor: colors.groundPicture,
  },
  upload: { position: 'absolute', right: 0, bottom: 0 },
  card: {
    marginHorizontal: px(15),
    marginBottom: px(30),
    borderRadius: px(10),
    backgroundColor: colors.ground,
  },
});
