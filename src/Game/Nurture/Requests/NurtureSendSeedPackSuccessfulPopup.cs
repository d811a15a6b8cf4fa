using static Hollyrest.StringConstants;

namespace Hollyrest;

/// Confirms that the requested seed pack was sent to the friend.
public class NurtureSendSeedPackSuccessfulPopup : SeedPackMessagePopup
{
    public new sealed record Data(int NurtureId, int SendCount, FriendUserData Friend);

    Data? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        string plant = GlobalData.GameData?.Nurtures[this.data.NurtureId]?.Name ?? "";
        var friend = this.data.Friend.Profile;
        string body = string.Format(Nurture.SendSeedPackSuccessfulBody, friend?.Name, this.data.SendCount, plant);
        Show(Nurture.SendSeedPackSuccessfulTitle, body, this.data.NurtureId, friend);
    }

    public override void Close()
    {
        EventManager.Invoke(UIEvent.SendSeedPackSuccessfulPopupClosed, data?.Friend.Profile);
        base.Close();
    }
}
