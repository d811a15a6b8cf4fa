using Stage;

namespace Hollyrest;

/// Answers the questions of a first start and disables the tutorial, for tests and developers.
sealed class OnboardingSkipper : Component
{
    /// Whether the tutorial stays enabled, as for a new player.
    public static bool IsTutorialEnabled { get; set; }

    public override void OnCreate() => NUFManager.SetDisableNUF(!IsTutorialEnabled);

    public override void OnUpdate()
    {
        foreach (var terms in Scene.All<TermsOfServiceLayout>()) terms.OnAccept();
        foreach (var consent in Scene.All<GDPRPopup>()) consent.OnDenyPressed();
        foreach (var offer in Scene.All<OptNotificationMessagePopup>().Where(static one => !one.IsAnimating)) offer.OnCancelPressed();
        // Messages can be closed unread: a loss of data is also reported in the terminal.
        foreach (var message in Scene.All<MessagePopup>().Where(static one => !one.IsAnimating)) message.OnClosePressed();
        if (Engine.IsRunning && !Window.IsGameLoading) Object.Destroy();
    }
}
