namespace Hollyrest;

/// Section of the feed with the player's teams side by side, and the grand prize for completing all of them.
public class CoopTeamsLayout : Layout<CoopTeamsLayout.Data>
{
    public new sealed record Data(CoopData CoopData, Action ButtonAction);

    /// Height of the title above the teams and of the grand prize below them, in canvas units.
    const float ReservedHeight = 378;

    /// Largest scale of the teams, in a wide window.
    const float MaxScale = 1.25f;

    readonly Label titleLabel = null!, prizeLabel = null!, descriptionLabel = null!;
    readonly CoopTeamButton teamButtonPrefab = null!;
    readonly Row container = null!;
    readonly ImageLoader backgroundImage = null!;
    readonly Box backgroundGradient = null!;
    readonly RewardPicture prizeImage = null!;
    readonly CoopCountdownLayout countdown = null!;
    readonly CoopCurrencyLayout currencyLayout = null!;

    readonly List<CoopTeamButton> teams = [];

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnCoopStateUpdated, SetDirty, whileEnabled: true);
        this.Listen(GameEvent.OnCoopEventEnded, SetDirty, whileEnabled: true);
        this.Listen(GameEvent.OnInventoryChanged, ShowTokens, whileEnabled: true);
    }

    public float GetHeight(float width) => ReservedHeight + GetScale(width) * container.Rectangle.Height;

    float GetScale(float width) => Math.Clamp(width / container.Rectangle.Width, 1, MaxScale);

    protected override void Take(Data data)
    {
        if (data.CoopData is not { IsValid: true, CMSData: { } row } coop) return;
        titleLabel.Text = string.Format(StringConstants.Coop.YourPartnersTitle, row.GoalName);
        descriptionLabel.Text = SafeSet.Format(StringConstants.Coop.ToWinTheGrandPrize,
            "amount", $"{coop.MaxCount}", "goal", (coop.MaxCount < 2 ? row.GoalName : row.GoalNamePlural) ?? "") ?? "";
        countdown.SetData(coop.EndTime);
        currencyLayout.SetData(coop.CurrencyIcon);
        if (row.GrandPrize is [var prize, ..])
        {
            prizeImage.SetData(prize);
            prizeLabel.Text = TextFormat.GetCoopRewardLabelText(prize);
        }
        while (teams.Count < coop.MaxCount) teams.Add(CreateUtils.AddChild(container, teamButtonPrefab));
    }

    public override void Refresh()
    {
        base.Refresh();
        container.Object.LocalScale = new(GetScale(Rectangle.Width));
        if (Shown?.CoopData is not { CMSData: { } row } coop) return;
        ShowTokens();
        bool hasImage = row.SlideDownImage > 0;
        backgroundImage.SetActive(hasImage);
        backgroundGradient.SetActive(!hasImage);
        if (hasImage) backgroundImage.SetData(AssetManager.GetPath(row.SlideDownImage));
        else if (row.FeedButtonColors is [var from, var to]) backgroundGradient.Gradient = new([from, to]);
        for (int slot = 0; slot < teams.Count; slot++)
        {
            teams[slot].Index = slot;
            teams[slot].SetData(coop[slot]);
            teams[slot].Refresh();
        }
    }

    void ShowTokens() => currencyLayout.SetTokenCount(CoopManager.CurrentCoopTokens);

    public void OnInfoPressed() => CoopManager.OpenCoopInfoPopup();
    public void OnGrandPrizePressed() => CoopManager.OpenGrandPrizeInfoPopup();
    public void OnClosePressed() => Shown?.ButtonAction();

    public override void Clear()
    {
        base.Clear();
        foreach (var team in teams) team.Clear();
        countdown.Clear();
        backgroundImage.Clear();
        prizeImage.Clear();
    }
}
