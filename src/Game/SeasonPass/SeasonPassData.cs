using Verrow.Common.SeasonPass;

namespace Hollyrest;

/// A season pass, and what the server knows of the player's. It stays the same pass whatever progress there is.
public sealed class SeasonPassData(SeasonPassCMSData cms, SeasonPassProgressDto? progress = null) : IEquatable<SeasonPassData>
{
    public SeasonPassCMSData CMSData => cms;

    public bool IsNewUserPass => progress?.PassType == SeasonPassType.NewUserSeasonPass;

    /// A new player's pass begins with the player, and ends a while after that.
    public long End => IsNewUserPass && progress!.EndDate is { } own ? Time.ToLong(own) : cms.End;

    public bool IsExpired => Time.Now >= End;

    public bool Equals(SeasonPassData? other) => other is not null && other.CMSData.Id == cms.Id;
    public override bool Equals(object? other) => Equals(other as SeasonPassData);
    public override int GetHashCode() => cms.Id;
}
