namespace Hollyrest;

/// A title that a player has earned, and how many new ones wait to be seen.
public class UserTitleGroup : Layout
{
    readonly Label? title, description;
    readonly ImageLoader? image;
    readonly Badge? badge;

    UserTitleData? titleData;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref titleData) || !GameConstants.Configs.TitleFeature)
        {
            Clear();
            return;
        }
        title?.Text = titleData.Name;
        description?.Text = titleData.Description;
        image?.SetData(titleData.Image);
        title.SetActive(true);
    }

    /// Shows the title of a player. The group hides if he has none, or while titles are disabled.
    public void ShowTitleOf(ProfileData? profile)
    {
        var title = GameConstants.Configs.TitleFeature ? UserUtils.GetTitleData(profile) : null;
        this.SetActive(title is not null);
        SetData(title);
    }

    /// Shows or hides the title's text. The picture always stays.
    public void ShowText(bool isShown) => title.SetActive(isShown);

    /// Shows the number of new titles, but only on the player's own profile.
    public void SetBadge(bool isViewingMyself)
    {
        int unseen = isViewingMyself ? UserManager.GetUnseenTitles() : 0;
        badge?.Set(unseen, hideAtZero: true);
        badge.SetActive(unseen > 0);
    }

    public override void Clear()
    {
        base.Clear();
        title?.Text = "";
        description?.Text = "";
        image?.Clear();
        title.SetActive(false);
        badge.SetActive(false);
    }
}
