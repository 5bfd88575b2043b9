import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { lazyScreen } from '@/navigation/lazyScreen';
import type { LoginRoutes } from '@/navigation/routes';
import { Login } from './Login';

const Stack = createNativeStackNavigator<LoginRoutes>();

export const loginScreens: { [Route in keyof LoginRoutes]: ComponentType<object> } = {
  Email: lazyScreen(() => import('./EmailScreen').then((module) => module.EmailScreen)),
  Password: lazyScreen(() => import('./Password').then((module) => module.Password)),
  SIGN_UP: lazyScreen(() => import('./SignUp').then((module) => module.SignUp)),
  ProjectCode: lazyScreen(() => import('./ProjectCode').then((module) => module.ProjectCode)),
  Welcome: lazyScreen(() => import('./Welcome').then((module) => module.Welcome)),
  Login,
  ResetPasssword: lazyScreen(() => import('./ResetPasssword').then((module) => module.ResetPasssword)),
  VerifyOtpScreen: lazyScreen(() => import('./VerifyOtpScreen').then((module) => module.VerifyOtpScreen)),
  WelcomeAfterOtpVerification: lazyScreen(() =>
    import('./WelcomeAfterOtpVerification').then((module) => module.WelcomeAfterOtpVerification),
  ),
  RegisterAccount_Email: lazyScreen(() => import('./RegisterAccount_Email').then((module) => module.RegisterAccount_Email)),
  RegisterAccount_Otp: lazyScreen(() => import('./RegisterAccount_Otp').then((module) => module.RegisterAccount_Otp)),
  SetPassword: lazyScreen(() => import('./SetPassword').then((module) => module.SetPassword)),
  PersonalDetailsOfOnboardUsers: lazyScreen(() =>
    import('./PersonalDetailsOfOnboardUsers').then((module) => module.PersonalDetailsOfOnboardUsers),
  ),
  CompanyDetailsOfOnboardUsers: lazyScreen(() =>
    import('./CompanyDetailsOfOnboardUsers').then((module) => module.CompanyDetailsOfOnboardUsers),
  ),
  AddOnboardUsersByAdmin: lazyScreen(() => import('./AddOnboardUsersByAdmin').then((module) => module.AddOnboardUsersByAdmin)),
};
const routes = Object.keys(loginScreens) as (keyof LoginRoutes)[];

export function LoginStack() {
  return (
    <Stack.Navigator initialRouteName="Login" screenOptions={{ headerShown: false }}>
      {routes.map((name) => (
        <Stack.Screen key={name} name={name} component={loginScreens[name]} />
      ))}
    </Stack.Navigator>
  );
}
