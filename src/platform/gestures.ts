// Load the gesture handler before any screen needs it.
import 'react-native-gesture-handler';
