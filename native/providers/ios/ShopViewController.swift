import Capacitor

/// Capacitor finds the plugins of npm packages by itself; the app's own is registered here.
class ShopViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        bridge?.registerPluginInstance(ShopProvidersPlugin())
    }

    override func instanceDescriptor() -> InstanceDescriptor {
        let descriptor = super.instanceDescriptor()
        // That page is about Android's web view, and iOS would show it after any interrupted navigation.
        descriptor.errorPath = nil
        return descriptor
    }
}
