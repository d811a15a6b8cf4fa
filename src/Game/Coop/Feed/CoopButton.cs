using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Button of the event on the feed, with its name, countdown, token count and partners. A press expands or collapses the teams below it.
public class CoopButton : Layout<CoopButton.Data>
{
    public new sealed record Data(CoopData CoopData, Action ButtonAction);

    /// Left inset of the texts in canvas units, and how much of it they give up where room is short. They may then overlap the picture a little.
    const float TextInset = 158, TextInsetReduction = 30;

    const float PartnerSpacing = 16;

    /// Scale of the countdown and the token count; smaller if they don't fit.
    const float EventInfoScale = 0.84f;

    readonly Label nameLabel = null!;
    readonly CoopCountdownLayout countdown = null!;
    readonly CoopCurrencyLayout currencyLayout = null!;
    readonly CoopGroup coopGroup = null!;
    readonly ToggleRot chevron = null!;

    /// Grows downwards while the teams are expanded, and its contents move with it.
    readonly ToggleSizeAnim frame = null!;

    readonly Rectangle texts = null!, eventInfo = null!;
    readonly CanvasGroup partners = null!;
    readonly List<CoopHeaderUserImage> partnerImages = [];

    readonly Box ground = null!;

    long tokenCount;

    /// Token count on the button, without tokens that are still flying towards it.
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

    /// Fades out the partners and gives their room to the texts, where the button is narrow: 0 shows the partners, 1 hides them.
    public void FadePartners(float share)
    {
        partners.Alpha = 1 - share;
        texts.OffsetMin = texts.OffsetMin with { X = TextInset - TextInsetReduction * share };
        texts.OffsetMax = texts.OffsetMax with { X = partners.Rectangle.OffsetMax.X - (partners.Rectangle.Width + PartnerSpacing) * (1 - share) };
        if (eventInfo.Width > 0) eventInfo.Object.LocalScale = new(Math.Min(EventInfoScale, texts.Width / eventInfo.Width));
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
