namespace Hollyrest;

/// Opens the LoginRewardPopup with the delay and speed in its data, and tells the tutorial when the popup closes.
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
