using static Hollyrest.StringConstants;

namespace Hollyrest;

/// A friend gets what he has asked for.
public class NurtureSendSeedPackSuccessfulPopup : SeedPackMessagePopup
{
    public new sealed record Data(FriendUserData Friend, int SendCount, string PlantName);

    Data? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref this.data)) Show(Nurture.SendSeedPackSuccessfulTitle, string.Format(Nurture.SendSeedPackSuccessfulBody, this.data.Friend.Profile?.Name, this.data.SendCount, this.data.PlantName));
    }

    public override void Close()
    {
        EventManager.Invoke(UIEvent.SendSeedPackSuccessfulPopupClosed, data?.Friend.Profile);
        base.Close();
    }
}
