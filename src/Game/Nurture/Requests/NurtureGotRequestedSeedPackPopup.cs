using static Hollyrest.StringConstants;

namespace Hollyrest;

/// Tells the player that a seed pack he had requested from friends was in a box that he opened.
public class NurtureGotRequestedSeedPackPopup : SeedPackMessagePopup
{
    int nurtureId;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref nurtureId)) Show(Nurture.GotRequestedSeedPackTitleText, Nurture.GotRequestedSeedPackBodyText, nurtureId);
    }

    /// Continues with the next seed pack box in the queue, if there is one.
    public override void Close()
    {
        base.Close();
        EventManager.Invoke(UIEvent.TrySeedPackBoxDequeue);
    }
}
