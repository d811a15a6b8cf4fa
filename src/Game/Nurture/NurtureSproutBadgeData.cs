using System.Globalization;
using Verrow.Common.Nurture;

namespace Hollyrest;

/// A sprout that can still be shared, and until when in unix seconds.
public sealed class NurtureSproutBadgeData
{
    public int NurtureId { get; set; }
    public long EndTime { get; set; }

    public NurtureSproutBadgeData Set(SproutDto sprout)
    {
        (NurtureId, EndTime) = (int.TryParse(sprout.Id, CultureInfo.InvariantCulture, out int id) ? id : 0, Time.ToLong(sprout.ExpiresOn));
        return this;
    }
}
