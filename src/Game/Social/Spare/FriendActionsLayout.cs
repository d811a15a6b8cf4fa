using Verrow.Common.Friends;

namespace Hollyrest;

/// Buttons that slide out from a friend request: one opens the sender's profile, the other declines.
public class FriendActionsLayout : Layout
{
    const double Seconds = 0.4;

    readonly Rectangle buttons = null!;
    readonly CanvasGroup group = null!;

    ProfileData? profile;

    public bool IsOpen { get; set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref profile)) IsOpen = group.BlocksPointer;
    }

    public void ToggleButtons(bool isActive)
    {
        (IsOpen, group.BlocksPointer) = (isActive, isActive);
        _ = buttons.SlideToX(isActive ? 0 : buttons.Width, Seconds).Ease(Ease.InOutBack);
    }

    public void OnDeletePressed()
    {
        ToggleButtons(false);
        if (profile is not null) _ = Engine.Get<FriendsManager>()?.ReplyInvite(profile.UserId, InviteReply.Decline, Index);
    }

    public void OnProfilePressed()
    {
        if (profile is not null) FriendsManager.GoToProfileScreen(profile.UserId);
    }
}
