import Capacitor
import UIKit

/// Carries requests to the SDKs and their answers back. src/platform/providers/plugin.ts describes each method.
/// The SDKs, and the state kept here, are used on the main thread only.
@objc(ShopProvidersPlugin)
class ShopProvidersPlugin: CAPPlugin, CAPBridgedPlugin, WXApiDelegate {
    let identifier = "ShopProvidersPlugin"
    let jsName = "ShopProviders"
    let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "getStatus", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "sendToWeChat", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "redeemWeChatCode", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "payWithAlipay", returnType: CAPPluginReturnPromise)
    ]

    private var wechatRegistered = false
    private var alipayCall: CAPPluginCall?

    override func load() {
        let center = NotificationCenter.default
        center.addObserver(self, selector: #selector(openedByScheme(_:)), name: .capacitorOpenURL, object: nil)
        center.addObserver(self, selector: #selector(openedByLink(_:)), name: .capacitorOpenUniversalLink, object: nil)
    }

    @objc func getStatus(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            let wechatReady = self.registerWithWeChat() && WXApi.isWXAppInstalled()
            let alipayLeavesApp = URL(string: "alipay://").map { UIApplication.shared.canOpenURL($0) } ?? false
            call.resolve([
                "wechatReady": wechatReady,
                "wechatAppId": self.setting("wechatAppId"),
                "wechatRelay": self.setting("wechatRelay"),
                "hasWechatSecret": !self.setting("wechatSecret").isEmpty,
                "alipayLeavesApp": alipayLeavesApp
            ])
        }
    }

    @objc func sendToWeChat(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            guard self.registerWithWeChat(), let request = self.request(of: call) else {
                call.resolve(["sent": false])
                return
            }
            WXApi.send(request, completion: { sent in call.resolve(["sent": sent]) })
        }
    }

    @objc func redeemWeChatCode(_ call: CAPPluginCall) {
        var address = URLComponents(string: "https://api.weixin.qq.com/sns/oauth2/access_token")
        address?.queryItems = [
            URLQueryItem(name: "appid", value: setting("wechatAppId")),
            URLQueryItem(name: "secret", value: setting("wechatSecret")),
            URLQueryItem(name: "code", value: call.getString("code", "")),
            URLQueryItem(name: "grant_type", value: "authorization_code")
        ]
        guard let url = address?.url else {
            call.reject("Malformed address")
            return
        }
        // The address holds the secret, so it is neither cached nor quoted in an error.
        let session = URLSession(configuration: .ephemeral)
        let task = session.dataTask(with: url) { data, _, _ in
            if let data = data {
                call.resolve(["body": String(decoding: data, as: UTF8.self)])
            } else {
                call.reject("No reply")
            }
        }
        task.resume()
        session.finishTasksAndInvalidate()
    }

    @objc func payWithAlipay(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            self.settleAlipay(nil)
            self.alipayCall = call
            AlipaySDK.defaultService().payOrder(
                call.getString("order", ""),
                fromScheme: self.setting("returnScheme"),
                callback: { result in self.settleAlipay(result) }
            )
        }
    }

    func onResp(_ resp: BaseResp) {
        var answer: [String: Any] = ["errCode": Int(resp.errCode)]
        if resp is PayResp { answer["kind"] = "pay" }
        if resp is SendMessageToWXResp { answer["kind"] = "share" }
        if let signOn = resp as? SendAuthResp {
            answer["kind"] = "signOn"
            answer["code"] = signOn.code ?? ""
            answer["state"] = signOn.state ?? ""
        }
        notifyListeners("wechatAnswer", data: answer)
    }

    // A link may start the app before the user has consented, so it reaches only an SDK that is already in use.

    @objc private func openedByScheme(_ notification: Notification) {
        guard let url = link(in: notification) else { return }
        if url.host == "safepay" {
            guard alipayCall != nil else { return }
            AlipaySDK.defaultService().processOrder(
                withPaymentResult: url,
                standbyCallback: { result in self.settleAlipay(result) }
            )
        } else if wechatRegistered {
            _ = WXApi.handleOpen(url, delegate: self)
        }
    }

    @objc private func openedByLink(_ notification: Notification) {
        guard wechatRegistered, let url = link(in: notification) else { return }
        let activity = NSUserActivity(activityType: NSUserActivityTypeBrowsingWeb)
        activity.webpageURL = url
        _ = WXApi.handleOpenUniversalLink(activity, delegate: self)
    }

    private func link(in notification: Notification) -> URL? {
        let details = notification.object as? [String: Any]
        return details?["url"] as? URL
    }

    private func setting(_ name: String) -> String {
        return getConfig().getString(name) ?? ""
    }

    private func registerWithWeChat() -> Bool {
        if !wechatRegistered && !setting("wechatAppId").isEmpty {
            wechatRegistered = WXApi.registerApp(setting("wechatAppId"), universalLink: setting("wechatUniversalLink"))
        }
        return wechatRegistered
    }

    private func settleAlipay(_ result: [AnyHashable: Any]?) {
        let status: Any = result?["resultStatus"] ?? ""
        alipayCall?.resolve(["resultStatus": String(describing: status)])
        alipayCall = nil
    }

    private func request(of call: CAPPluginCall) -> BaseReq? {
        switch call.getString("kind", "") {
        case "pay": return payRequest(call)
        case "signOn": return signOnRequest(call)
        case "share": return shareRequest(call)
        default: return nil
        }
    }

    private func payRequest(_ call: CAPPluginCall) -> BaseReq {
        let request = PayReq()
        request.partnerId = call.getString("partnerid", "")
        request.prepayId = call.getString("prepayid", "")
        request.package = call.getString("package", "")
        request.nonceStr = call.getString("noncestr", "")
        request.timeStamp = UInt32(call.getString("timestamp", "")) ?? 0
        request.sign = call.getString("sign", "")
        return request
    }

    private func signOnRequest(_ call: CAPPluginCall) -> BaseReq {
        let request = SendAuthReq()
        request.scope = call.getString("scope", "")
        request.state = call.getString("state", "")
        return request
    }

    private func shareRequest(_ call: CAPPluginCall) -> BaseReq {
        let page = WXWebpageObject()
        page.webpageUrl = call.getString("href", "")

        let message = WXMediaMessage()
        message.mediaObject = page
        message.title = call.getString("title", "")
        message.description = call.getString("summary", "")
        message.thumbData = call.getString("thumbnail").flatMap { Data(base64Encoded: $0) }

        let request = SendMessageToWXReq()
        request.bText = false
        request.message = message
        request.scene = Int32(call.getInt("scene", 0))
        return request
    }
}
