using System.Numerics;

namespace Hollyrest;

/// One of the best gardens as a large picture, with its owner.
public class TopLooksItem : TopDesignButton
{
    /// Space beside a picture, in which its neighbours show, and the widest picture: a wider one would crop too much of the sky.
    const float SideSpace = 140, MaxWidth = 960;

    readonly UserProfileGroup userProfileGroup = null!;

    public override Vector2 GetSize(Vector2 container, object? data) => GetSize() with { X = Math.Clamp(container.X - SideSpace, GetSize().X, MaxWidth) };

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
