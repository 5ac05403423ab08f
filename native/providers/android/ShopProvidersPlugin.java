package com.helan.providers;

import android.content.Intent;
import android.net.Uri;
import android.util.Base64;
import com.alipay.sdk.app.PayTask;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.tencent.mm.opensdk.modelbase.BaseReq;
import com.tencent.mm.opensdk.modelbase.BaseResp;
import com.tencent.mm.opensdk.modelmsg.SendAuth;
import com.tencent.mm.opensdk.modelmsg.SendMessageToWX;
import com.tencent.mm.opensdk.modelmsg.WXMediaMessage;
import com.tencent.mm.opensdk.modelmsg.WXWebpageObject;
import com.tencent.mm.opensdk.modelpay.PayReq;
import com.tencent.mm.opensdk.modelpay.PayResp;
import com.tencent.mm.opensdk.openapi.IWXAPI;
import com.tencent.mm.opensdk.openapi.IWXAPIEventHandler;
import com.tencent.mm.opensdk.openapi.WXAPIFactory;
import java.net.URL;
import java.net.URLConnection;
import java.util.Scanner;
import java.util.UUID;
import java.util.concurrent.Callable;

/** Carries requests to the SDKs and their answers back. src/platform/providers/plugin.ts describes each method. */
@CapacitorPlugin(name = "ShopProviders")
public class ShopProvidersPlugin extends Plugin implements IWXAPIEventHandler {

    private static final int TIMEOUT = 60_000;

    /** The plugin that has sent WeChat a request in this run. */
    private static volatile ShopProvidersPlugin sender;

    /** False when this run has asked WeChat nothing; the SDK then stays untouched. */
    static boolean receive(Intent answer) {
        ShopProvidersPlugin plugin = sender;
        if (plugin == null) return false;
        plugin.wechat().handleIntent(answer, plugin);
        return true;
    }

    @Override
    protected void handleOnDestroy() {
        if (sender == this) sender = null;
    }

    @PluginMethod
    public void getStatus(PluginCall call) {
        inBackground(call, () ->
            new JSObject()
                .put("wechatReady", !setting("wechatAppId").isEmpty() && wechat().isWXAppInstalled())
                .put("wechatAppId", setting("wechatAppId"))
                .put("wechatRelay", setting("wechatRelay"))
                .put("hasWechatSecret", !setting("wechatSecret").isEmpty())
        );
    }

    @PluginMethod
    public void sendToWeChat(PluginCall call) {
        inBackground(call, () -> {
            sender = this;
            IWXAPI api = wechat();
            api.registerApp(setting("wechatAppId"));
            return new JSObject().put("sent", api.sendReq(requestOf(call)));
        });
    }

    @PluginMethod
    public void redeemWeChatCode(PluginCall call) {
        inBackground(call, () -> {
            String address = Uri.parse("https://api.weixin.qq.com/sns/oauth2/access_token")
                .buildUpon()
                .appendQueryParameter("appid", setting("wechatAppId"))
                .appendQueryParameter("secret", setting("wechatSecret"))
                .appendQueryParameter("code", call.getString("code", ""))
                .appendQueryParameter("grant_type", "authorization_code")
                .toString();
            URLConnection connection = new URL(address).openConnection();
            connection.setConnectTimeout(TIMEOUT);
            connection.setReadTimeout(TIMEOUT);
            try (Scanner body = new Scanner(connection.getInputStream(), "UTF-8")) {
                return new JSObject().put("body", body.useDelimiter("\\A").next());
            }
        });
    }

    @PluginMethod
    public void payWithAlipay(PluginCall call) {
        inBackground(call, () -> {
            String status = new PayTask(getActivity()).payV2(call.getString("order", ""), true).get("resultStatus");
            return new JSObject().put("resultStatus", status);
        });
    }

    @Override
    public void onResp(BaseResp response) {
        JSObject answer = new JSObject().put("errCode", response.errCode);
        if (response instanceof PayResp) answer.put("kind", "pay");
        if (response instanceof SendMessageToWX.Resp) answer.put("kind", "share");
        if (response instanceof SendAuth.Resp) {
            SendAuth.Resp signOn = (SendAuth.Resp) response;
            answer.put("kind", "signOn").put("code", signOn.code).put("state", signOn.state);
        }
        notifyListeners("wechatAnswer", answer);
    }

    /** The app offers WeChat nothing to ask for. */
    @Override
    public void onReq(BaseReq request) {}

    private String setting(String name) {
        return getConfig().getString(name, "");
    }

    private IWXAPI wechat() {
        return WXAPIFactory.createWXAPI(getContext().getApplicationContext(), setting("wechatAppId"), true);
    }

    /** All plugins share one thread, which a payment would block, and on which an exception ends the app. */
    private static void inBackground(PluginCall call, Callable<JSObject> work) {
        new Thread(() -> {
            try {
                call.resolve(work.call());
            } catch (Exception error) {
                // The message may quote an address that holds the secret.
                call.reject(error.getClass().getSimpleName());
            }
        }).start();
    }

    private static BaseReq requestOf(PluginCall call) {
        return switch (call.getString("kind", "")) {
            case "pay" -> payRequest(call);
            case "signOn" -> signOnRequest(call);
            case "share" -> shareRequest(call);
            default -> throw new IllegalArgumentException();
        };
    }

    private static BaseReq payRequest(PluginCall call) {
        PayReq request = new PayReq();
        request.appId = call.getString("appid");
        request.partnerId = call.getString("partnerid");
        request.prepayId = call.getString("prepayid");
        request.packageValue = call.getString("package");
        request.nonceStr = call.getString("noncestr");
        request.timeStamp = call.getString("timestamp");
        request.sign = call.getString("sign");
        return request;
    }

    private static BaseReq signOnRequest(PluginCall call) {
        SendAuth.Req request = new SendAuth.Req();
        request.scope = call.getString("scope");
        request.state = call.getString("state");
        return request;
    }

    private static BaseReq shareRequest(PluginCall call) {
        WXMediaMessage message = new WXMediaMessage(new WXWebpageObject(call.getString("href")));
        message.title = call.getString("title");
        message.description = call.getString("summary");
        String thumbnail = call.getString("thumbnail");
        if (thumbnail != null) message.thumbData = Base64.decode(thumbnail, Base64.DEFAULT);

        SendMessageToWX.Req request = new SendMessageToWX.Req();
        request.transaction = UUID.randomUUID().toString();
        request.message = message;
        request.scene = call.getInt("scene", 0);
        return request;
    }
}
