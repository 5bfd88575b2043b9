import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { PlainPage } from '@/navigation/PlainPage';
import { lazyScreen } from '@/navigation/lazyScreen';
import type { LoginRoutes } from '@/navigation/routes';
import { Login } from './Login';

const Stack = createNativeStackNavigator<LoginRoutes>();

const ResetPasssword = lazyScreen(() => import('./ResetPasssword').then((module) => module.ResetPasssword));
const VerifyOtpScreen = lazyScreen(() => import('./VerifyOtpScreen').then((module) => module.VerifyOtpScreen));
const WelcomeAfterOtpVerification = lazyScreen(() =>
  import('./WelcomeAfterOtpVerification').then((module) => module.WelcomeAfterOtpVerification),
);
const SetPassword = lazyScreen(() => import('./SetPassword').then((module) => module.SetPassword));
const PersonalDetailsOfOnboardUsers = lazyScreen(() =>
  import('./PersonalDetailsOfOnboardUsers').then((module) => module.PersonalDetailsOfOnboardUsers),
);
const CompanyDetailsOfOnboardUsers = lazyScreen(() =>
  import('./CompanyDetailsOfOnboardUsers').then((module) => module.CompanyDetailsOfOnboardUsers),
);
const AddOnboardUsersByAdmin = lazyScreen(() =>
  import('./AddOnboardUsersByAdmin').then((module) => module.AddOnboardUsersByAdmin),
);

export function LoginStack() {
  return (
    <Stack.Navigator initialRouteName="Login" screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Email" component={PlainPage} />
      <Stack.Screen name="Password" component={PlainPage} />
      <Stack.Screen name="SIGN_UP" component={PlainPage} />
      <Stack.Screen name="ProjectCode" component={PlainPage} />
      <Stack.Screen name="Welcome" component={PlainPage} />
      <Stack.Screen name="Login" component={Login} />
      <Stack.Screen name="ResetPasssword" component={ResetPasssword} />
      <Stack.Screen name="VerifyOtpScreen" component={VerifyOtpScreen} />
      <Stack.Screen name="WelcomeAfterOtpVerification" component={WelcomeAfterOtpVerification} />
      <Stack.Screen name="RegisterAccount_Email" component={PlainPage} />
      <Stack.Screen name="RegisterAccount_Otp" component={PlainPage} />
      <Stack.Screen name="SetPassword" component={SetPassword} />
      <Stack.Screen name="PersonalDetailsOfOnboardUsers" component={PersonalDetailsOfOnboardUsers} />
      <Stack.Screen name="CompanyDetailsOfOnboardUsers" component={CompanyDetailsOfOnboardUsers} />
      <Stack.Screen name="AddOnboardUsersByAdmin" component={AddOnboardUsersByAdmin} />
    </Stack.Navigator>
  );
}
