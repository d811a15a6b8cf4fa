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
        if (status is not null)
            Show(Nurture.CurrentlyRequestingPopupTitle,
                string.Format(Nurture.CurrentlyRequestingPopupBody, TextFormat.ToRemainingTime(status.TimeLeftTillRefresh)), status.RequestedSeedPack.id);
    }
}
