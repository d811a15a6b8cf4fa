using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Gifting;
using static Hollyrest.GameConstants.Configs;

namespace Hollyrest;

/// The seed pack that somebody asks friends for, and how many he has sent himself.
public sealed class AskForGiftStatusData
{
    const string Clock = "<sprite=32 color=#4E5772> ";
    static readonly TimeSpan lastSecond = TimeSpan.FromSeconds(1);

    public AskForGiftStatusDto? Dto { get; private set; }

    public AskForGiftStatusData Set(AskForGiftStatusDto? dto)
    {
        Dto = dto;
        return this;
    }

    // ---- asking ----

    public string? RequestedCommodityKey => Dto?.RequestedCommodityKey;

    /// The key may be the plant's number alone.
    public LineItem RequestedSeedPack => Dto?.RequestedCommodityKey is not { Length: > 0 } key ? default
        : int.TryParse(key, System.Globalization.CultureInfo.InvariantCulture, out int id) ? new(Table.Nurture, id, 1)
        : new(key, 1);

    public bool IsRequesting => Dto?.IsActive ?? false;
    public bool CanRequest => Dto?.CanRequest ?? false;

    /// A friend has helped.
    public bool HasReceivedNew => Dto?.HasReceivedNew ?? false;

    public DateTime CooldownExpiration => Local(Dto?.CooldownExpiration);
    public TimeSpan TimeLeftTillRefresh => Until(CooldownExpiration);
    public bool HasExpired() => !HasReceivedNew && TimeLeftTillRefresh <= TimeSpan.Zero;

    /// The last second stays until the server has said that the time is up.
    public string TimeLeftString(bool includeClockIcon) =>
        (includeClockIcon ? Clock : "") + TextFormat.ToRemainingTime(TimeLeftTillRefresh < lastSecond ? lastSecond : TimeLeftTillRefresh);

    // ---- sending ----

    public int SentCount => Dto?.SentAmount ?? 0;
    public bool ReachedMaxSendCount() => SentCount >= Nurture.SendSeedPackConfig.SendThreshold;
    public DateTime SentCooldownExpiration => Local(Dto?.SentCooldownExpiration);
    public TimeSpan TimeLeftTillSentCooldownRefresh => Until(SentCooldownExpiration);

    static TimeSpan Until(DateTime time) => Time.ToTimeSpan(Time.GetHowManySecondsFromNow(time));
    static DateTime Local(DateTime? time) => time is { } known ? Time.ToDateTime(Time.ToLong(known)) : DateTime.MinValue;

    // ---- who may ----

    static bool IsOpen => NUFManager.IsOver && Nurture.SendSeedPackConfig.IsEnabledFor(GlobalData.Level);

    public static bool CanSendToFriend() => IsOpen;

    /// What one gives away, one has grown before.
    public static bool CanSendToFriend(int nurtureId) => CanSendToFriend()
        && Engine.Get<NurtureManager>()?.GetNurtureData(nurtureId) is { CMSData: not null } plant
        && IsRarityRequestable(plant) && plant.GetSeedPackCount() > 0 && NurtureUtils.IsNurtureUnlocked(nurtureId);

    public bool CanSendToRequester() => IsRequesting && !HasReceivedNew && CanSendToFriend(RequestedSeedPack.id);
    public static bool CanRequestFromFriend(NurtureData plant) => IsOpen && IsRarityRequestable(plant) && plant.GetSeedPackCount() == 0;
    public static bool IsRarityRequestable(NurtureData plant) => Nurture.SendSeedPackConfig.RarityMax.Contains(plant.CMSData?.RarityId ?? 0);
}
