namespace Hollyrest;

/// The number is the player's. From here he looks who of his contacts plays.
public class SuccessfulCodeVerificationPopup : Panel
{
    public void OnContinuePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(AnalyticsEvent.OnSuccessfulVerificationContinue);
        CanvasManager.Instance?.QueuePopup<FriendsSearchPopup>(true);
    }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(AnalyticsEvent.OnSuccessfulVerificationClose);
    }
}
