namespace Hollyrest;

/// Popup that explains the event, opened by an info button.
public class CoopInfoPopup : Panel
{
    readonly CoopPopupHeader coopPopupHeader = null!;
    readonly CoopHowItWorksLayout howItWorksLayout = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        var coop = data as CoopData ?? GlobalData.CoopData;
        coopPopupHeader.SetData(coop);
        howItWorksLayout.SetData(new CoopHowItWorksData(coop, OnClosePressed));
    }

    public override void Clear()
    {
        base.Clear();
        coopPopupHeader.Clear();
        howItWorksLayout.Clear();
    }
}
