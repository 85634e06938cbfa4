import type { DrawerContentComponentProps } from '@react-navigation/drawer';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import * as grants from '@/features/people/data/grants';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { NavigationService } from '@/src/core/NavigationService';
import { useAppDispatch } from '@/src/state/storeHooks';
import { LateralUserMenu } from './LateralUserMenu';
import { MainDrawer } from './MainDrawer';

const SCREENS = [
  'profile',
  'notifications',
  'badgesScreen',
  'bookmark',
  'battles',
  'gameProgress',
  'settings',
  'codeGeneratorCategory',
  'UnpublishedContentStack',
];

/** Registers the routes that the menus link to, because a menu shows only entries whose route exists. */
const useScreens = () =>
  useState(() => NavigationService.setPaths(new Map(SCREENS.map((name) => [name, [{ name, isAbove: true }]]))));

const state = { history: [{ type: 'drawer', status: 'open' }] } as unknown as DrawerContentComponentProps['state'];
const navigation = { dispatch() {} } as unknown as DrawerContentComponentProps['navigation'];

export const states = {
  'The user’s own menu: press the picture': () => {
    useScreens();
    const dispatch = useAppDispatch();
    useEffect(
      () => dispatch(meProfile.actions.loadProfileSuccess({ firstName: 'Ada', lastName: 'Moreau' } as never)),
      [dispatch],
    );
    return (
      <View style={styles.left}>
        <LateralUserMenu />
      </View>
    );
  },
  'The administrators’ menu': () => {
    useScreens();
    const dispatch = useAppDispatch();
    useEffect(() => {
      dispatch(grants.actions.loadGrantsSuccess({ manageInvite: true }));
      dispatch(me.actions.loadUserIdSuccess('1', '', true));
    }, [dispatch]);
    return (
      <View style={styles.drawer}>
        <MainDrawer navigation={navigation} state={state} />
      </View>
    );
  },
};

const styles = StyleSheet.create({ left: { alignItems: 'flex-start' }, drawer: { width: 300, height: 500 } });
