using static Hollyrest.StringConstants;

namespace Hollyrest;

/// Nobody could send what the player asked for.
public class NurtureRequestExpiredPopup : SeedPackMessagePopup
{
    NurtureData? plant;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref plant)) Show(Nurture.RequestExpired, Nurture.NoOneWasAbleToSendThis, plant.Id);
    }
}
