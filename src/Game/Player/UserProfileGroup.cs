namespace Hollyrest;

/// Shows a player's picture and name, and any other values that the template has a label for.
public class UserProfileGroup : Layout
{
    readonly ImageLoader? image;
    readonly Portrait? portrait;
    readonly Label? nameLabel, level, score, xp, designs;

    /// How far it is to the next level.
    readonly RadialProgressBar? progressBar;
    readonly Button? button;

    /// Label on the player's own picture as long as he has no photo.
    readonly UserProfilePictureOverlay? pictureOverlay;

    ProfileData? profile;

    /// Whether to load a larger picture.
    public bool IsLarge { get; set; }

    /// Where the profile screen is opened from when the player taps this group.
    public ProfileScreen.ScreenSource Source { get; set; } = ProfileScreen.ScreenSource.LeaderboardTopDesigns;

    bool IsViewingMyself => profile is { UserId: not 0 } && profile.UserId == GlobalData.UserId;

    public override void OnCreate() => button?.Pressed = () => ShowProfile(profile, Source);

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref profile))
        {
            Clear();
            return;
        }
        portrait?.Seed = $"{profile.UserId}";
        pictureOverlay?.SetData(profile);
        if (image is not null) ShowFace(profile, image);
    }

    void ShowFace(ProfileData profile, ImageLoader image)
    {
        // The server may still return the previous picture.
        bool isNew = IsViewingMyself && Engine.Get<UploadPhotoManager>() is { HasRecentlyChangedProfileImage: true };
        if (isNew && Engine.Get<UploadPhotoManager>()?.NewProfileImage is { } photo) image.SetPicture(photo);
        else GameConstants.Images.SetUserProfileImage(profile.UserId, isNew ? null : IsLarge ? profile.ImageXLarge : profile.Image, image);
    }

    public override void Refresh()
    {
        base.Refresh();
        nameLabel?.Text = profile?.Name ?? "";
        if (profile is null) return;
        long experience = profile.PlayerXpState?.Xp ?? 0;
        level?.Text = profile.PlayerXpState is null ? "" : TextFormat.CurrencyFormatLong(profile.Level);
        score?.Text = TextFormat.ToStarsScore(profile.StarScore);
        xp?.Text = TextFormat.FormatExp(experience);
        pictureOverlay?.Refresh();
        progressBar?.Fill(UserLevelUtils.GetProgress(experience));
    }

    /// Shows the number of the player's gardens, or a blank while it is unknown.
    public void SetDesigns(int? count) => designs?.Text =
        $"{TextFormat.AddRichTags(GameConstants.Icons.designs, GameConstants.RichTextTags.ProfileIconSize)} {(count is { } known ? $"{known}" : "  ")}";

    public override void Clear()
    {
        base.Clear();
        image?.Clear();
        portrait?.Seed = "";
        pictureOverlay?.SetData(null);
        foreach (var label in new[] { nameLabel, level, score, xp, designs }) label?.Text = "";
        profile = null;
    }

    /// Opens the profile of a player. The player's own one is opened like the footer's tab.
    public static void ShowProfile(ProfileData? profile, ProfileScreen.ScreenSource from = ProfileScreen.ScreenSource.LeaderboardTopDesigns)
    {
        if (profile is null || CanvasManager.Instance is not { } canvas) return;
        if (profile.UserId == GlobalData.UserId) EventManager.Invoke(InputEvent.OnFooterPressed, "ProfileScreen");
        else
        {
            canvas.CloseCurrentPopup();
            canvas.Transition<ProfileScreen>((profile.UserId, from));
        }
    }
}
