import { createElement } from 'react';
import { Text } from 'react-native';
import type { WebPageProps } from './WebPage';

export const WebPage = ({ address }: WebPageProps) => createElement(Text, null, address);
