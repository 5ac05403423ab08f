import { ACCOUNTS, SMS_CODE } from '../demo-shop/account/users/state'
import { grantNewcomerGifts } from '../demo-shop/marketing/newcomer/gifts'
import { ANSWERS_AFTER, playMerchant } from '../demo-shop/merchant'
import { CARD_CODES } from '../demo-shop/money/membership/state'
import { startShop } from '../demo-shop/server'
import { memberCodeOf } from '../demo-shop/staff/write-off/state'
import { serveSources } from './build/app-server'

const shop = await startShop()
const address = await serveSources(shop.origin)
shop.appAddress = address
// Not part of the seeds, because tests need one account with nothing in it.
grantNewcomerGifts(shop.shop, ACCOUNTS.newcomer.uid)

console.log(`\n  禾岚食品优选  ${address}\n  Demo shop     ${shop.origin}\n\n  Accounts (phone, password):`)
for (const { phone, password, label } of Object.values(ACCOUNTS))
  console.log(`    ${phone}  ${password}  ${label}`)
console.log(`\n  Every SMS code is ${SMS_CODE}.`)
console.log(
  `  Staff find all of the shopper's orders by the member code ${memberCodeOf(ACCOUNTS.shopper.uid)}.`,
)
console.log(`  The member card ${CARD_CODES.eatery.code} has the password ${CARD_CODES.eatery.password}.`)
console.log(`  The merchant ships your orders and answers your returns after ${ANSWERS_AFTER} seconds,`)
console.log('  until one of the staff signs on.\n')

const work = playMerchant(shop.shop)
setInterval(() => work().forEach((report) => console.log(`  [merchant] ${report}`)), 1000)
