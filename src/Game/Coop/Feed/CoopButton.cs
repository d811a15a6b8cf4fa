using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// The way to the event: its name, how long it runs, and how many tokens the player has. It unfolds the teams.
public class CoopButton : Layout<CoopButton.Data>
{
    public new sealed record Data(CoopData CoopData, Action ButtonAction);

    readonly Label nameLabel = null!;
    readonly CoopCountdownLayout countdown = null!;
    readonly CoopCurrencyLayout currencyLayout = null!;
    readonly CoopGroup coopGroup = null!;
    readonly ToggleRot chevron = null!;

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
    }

    public override void Refresh()
    {
        base.Refresh();
        var tokens = new LineItem(Table.Currency, Currency.CoopToken1, 0);
        TokenCount = CoopManager.CurrentCoopTokens - (FlyUpAnimationController.Controller?.GetCurrencyAnimatingAmount(tokens) ?? 0);
    }

    public void ShowExpanded(bool isExpanded)
    {
        if (isExpanded != chevron.IsOpen) chevron.Play(isExpanded);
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
    }
}
