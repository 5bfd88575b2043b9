import { Component } from 'react';
import { View, type ViewProps } from 'react-native';

/** Replaces react-native-pager-view, which needs a native view. */
export default class PagerView extends Component<ViewProps> {
  setPage() {}
  setPageWithoutAnimation() {}
  override render() {
    return <View {...this.props} />;
  }
}
