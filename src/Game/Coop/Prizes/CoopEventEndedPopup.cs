using Tollmere.Transactions;

namespace Hollyrest;

/// Popup at the end of the event, with the reward that the player gets for leftover tokens.
public class CoopEventEndedPopup : Panel
{
    readonly CoopPopupHeader coopHeader = null!;
    readonly Label nameLabel = null!, subtitleLabel = null!;
    readonly RewardPicture picture = null!;
    readonly SceneObject name = null!, given = null!;
    readonly Button continueButton = null!;

    LineItem reward;

    /// Takes the reward for leftover tokens, if there is one.
    public override void SetData(object? data)
    {
        base.SetData(data);
        reward = data is LineItem item ? item : default;
        continueButton.Interactable = true;
        given.ActiveSelf = reward.c != 0;
        if (reward.c != 0) picture.SetData(reward);
        var coop = Engine.Get<CoopManager>()?.CreateLastEventCoopData();
        subtitleLabel.Text = reward.c != 0
            ? string.Format(StringConstants.Coop.ThankYouForParticipatingReward, TextFormat.ToCurrencyLabel(reward))
            : StringConstants.Coop.ThankYouForParticipating;
        name.ActiveSelf = coop?.CMSData is not null;
        if (coop?.CMSData is not { } row) return;
        nameLabel.Text = row.Name;
        coopHeader.SetData(coop);
    }

    public void OnContinuePressed()
    {
        continueButton.Interactable = false;
        if (reward.c == 0 || EffectsLayerController.Controller is not { } effects) OnClosePressed();
        else effects.PlayMissingCurrency(reward, picture.Object.Position, CloseOnceOnTop);
    }

    public override bool OnBackPressed()
    {
        if (continueButton.Interactable) OnContinuePressed();
        return true;
    }

    /// Updates the purse, also when a tap outside the popup closes it without the fly-up animation.
    public override void Close() => EventManager.Invoke(GameEvent.SyncWithInventory);

    public override void Clear()
    {
        base.Clear();
        coopHeader.Clear();
        picture.Clear();
    }
}
