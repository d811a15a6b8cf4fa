using System.Numerics;

namespace Hollyrest;

/// One of the best gardens, as large as it can be, and whose it is.
public class TopLooksItem : TopDesignButton
{
    /// Of the neighbours something shows on both sides; wider pictures would lose too much of the sky.
    const float Beside = 140, Widest = 960;

    readonly UserProfileGroup userProfileGroup = null!;

    public override Vector2 GetSize(Vector2 container, object? data) => GetSize() with { X = Math.Clamp(container.X - Beside, GetSize().X, Widest) };

    public override void SetData(object? data)
    {
        if (data is not TopLooksItemData { Top: var top, Entry: var entry }) return;
        base.SetData(top);
        Details = entry is null ? null : new EntryResultData().Set(entry);
        userProfileGroup.SetData(Engine.Get<UserManager>()?.GetUserData(top.UserId).Profile
            ?? new ProfileData { UserId = top.UserId, Name = top.UserName ?? "", UserPicture = top.UserPicture });
        userProfileGroup.Refresh();
    }

    public override void Clear()
    {
        base.Clear();
        userProfileGroup.Clear();
    }
}
