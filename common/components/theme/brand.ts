/** The brand's overrides of the default theme. */
export const BRAND_STYLE = {
  $boldFont: 'Roboto-Bold',
  $mediumFont: 'Roboto-Medium',
  $regularFont: 'Roboto-Regular',
  $lightFont: 'Roboto-Light',

  $accentColor: 'rgb(201,3,34)',
  $accentColorSecondary: '#ff7389',
  $accentLightColor: '#FF9CAC',
  $textAccentColor: 'white',
  $progressBarColor: '#F47A8F',

  $chatBackground: '#FFF',
  $receivedMessageBackground: 'rgb(248, 248, 248)',
  $sentMessageBackground: '#D94E63',
  $sentMessagesReplyBackground: '$accentLightColor',
  $receivedMessageTextColor: '#2a2a2a',
  $sentMessageTextColor: '#FFF',
  $chatMentionOwner: '$sentMessagesReplyBackground',
  $chatMentionNotOwner: '$sentMessageBackground',
  $dateBackgroundColor: 'rgba(201,3,34, 0.20)',

  $formLabelEnabledColor: 'rgb(199,199,199)',
  $formLabelFocusedColor: '$formLabelEnabledColor',
  $formIconColor: 'rgb(126,126,126)',
  $inputEnabledBorderColor: 'rgb(199,199,199)',
  $inputEnabledValueColor: '$accentColor',
  $inputFocusedBorderColor: '$accentColor',
  $inputFocusedValueColor: '$accentColor',
  $inputFocusedIconColor: 'rgb(126,126,126)',
};
