using Verrow.Common.TopEntries;

namespace Hollyrest;

/// One of the best gardens, as large as it can be, and whose it is.
public class TopLooksItem : TopDesignButton
{
    readonly UserProfileGroup userProfileGroup = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not TopUserEntryDto top) return;
        userProfileGroup.SetData(new ProfileData { UserId = top.UserId, Name = top.UserName ?? "", UserPicture = top.UserPicture });
        userProfileGroup.Refresh();
    }

    public override void Clear()
    {
        base.Clear();
        userProfileGroup.Clear();
    }
}
