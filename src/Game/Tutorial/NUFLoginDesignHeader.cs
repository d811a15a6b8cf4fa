namespace Hollyrest;

/// Lies over the header of a garden and offers to keep what grows there.
public class NUFLoginDesignHeader : Layout
{
    public void OnPressed() => Engine.Get<CanvasManager>()?.OpenPopup("SignInPopup", new SignInPopupData { FromNuf = true, ShowContinueAsGuest = true });
}
