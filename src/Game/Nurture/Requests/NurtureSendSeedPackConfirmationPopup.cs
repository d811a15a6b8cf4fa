using Tollmere.Econ;
using static Hollyrest.StringConstants;

namespace Hollyrest;

/// Asks the player to confirm that he sends a seed pack to a friend.
public class NurtureSendSeedPackConfirmationPopup : SeedPackMessagePopup
{
    public new sealed record Data(int NurtureId, int SendCount, FriendUserData Friend, Action? OnSend);

    readonly Button confirmButton = null!;

    Data? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        int owned = GlobalData.UserData?.Inventory?.GetCount(Table.Nurture, this.data.NurtureId) ?? 0;
        var friend = this.data.Friend.Profile;
        string body = string.Format(Nurture.SendSeedPackConfirmationBodyText, owned, this.data.SendCount, friend?.Name);
        Show(Nurture.SendSeedPackConfirmationTitleText, body, this.data.NurtureId, friend);
    }

    /// After a failed request the popup stays open: the gifting manager has shown the error already.
    public async void OnSendPressed()
    {
        if (data is not { } sent || Engine.Get<NurtureGiftingManager>() is not { } gifting) return;
        if (!await Busy.While(confirmButton, gifting.SendSeedPackToFriend(sent.NurtureId, sent.Friend))) return;
        if (data == sent) OnClosePressed();
        sent.OnSend?.Invoke();
    }
}
