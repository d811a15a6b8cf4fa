using static Hollyrest.StringConstants;

namespace Hollyrest;

/// Shows the seed pack that the player has requested from friends, and how long they can still send it.
public class NurtureCurrentlyRequestingPopup : SeedPackMessagePopup
{
    AskForGiftStatusData? status;

    string Body => string.Format(Nurture.CurrentlyRequestingPopupBody, status?.TimeLeftString(includeClockIcon: false));

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref status);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (status is not null) Show(Nurture.CurrentlyRequestingPopupTitle, Body, status.RequestedSeedPack.id);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (status is not null) SetBody(Body);
    }
}
