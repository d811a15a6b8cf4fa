using Verrow.Common.Gifting;

namespace Hollyrest;

/// A friend, and the state of the gifts between the player and this friend.
public sealed class GiftingFriendData(GiftingFriendDto dto, ProfileData profile)
{
    public GiftingFriendDto Dto { get; private set; } = dto;
    public ProfileData ProfileData => profile;

    public DateTime LastLoginTime => Dto.LastLoginTime;
    public int GiftStreak { get => Dto.GiftStreak; set => Dto.GiftStreak = value; }
    public GiftStatus Status { get => Dto.Status; set => Dto.Status = value; }
    public DateTime? CoolDownEndTime { get => Dto.CoolDownEndTime; set => Dto.CoolDownEndTime = value; }
    /// Unix time in seconds at which the next gift can be sent. Rounded up, because the server compares fractions of a second and would refuse an earlier
    /// request.
    public long NextGiftTime => CoolDownEndTime is { } end ? Time.ToLong(end) + 1 : long.MaxValue;

    public int ClaimableTickets => Dto.ClaimableItemsCount;

    public bool CanClaim => Status == GiftStatus.Claimable;
    public bool CanSend => Status == GiftStatus.Available || Status == GiftStatus.Sent && NextGiftTime <= Time.Now;
    public bool IsSent => Status == GiftStatus.Sent && !CanSend;
    public bool IsFull => Status == GiftStatus.Full;

    /// Takes the friend's new state. keepCountdown keeps the cooldown that the player sees, so that the countdown doesn't jump.
    public void Set(GiftingFriendDto dto, bool keepCountdown)
    {
        if (keepCountdown) dto.CoolDownEndTime = CoolDownEndTime;
        Dto = dto;
    }
}
