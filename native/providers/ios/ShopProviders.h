// The bridging header: both SDKs are written in Objective-C.
#import <UIKit/UIKit.h>
#import <AlipaySDK/AlipaySDK.h>

// The pod holds a framework in some releases, and a plain library in others.
#if __has_include(<WechatOpenSDK/WXApi.h>)
#import <WechatOpenSDK/WXApi.h>
#else
#import "WXApi.h"
#endif
