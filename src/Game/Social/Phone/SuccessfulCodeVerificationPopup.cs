namespace Hollyrest;

/// Confirms that the phone number is verified, and leads to the contacts who play.
public class SuccessfulCodeVerificationPopup : Panel
{
    readonly Label suggestions = null!;

    /// The player may have denied access to the contacts.
    public override void OnEnable() => suggestions.SetActive(Engine.Get<FriendsManager>() is { IsContactsLinked: true });

    public void OnContinuePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(AnalyticsEvent.OnSuccessfulVerificationContinue);
        FriendsManager.OpenSearchPopup(true);
    }

    /// The close button leads to the friend search, too, if the contacts are linked.
    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(AnalyticsEvent.OnSuccessfulVerificationClose);
        if (Engine.Get<FriendsManager>() is { IsContactsLinked: true }) FriendsManager.OpenSearchPopup(true);
    }
}
