import { expect, test } from 'vitest';
import { accountDateLabel, netErrorText } from './texts';

test.each([
  { baseUrl: 'HTTP://LocalHost:8080', offline: true, text: /^No\. Nothing is running at LocalHost:8080\./ },
  { baseUrl: 'http://[::1]', offline: true, text: /^No\. Nothing is running at \[::1\]\./ },
  { baseUrl: 'https://localhost.example', offline: true, text: /^No\. Check your connection/ },
  { baseUrl: '', offline: true, text: /^No\. Check your connection/ },
  { baseUrl: 'http://localhost', offline: false, text: /^No\.$/ },
])('a failure at "$baseUrl", offline: $offline', ({ baseUrl, offline, text }) => {
  expect(netErrorText({ message: 'No.', offline }, baseUrl)).toMatch(text);
});

test('a missing or broken date is a dash', () => {
  expect([undefined, 'soon'].map(accountDateLabel)).toEqual(['—', '—']);
});
