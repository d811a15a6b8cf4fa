using Verrow.Common.Gifting;

namespace Hollyrest;

/// A friend, and where the player stands with him.
public sealed class GiftingFriendData(GiftingFriendDto dto, ProfileData profile)
{
    public GiftingFriendDto Dto { get; private set; } = dto;
    public ProfileData ProfileData => profile;

    public DateTime LastLoginTime => Dto.LastLoginTime;
    public int GiftStreak { get => Dto.GiftStreak; set => Dto.GiftStreak = value; }
    public GiftStatus Status { get => Dto.Status; set => Dto.Status = value; }
    public DateTime? CoolDownEndTime { get => Dto.CoolDownEndTime; set => Dto.CoolDownEndTime = value; }
    /// The server counts parts of a second, too, and would say that it is too early.
    public long NextGiftTime => CoolDownEndTime is { } end ? Time.ToLong(end) + 1 : long.MaxValue;

    public int ClaimableTickets => Dto.ClaimableItemsCount;

    public bool CanClaim => Status == GiftStatus.Claimable;
    public bool CanSend => Status == GiftStatus.Available || Status == GiftStatus.Sent && NextGiftTime <= Time.Now;
    public bool IsSent => Status == GiftStatus.Sent && !CanSend;
    public bool IsFull => Status == GiftStatus.Full;

    /// The countdown that the player sees already can go on.
    public void Set(GiftingFriendDto dto, bool keepCountdown)
    {
        if (keepCountdown) dto.CoolDownEndTime = CoolDownEndTime;
        Dto = dto;
    }
}
