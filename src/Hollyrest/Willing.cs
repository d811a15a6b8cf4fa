using Stage;

namespace Hollyrest;

/// Answers the questions of a first start and lets the tutorial rest, for those who are here to try something.
sealed class Willing : Component
{
    /// By the tutorial, like a new player.
    public static bool IsLed { get; set; }

    public override void OnCreate() => NUFManager.SetDisableNUF(!IsLed);

    public override void OnUpdate()
    {
        foreach (var terms in Scene.All<TermsOfServiceLayout>()) terms.OnAccept();
        foreach (var consent in Scene.All<GDPRPopup>()) consent.OnDenyPressed();
        foreach (var offer in Scene.All<OptNotificationMessagePopup>().Where(static one => !one.IsAnimating)) offer.OnCancelPressed();
        // What was lost from the server's file stands in the terminal, too.
        foreach (var message in Scene.All<MessagePopup>().Where(static one => !one.IsAnimating)) message.OnClosePressed();
        if (Engine.IsRunning && !Window.IsInHurry) Object.Destroy();
    }
}
