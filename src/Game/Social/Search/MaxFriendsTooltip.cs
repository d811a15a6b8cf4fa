using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Shows a tooltip beside the pressed button if the player or the other one can't have more friends.
public class MaxFriendsTooltip : Component
{
    const int Seconds = 4;

    int tooltipId = -1;

    public override void OnCreate()
    {
        Tell(UIEvent.OnMaxInvitableFriendsReached, static () => string.Format(StringConstants.Friends.CanNotSendRequest, Configs.Friends.FriendsSoftCap));
        Tell(UIEvent.OnMaxAcceptableInvitesReached, static () => string.Format(StringConstants.Friends.CanNotAcceptRequest, Configs.Friends.FriendsSoftCap));
        Tell(UIEvent.OnOtherUserMaxAcceptableInvitesReached, static () => StringConstants.Friends.OtherPlayerReachedMax);
        Tell(UIEvent.OnCanNotSendOtherPlayerMaxReached, static () => StringConstants.Friends.CanNotSendOtherPlayerMaxReached);
    }

    void Tell(UIEvent news, Func<string> text) => this.Listen(news, where => { if (where is Rectangle button) Show(button, text()); }, whileEnabled: true);

    void Show(Rectangle button, string text)
    {
        // Several views have this component. Only the topmost one contains the pressed button.
        if (CanvasManager.Top is not { } top || !top.Holds(Object) || Engine.Get<TooltipManager>() is not { } tooltips) return;
        tooltips.DestroyTooltip(tooltipId);
        tooltipId = tooltips.ShowTooltip(new() { Text = text, UiTarget = button.Object.GetOrAdd<UITarget>(), Follow = true }, Seconds, removeOnTouchAnywhere: true);
    }

    public override void OnDisable() => Engine.Get<TooltipManager>()?.DestroyTooltip(tooltipId);
}
