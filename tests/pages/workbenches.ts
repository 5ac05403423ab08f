/*
 * Lists the page cases for the admin and store workbenches, each opened at a fixed address by the
 * account whose view is expected; one also taps 店长 first.
 */
import { tapping, type PageCase } from '../support/pages'
import { STAFF_ROUTES } from '../support/staff'

const { adminWorkbench, storeWorkbench } = STAFF_ROUTES

export default [
  { name: 'workbench-admin', url: adminWorkbench, as: 'admin', shows: '商品选品' },
  { name: 'workbench-manager', url: storeWorkbench, as: 'storeOwner', shows: '近30天销售额' },
  { name: 'workbench-views', url: storeWorkbench, as: 'storeOwner', act: tapping('店长'), shows: '店员' },
  { name: 'workbench-clerk', url: storeWorkbench, as: 'clerk', shows: '预约管理' },
] satisfies PageCase[]
