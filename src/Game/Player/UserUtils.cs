namespace Hollyrest;

public static class UserUtils
{
    /// Null for players without a title.
    public static UserTitleData? GetTitleData(ProfileData? profile) => GlobalData.GameData?.UserTitles[profile?.TitleId ?? 0];
    public static UserTitleData? GetTitleData(UserData? userData) => GetTitleData(userData?.Profile);

    public static string? GetTitleString(ProfileData? profile) => GetTitleData(profile)?.Name;
    public static string? GetTitleString(UserData? userData) => GetTitleString(userData?.Profile);
}
