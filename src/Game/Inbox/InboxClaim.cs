using Verrow.Common.Constants;

namespace Hollyrest;

/// The button under an opened letter: takes out what is in it, follows its link, or buys what it offers. Without any of these it isn't there.
public class InboxClaim : Layout<MailData>
{
    readonly Label label = null!;

    /// How long there is time to buy.
    readonly StoreGroup endTimerStoreGroup = null!;

    public readonly Button Button = null!;

    public override void OnCreate()
    {
        this.Listen(UIEvent.TimerExpired, Refresh, whileEnabled: true);
        this.Listen(UIEvent.OnOtpPurchasePopupClosed, Refresh, whileEnabled: true);
    }

    protected override void Take(MailData mail)
    {
        var product = GetProduct(MailUtils.GetTemplateData(mail));
        endTimerStoreGroup.SetData(product);
        endTimerStoreGroup.SetActive(product is not null);
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Shown is not { } mail) return;
        var template = MailUtils.GetTemplateData(mail);
        bool isStore = template is { ShowBuyCta: true }, hasLink = template?.LinkDestination is { Length: > 0 };
        bool isDone = !mail.HasRewards || mail.IsRewardsClaimed;
        Button.SetActive(mail.Layout != ConstLayouts.ChallengeResultsLayout && (isStore || hasLink || mail.HasRewards));
        var (text, works) = isStore ? Offer(template!)
            : hasLink && isDone ? (template!.LinkText ?? "", true)
            : isDone ? (StringConstants.Claimed, false)
            : (StringConstants.Claim, true);
        (label.Text, Button.Interactable) = (text, works);
    }

    static (string Text, bool Works) Offer(InboxTemplateData template) =>
        GetProduct(template) is { } product && StoreUtils.IsVisible(product) ? (StringConstants.Buy, true) : (StringConstants.Expired, false);
    static StoreItemData? GetProduct(InboxTemplateData? template) =>
        template is { ShowBuyCta: true } ? Engine.Get<StoreManager>()?.GetStoreItemData(template.ProductId) : null;

    public void OnPressed() => Object.Above<MessagePanel>()?.OnInboxClaimPillPressed();

    public override void Clear()
    {
        base.Clear();
        endTimerStoreGroup.Clear();
        endTimerStoreGroup.SetActive(false);
    }
}
