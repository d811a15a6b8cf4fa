using static Hollyrest.StringConstants;

namespace Hollyrest;

/// Tells the player that no friend could send the requested seed pack.
public class NurtureRequestExpiredPopup : SeedPackMessagePopup
{
    NurtureData? plant;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref plant)) Show(Nurture.RequestExpired, Nurture.NoOneWasAbleToSendThis, plant.Id);
    }
}
