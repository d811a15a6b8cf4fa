namespace Hollyrest;

/// Lists all levels with their rewards, and shows the player's progress.
public class ProgressionPopup : Panel
{
    const float EndSpace = 60;

    readonly ScrollView scroll = null!;
    readonly Container container = null!;
    readonly TierLayout tierLayout = null!;
    readonly Layout moreLevelsSoonLayout = null!;
    readonly UserLevelButton userLevelButton = null!;
    readonly Label currencyLabel = null!;
    readonly UserProfileGroup face = null!;

    ProgressionPopupData? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref this.data);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (data is null) return;
        long experience = data.PlayerXpState?.Xp ?? 0;
        int current = UserLevelUtils.GetLevel(experience);
        userLevelButton.SetData(new UserLevelButtonData(data.PlayerXpState));
        currencyLabel.Text = TextFormat.FormatExp(experience, GameConstants.RichTextTags.ExpIconProgressionPopup);
        face.SetData(GlobalData.UserData?.Profile);

        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(0, 12), padding: new(8, 8));
        data.Tiers ??= data.TierDataList.ConvertAll(level => new LevelRowState(level, experience, level.Level == current + 1)
        {
            IsOpen = data.ScrollToCurrentLevel && level.Level == current,
        });
        container.PushList(data.Tiers, tierLayout);
        container.Push("", moreLevelsSoonLayout);
        container.PushSpace(EndSpace);
        container.RefreshLayouts();
    }

    public override void Open()
    {
        if (data?.Place is { } place) scroll.SetToVerticalPosition(place);
        else if (data?.ScrollToCurrentLevel == true) ScrollToLevel(UserLevelUtils.GetLevel(data.PlayerXpState?.Xp ?? 0));
    }

    public override void Close() => data?.Place = scroll.Content.AnchoredPosition.Y;

    /// Unfolds a level and scrolls to the row before it, in the given number of seconds or at the usual speed.
    public void ScrollToLevel(int level, float? seconds = null)
    {
        int index = container.FindIndex<LevelRowState>(tier => tier.Level.Level == level);
        if (index < 0 || container[index] is not LevelRowState tier) return;
        if (!tier.IsOpen)
        {
            tier.IsOpen = true;
            Refresh();
        }
        int shown = Math.Max(0, index - 1);
        if (seconds is { } duration) container.ScrollTo(shown, duration, offset: 0);
        else container.ScrollTo(shown);
    }

    public override void Clear()
    {
        base.Clear();
        face.Clear();
        container.Clear();
    }
}
