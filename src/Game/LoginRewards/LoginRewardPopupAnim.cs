namespace Hollyrest;

/// On the popup of the login rewards: lets it come in as its data says, and tells the tutorial when it goes.
public class LoginRewardPopupAnim : Component, IPopupAnimation
{
    public Sequence? GetOpenTween() =>
        Get<Panel>()?.Data is LoginRewardPopupData data ? Popups.GetDefaultOpenTween(Object, data.Delay, new(0.0001f), data.SlowOpen) : null;

    public Sequence? GetCloseTween()
    {
        EventManager.Invoke(NUFEvent.LoginRewardClosed);
        return null;
    }
}
