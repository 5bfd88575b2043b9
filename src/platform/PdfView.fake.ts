import { createElement } from 'react';
import { Text } from 'react-native';
import type { PdfViewProps } from './PdfView';

export const PdfView = ({ address }: PdfViewProps) => createElement(Text, null, `PDF ${address}`);
