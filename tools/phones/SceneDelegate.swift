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

    /// Clears the number on the app's icon. The messages themselves stay until they are read.
    func sceneDidBecomeActive(_ scene: UIScene) {
        UNUserNotificationCenter.current().setBadgeCount(0)
    }

    /// Covers the page with white: iOS now takes the screenshot for the list of open apps and keeps it in a
    /// file. It must show no card and no exam.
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

/// Keeps the tap on a message that opens the app. iOS reports it only to a delegate that is set before the app
/// has started, and Capacitor sets its own with its first page.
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

/// Changes Capacitor's defaults for the web view.
class AppViewController: CAPBridgeViewController {
    private var hasKeyboard = false

    /// Lets a page go on while it is invisible, as it must to record a walk. By default iOS stops it.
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

        // Lets only the app's own page call the plugins: iOS offers their message handler to every frame of a
        // page, also to other sites.
        guard let webView, let plugins = webView.navigationDelegate as? WebViewDelegationHandler else { return }
        let messages = webView.configuration.userContentController
        messages.removeScriptMessageHandler(forName: "bridge")
        messages.add(OwnPageOnly(plugins), name: "bridge")
    }

    /// Sends Ionic the event on which it scrolls the page to its top. Otherwise only a plugin that the app
    /// doesn't have would send it.
    @objc private func statusBarTapped() {
        bridge?.triggerWindowJSEvent(eventName: "statusTap")
    }

    /// Gives the page its full height back after the keyboard: the keyboard plugin sometimes forgets to.
    @objc private func fillWindow(_ event: Notification) {
        switch event.name {
        case UIResponder.keyboardWillShowNotification: hasKeyboard = true
        case UIResponder.keyboardWillHideNotification: hasKeyboard = false
        default: if !hasKeyboard, let window = view.window { view.frame = window.bounds }
        }
    }
}

/// Passes on messages to the plugins only if they come from the app's own page.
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
