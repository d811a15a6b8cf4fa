using static Hollyrest.StringConstants;

namespace Hollyrest;

/// What the player has asked friends for, and how long they can still send it.
public class NurtureCurrentlyRequestingPopup : SeedPackMessagePopup
{
    AskForGiftStatusData? status;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref status);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (status is null) return;
        string wait = TextFormat.ToRemainingTime(status.TimeLeftTillRefresh);
        Show(Nurture.CurrentlyRequestingPopupTitle, string.Format(Nurture.CurrentlyRequestingPopupBody, wait), status.RequestedSeedPack.id);
    }
}
