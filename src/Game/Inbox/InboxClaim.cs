using Verrow.Common.Constants;

namespace Hollyrest;

/// The button below an open letter, which claims its rewards, follows its link or buys its offer. It is hidden for letters without any of these.
public class InboxClaim : Layout<MailData>
{
    readonly Label label = null!;

    readonly StoreGroup endTimerStoreGroup = null!;

    public readonly Button Button = null!;

    /// The store item that the letter offers. The instance is kept, because a purchase is counted on it before the server's data arrives.
    public StoreItemData? Product { get; private set; }

    public override void OnCreate()
    {
        this.Listen(UIEvent.TimerExpired, Refresh, whileEnabled: true);
        this.Listen(UIEvent.OnOtpPurchasePopupClosed, Refresh, whileEnabled: true);
        this.Listen(StoreEvent.OnBundlePurchased, _ => Refresh(), whileEnabled: true);
    }

    protected override void Take(MailData mail)
    {
        SetProduct(MailUtils.GetProduct(MailUtils.GetTemplateData(mail)));
        Refresh();
    }

    void SetProduct(StoreItemData? product)
    {
        Product = product;
        endTimerStoreGroup.SetData(product);
        endTimerStoreGroup.SetActive(product is not null);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Shown is not { } mail) return;
        var template = MailUtils.GetTemplateData(mail);
        bool isStore = template is { ShowBuyCta: true }, hasLink = template?.LinkDestination is { Length: > 0 };
        bool isDone = !mail.HasRewards || mail.IsRewardsClaimed;
        Button.SetActive(mail.Layout != ConstLayouts.ChallengeResultsLayout && (isStore || hasLink || mail.HasRewards));
        // The letter may have been opened before the store was loaded.
        if (Product is null && MailUtils.GetProduct(template) is { } product) SetProduct(product);
        var (text, works) = isStore ? Offer(Product)
            : hasLink && isDone ? (template!.LinkText ?? "", true)
            : isDone ? (StringConstants.Claimed, false)
            : (StringConstants.Claim, true);
        (label.Text, Button.Interactable) = (text, works);
    }

    static (string Text, bool Works) Offer(StoreItemData? product) => product switch
    {
        { IsClaimed: true } => (StringConstants.Claimed, false),
        not null when StoreUtils.IsVisible(product) => (StringConstants.Buy, true),
        _ => (StringConstants.Expired, false),
    };

    public void OnPressed() => Object.Above<MessagePanel>()?.OnInboxClaimPillPressed();

    public override void Clear()
    {
        base.Clear();
        Product = null;
        endTimerStoreGroup.Clear();
        endTimerStoreGroup.SetActive(false);
    }
}
