using Kinloft.Common;
using Kinloft.Common.PlayerXp;
using Verrow.Common.Dtos;
using Verrow.Common.Leaderboards;

namespace Hollyrest;

/// The public profile of a player. Views hold on to it and are told when it changes.
public sealed class ProfileData
{
    public int UserId { get; set; }
    public string Name { get; set; } = "";
    public IPlayerXpState? PlayerXpState { get; set; }
    public double StarScore { get; set; }
    public UserPicture? UserPicture { get; set; }
    public string? ClubId { get; set; }
    public int TitleId { get; set; }
    public DateTime LastBorrowedOn { get; set; }
    public string? PhoneNumber { get; set; }

    /// The quality that suits the player's device, as the server knows it.
    public int DefaultQualityLevel { get; set; }

    public event Action? OnChanged;

    public int Level => PlayerXpState?.Level ?? 0;
    public string? Image => UserPicture?.Medium;
    public string? ImageXLarge => UserPicture?.XLarge;
    public bool HasClub => !string.IsNullOrEmpty(ClubId);

    /// Placeholder until the real profile is loaded.
    public static ProfileData Default => new() { Name = "Designer", PlayerXpState = new PlayerXpDto { Level = 1 }, StarScore = 3 };

    /// Takes the values of a response. The name, picture, experience, club and phone number are kept if it omits them.
    public ProfileData Set(ProfileDto? dto, bool raiseEvent)
    {
        if (dto is null) return this;
        UserId = dto.Id;
        Name = dto.DisplayName ?? Name;
        UserPicture = dto.UserPicture ?? UserPicture;
        // Stale response: experience never decreases, so a lower value is out of date.
        if (dto.XpStatus is { } progress && (progress.Xp, progress.Level).CompareTo((PlayerXpState?.Xp ?? 0, Level)) >= 0) PlayerXpState = progress;
        (StarScore, TitleId, DefaultQualityLevel) = (dto.StarScore, dto.SelectedTitleId, dto.DefaultQualitySetting);
        LastBorrowedOn = dto.LastBorrowedOn ?? DateTime.MinValue;
        ClubId = dto.ClubId ?? ClubId;
        PhoneNumber = dto.PhoneNumber ?? PhoneNumber;
        return raiseEvent ? RaiseChanged() : this;
    }

    public ProfileData Set(VerrowLeaderboardUserInfo? dto, bool raiseEvent)
    {
        if (dto is null) return this;
        (UserId, Name, UserPicture, PlayerXpState) = (dto.UserId, dto.DisplayName ?? "", dto.UserPicture, dto.XpStatus);
        return raiseEvent ? RaiseChanged() : this;
    }

    public ProfileData SetFromFacebook(ProfileDto dto)
    {
        Name = dto.DisplayName ?? Name;
        UserPicture = dto.UserPicture ?? UserPicture;
        return this;
    }

    public ProfileData SetUserPicture(string url) => SetUserPicture(new UserPicture { Small = url, Medium = url, Large = url, XLarge = url, XXLarge = url });

    public ProfileData SetUserPicture(UserPicture? picture)
    {
        UserPicture = picture;
        return this;
    }

    /// Changes the existing state object, so that everything that refers to it is up to date.
    public void UpdatePlayerState(IPlayerXpState newPlayerXpState)
    {
        PlayerXpState ??= new PlayerXpDto();
        (PlayerXpState.Level, PlayerXpState.Xp) = (UserLevelUtils.GetLevel(newPlayerXpState.Xp), newPlayerXpState.Xp);
        RaiseChanged();
    }

    internal ProfileData RaiseChanged()
    {
        OnChanged?.Invoke();
        return this;
    }

    /// Copies the main values without the listeners. The copy shares the picture and experience objects.
    public ProfileData Clone() => new() { UserId = UserId, Name = Name, UserPicture = UserPicture, PlayerXpState = PlayerXpState, StarScore = StarScore };

    public ProfileDto ToProfileDto() => new()
    {
        Id = UserId, DisplayName = Name, SelectedTitleId = TitleId, UserPicture = UserPicture, XpStatus = new() { Level = Level, Xp = PlayerXpState?.Xp ?? 0 },
    };
}
