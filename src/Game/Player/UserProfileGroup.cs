namespace Hollyrest;

/// Somebody's face and name, and whatever else of them its template has a place for.
public class UserProfileGroup : Layout
{
    readonly ImageLoader? image;
    readonly Portrait? portrait;
    readonly Label? nameLabel, designs;
    readonly Button? button;

    ProfileData? profile;

    public override void OnCreate() => button?.Pressed = () => ShowProfile(profile);

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref profile)) return;
        portrait?.Seed = $"{profile.UserId}";
        image?.Format = ImageLoader.AssetFormat.Render;
        image?.SetData(profile.Image);
    }

    public override void Refresh()
    {
        base.Refresh();
        nameLabel?.Text = profile?.Name ?? "";
    }

    public void SetDesigns(int count) => designs?.Text = string.Format(count == 1 ? StringConstants.Profile.OneDesign : StringConstants.Profile.DesignsCount, TextFormat.CurrencyFormat(count));

    public override void Clear()
    {
        base.Clear();
        image?.Clear();
        profile = null;
    }

    /// The player's own lies behind the footer's tab.
    public static void ShowProfile(ProfileData? profile)
    {
        if (profile is null || Engine.Get<CanvasManager>() is not { } canvas) return;
        if (profile.UserId == GlobalData.UserId) EventManager.Invoke(InputEvent.OnFooterPressed, "ProfileScreen");
        else
        {
            canvas.CloseCurrentPopup();
            canvas.Transition("ProfileScreen", (profile.UserId, ProfileScreen.ScreenSource.LeaderboardTopDesigns));
        }
    }
}
