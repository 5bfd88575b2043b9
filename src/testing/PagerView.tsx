import { Component } from 'react';
import { View, type ViewProps } from 'react-native';

/** In the place of react-native-pager-view, which sends its commands to a native view. */
export default class PagerView extends Component<ViewProps> {
  setPage() {}
  setPageWithoutAnimation() {}
  override render() {
    return <View {...this.props} />;
  }
}
