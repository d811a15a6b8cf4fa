namespace Hollyrest;

/// The number is the player's. From here he looks who of his contacts plays.
public class SuccessfulCodeVerificationPopup : Panel
{
    readonly Label suggestions = null!;

    /// The player may have kept his contacts to himself.
    public override void OnEnable() => suggestions.SetActive(Engine.Get<FriendsManager>() is { IsContactsLinked: true });

    public void OnContinuePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(AnalyticsEvent.OnSuccessfulVerificationContinue);
        FriendsManager.OpenSearchPopup(true);
    }

    /// Also whoever only closes it looks at those who play.
    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(AnalyticsEvent.OnSuccessfulVerificationClose);
        if (Engine.Get<FriendsManager>() is { IsContactsLinked: true }) FriendsManager.OpenSearchPopup(true);
    }
}
