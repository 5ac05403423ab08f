/** Where the keywords that orders were searched for are stored. They go with their user at sign-out. */
export const ORDER_HISTORY_KEY = 'orderHistoryList'
