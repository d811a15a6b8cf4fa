using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Gifting;
using static Hollyrest.GameConstants.Configs;

namespace Hollyrest;

/// A player's request for a seed pack from friends, and the number of seed packs that the player has sent to others.
public sealed class AskForGiftStatusData
{
    const string Clock = "<sprite=32 color=#4E5772> ";
    static readonly TimeSpan minTimeLeft = TimeSpan.FromSeconds(1);

    public AskForGiftStatusDto? Dto { get; private set; }

    public AskForGiftStatusData Set(AskForGiftStatusDto? dto)
    {
        Dto = dto;
        return this;
    }

    // ---- asking ----

    public string? RequestedCommodityKey => Dto?.RequestedCommodityKey;

    /// The requested seed pack. The server's key may consist of the plant's id alone.
    public LineItem RequestedSeedPack => Dto?.RequestedCommodityKey is not { Length: > 0 } key ? default
        : int.TryParse(key, System.Globalization.CultureInfo.InvariantCulture, out int id) ? new(Table.Nurture, id, 1)
        : new(key, 1);

    public bool IsRequesting => Dto?.IsActive ?? false;
    public bool CanRequest => Dto?.CanRequest ?? false;

    /// Whether a friend has sent the requested seed pack.
    public bool HasReceivedNew => Dto?.HasReceivedNew ?? false;

    public DateTime CooldownExpiration => Local(Dto?.CooldownExpiration);
    public TimeSpan TimeLeftTillRefresh => Until(CooldownExpiration);
    public bool HasExpired() => !HasReceivedNew && TimeLeftTillRefresh <= TimeSpan.Zero;

    /// Remaining cooldown as text. It stops at one second until the server confirms that the cooldown is over.
    public string TimeLeftString(bool includeClockIcon) =>
        (includeClockIcon ? Clock : "") + TextFormat.ToRemainingTime(TimeLeftTillRefresh < minTimeLeft ? minTimeLeft : TimeLeftTillRefresh);

    // ---- sending ----

    public int SentCount => Dto?.SentAmount ?? 0;
    public bool ReachedMaxSendCount() => SentCount >= Nurture.SendSeedPackConfig.SendThreshold;
    public DateTime SentCooldownExpiration => Local(Dto?.SentCooldownExpiration);
    public TimeSpan TimeLeftTillSentCooldownRefresh => Until(SentCooldownExpiration);

    static TimeSpan Until(DateTime time) => Time.ToTimeSpan(Time.GetHowManySecondsFromNow(time));
    static DateTime Local(DateTime? time) => time is { } known ? Time.ToDateTime(Time.ToLong(known)) : DateTime.MinValue;

    // ---- permissions ----

    static bool IsOpen => NUFManager.IsOver && Nurture.SendSeedPackConfig.IsEnabledFor(GlobalData.Level);

    public static bool CanSendToFriend() => IsOpen;

    /// Only seed packs of plants that the player has already grown can be sent.
    public static bool CanSendToFriend(int nurtureId) => CanSendToFriend()
        && Engine.Get<NurtureManager>()?.GetNurtureData(nurtureId) is { CMSData: not null } plant
        && IsRarityRequestable(plant) && plant.GetSeedPackCount() > 0 && NurtureUtils.IsNurtureUnlocked(nurtureId);

    public bool CanSendToRequester() => IsRequesting && !HasReceivedNew && CanSendToFriend(RequestedSeedPack.id);
    public static bool CanRequestFromFriend(NurtureData plant) => IsOpen && IsRarityRequestable(plant) && plant.GetSeedPackCount() == 0;
    public static bool IsRarityRequestable(NurtureData plant) => Nurture.SendSeedPackConfig.RarityMax.Contains(plant.CMSData?.RarityId ?? 0);
}
