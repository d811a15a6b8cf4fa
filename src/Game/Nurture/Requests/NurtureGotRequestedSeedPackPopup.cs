using static Hollyrest.StringConstants;

namespace Hollyrest;

/// What the player has asked friends for was in a box of his own.
public class NurtureGotRequestedSeedPackPopup : SeedPackMessagePopup
{
    int nurtureId;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref nurtureId)) Show(Nurture.GotRequestedSeedPackTitleText, Nurture.GotRequestedSeedPackBodyText, nurtureId);
    }

    /// There may be more to look at.
    public override void Close()
    {
        base.Close();
        EventManager.Invoke(UIEvent.TrySeedPackBoxDequeue);
    }
}
