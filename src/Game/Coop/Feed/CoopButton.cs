using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// The way to the event: its name, how long it runs, how many tokens the player has, and with whom he plays. It unfolds the teams.
public class CoopButton : Layout<CoopButton.Data>
{
    public new sealed record Data(CoopData CoopData, Action ButtonAction);

    /// Beside the picture, over which they may lie a little.
    const float WordsFrom = 158, Closer = 30;

    const float BeforePartners = 16;

    /// Of the time and the tokens, unless they are too long for it.
    const float SizeOfFacts = 0.84f;

    readonly Label nameLabel = null!;
    readonly CoopCountdownLayout countdown = null!;
    readonly CoopCurrencyLayout currencyLayout = null!;
    readonly CoopGroup coopGroup = null!;
    readonly ToggleRot chevron = null!;

    /// Grows towards the teams, and its contents move down with it.
    readonly ToggleSizeAnim frame = null!;

    readonly Rectangle words = null!, facts = null!;
    readonly CanvasGroup partners = null!;
    readonly List<CoopHeaderUserImage> partnerImages = [];

    /// In the event's colours.
    readonly Box ground = null!;

    long tokenCount;

    /// Those that are on their way here come later.
    public long TokenCount
    {
        get => tokenCount;
        set => currencyLayout.SetTokenCount(tokenCount = value);
    }

    protected override void Take(Data data)
    {
        if (data.CoopData is not { IsValid: true, CMSData: { } row } coop) return;
        nameLabel.Text = row.Name;
        countdown.SetData(coop.EndTime);
        currencyLayout.SetData(coop.CurrencyIcon);
        coopGroup.SetData(coop);
        if (row.FeedButtonColors is [var from, var to]) ground.Gradient = new([from, to]);
        foreach (var (image, i) in partnerImages.Select(static (image, i) => (image, i))) image.SetData(coop.ActiveTeams.ElementAtOrDefault(i));
    }

    /// The less room it has, the less it shows of the partners.
    public void MakeRoom(float share)
    {
        partners.Alpha = 1 - share;
        words.OffsetMin = words.OffsetMin with { X = WordsFrom - Closer * share };
        words.OffsetMax = words.OffsetMax with { X = partners.Rectangle.OffsetMax.X - (partners.Rectangle.Width + BeforePartners) * (1 - share) };
        if (facts.Width > 0) facts.Object.LocalScale = new(Math.Min(SizeOfFacts, words.Width / facts.Width));
    }

    public override void Refresh()
    {
        base.Refresh();
        var tokens = new LineItem(Table.Currency, Currency.CoopToken1, 0);
        TokenCount = CoopManager.CurrentCoopTokens - (FlyUpAnimationController.Controller?.GetCurrencyAnimatingAmount(tokens) ?? 0);
    }

    public void ShowExpanded(bool isExpanded)
    {
        if (isExpanded == chevron.IsOpen) return;
        chevron.Play(isExpanded);
        frame.Play(isExpanded);
    }

    public void OnPressed()
    {
        Shown?.ButtonAction();
        EventManager.Invoke(UIEvent.OnCoopButtonPressed);
    }

    public override void Clear()
    {
        base.Clear();
        countdown.Clear();
        coopGroup.Clear();
        partnerImages.ForEach(static image => image.Clear());
    }
}
