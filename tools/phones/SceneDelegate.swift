import Capacitor
import UIKit
import UserNotifications
import WebKit

class SceneDelegate: UIResponder, UIWindowSceneDelegate {
    var window: UIWindow?
    private let cover = UIView()

    func scene(_ scene: UIScene, willConnectTo session: UISceneSession, options connectionOptions: UIScene.ConnectionOptions) {
        guard let windowScene = scene as? UIWindowScene else { return }

        window = UIWindow(windowScene: windowScene)
        window?.rootViewController = AppViewController()
        window?.makeKeyAndVisible()

        SceneDelegateProxy.shared.scene(scene, willConnectTo: session, options: connectionOptions)
    }

    func scene(_ scene: UIScene, openURLContexts URLContexts: Set<UIOpenURLContext>) {
        SceneDelegateProxy.shared.scene(scene, openURLContexts: URLContexts)
    }

    func scene(_ scene: UIScene, continue userActivity: NSUserActivity) {
        SceneDelegateProxy.shared.scene(scene, continue: userActivity)
    }

    /// The number on the app's icon has done its work. Unlike it, the messages stay until they are read.
    func sceneDidBecomeActive(_ scene: UIScene) {
        UNUserNotificationCenter.current().setBadgeCount(0)
    }

    /// Right after this iOS takes the picture for the list of open apps, and keeps it in a file: it shows
    /// neither card nor exam.
    func sceneDidEnterBackground(_ scene: UIScene) {
        guard let window else { return }
        cover.backgroundColor = .white
        cover.frame = window.bounds
        cover.autoresizingMask = [.flexibleWidth, .flexibleHeight]
        window.addSubview(cover)
    }

    func sceneWillEnterForeground(_ scene: UIScene) {
        cover.removeFromSuperview()
    }
}

/// iOS tells of a tapped message only whoever listens before the app's start is over. Capacitor listens from
/// its first page on: a tap that comes sooner waits here for it.
class EarlyTap: NSObject, UNUserNotificationCenterDelegate {
    static let shared = EarlyTap()
    private var tap: UNNotificationResponse?

    func listen() {
        UNUserNotificationCenter.current().delegate = self
    }

    func userNotificationCenter(_ center: UNUserNotificationCenter, didReceive response: UNNotificationResponse, withCompletionHandler completionHandler: @escaping () -> Void) {
        tap = response
        completionHandler()
    }

    func handOver() {
        guard let tap else { return }
        self.tap = nil
        let center = UNUserNotificationCenter.current()
        center.delegate?.userNotificationCenter?(center, didReceive: tap, withCompletionHandler: {})
    }
}

/// Tells Capacitor what it leaves open.
class AppViewController: CAPBridgeViewController {
    private var hasKeyboard = false

    /// iOS would stop a page as soon as nobody sees it, also one that records a walk.
    override func webViewConfiguration(for instanceConfiguration: InstanceConfiguration) -> WKWebViewConfiguration {
        let configuration = super.webViewConfiguration(for: instanceConfiguration)
        configuration.preferences.inactiveSchedulingPolicy = .none
        return configuration
    }

    override func capacitorDidLoad() {
        EarlyTap.shared.handOver()

        let events = NotificationCenter.default
        events.addObserver(self, selector: #selector(statusBarTapped), name: .capacitorStatusBarTapped, object: nil)
        for name in [
            UIResponder.keyboardWillShowNotification,
            UIResponder.keyboardWillHideNotification,
            UIResponder.keyboardDidHideNotification,
            UIScene.didActivateNotification
        ] {
            events.addObserver(self, selector: #selector(fillWindow), name: name, object: nil)
        }

        // iOS offers the way to the phone's plugins to every frame of a page, also to a stranger's.
        guard let webView, let plugins = webView.navigationDelegate as? WebViewDelegationHandler else { return }
        let messages = webView.configuration.userContentController
        messages.removeScriptMessageHandler(forName: "bridge")
        messages.add(OwnPageOnly(plugins), name: "bridge")
    }

    /// On this event Ionic leads to the top of a page. Only a plugin that the app lacks would send it.
    @objc private func statusBarTapped() {
        bridge?.triggerWindowJSEvent(eventName: "statusTap")
    }

    /// The keyboard's plugin shortens the page and at times forgets to give it its height back.
    @objc private func fillWindow(_ event: Notification) {
        switch event.name {
        case UIResponder.keyboardWillShowNotification: hasKeyboard = true
        case UIResponder.keyboardWillHideNotification: hasKeyboard = false
        default: if !hasKeyboard, let window = view.window { view.frame = window.bounds }
        }
    }
}

/// Only the app's own page may ask the phone for something.
class OwnPageOnly: NSObject, WKScriptMessageHandler {
    private weak var plugins: WebViewDelegationHandler?

    init(_ plugins: WebViewDelegationHandler) {
        self.plugins = plugins
    }

    func userContentController(_ messages: WKUserContentController, didReceive message: WKScriptMessage) {
        guard message.frameInfo.isMainFrame else { return }
        plugins?.userContentController(messages, didReceive: message)
    }
}
