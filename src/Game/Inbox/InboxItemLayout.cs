namespace Hollyrest;

/// A letter in the list. Once it was read it stands back.
public class InboxItemLayout : SwipedRow
{
    readonly Stamp stamp = null!;
    readonly Label headlineLabel = null!, titleLabel = null!, timerLabel = null!;
    readonly Box card = null!;

    /// Says how long the sale lasts.
    readonly SceneObject saleTag = null!;
    readonly Label saleLabel = null!;

    /// On a letter that is pinned.
    readonly SceneObject pin = null!;

    /// Beside the letter that was pulled to the right.
    readonly Icon pinSign = null!;
    readonly Label pinLabel = null!;

    /// By the number of its words, for lessons that speak of one letter.
    readonly UITarget target = null!;

    MailData? mail;

    /// What the letter sells, while it is cheaper.
    StoreItemData? sale;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref mail)) return;
        var template = MailUtils.GetTemplateData(mail);
        headlineLabel.Text = template?.Headline ?? "";
        sale = template is { ShowBuyCta: true } ? Engine.Get<StoreManager>()?.GetStoreItemData(template.ProductId) : null;
        timerLabel.Text = TextFormat.GetInboxTimeString(mail.Start);
        target.SetTarget($"letter{mail.Template}");
        NamedTargetTag.Set(this, $"inboxLayout{Index}");
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (mail is null) return;
        stamp.SetMail(mail, "loudInk");
        pin.ActiveSelf = MailManager.IsPinned(mail);
        (pinSign.Kind, pinLabel.Text) = pin.ActiveSelf ? ("PinOff", Loc.Get("Unpin")) : ("Pin", Loc.Get("Pin"));
        titleLabel.Text = MailUtils.GetTitle(mail, showScore: mail.IsRead);
        headlineLabel.Color = titleLabel.Color = timerLabel.Color = Styles.Get<Color>(mail.IsRead ? "quiet" : "ink");
        card.Color = Styles.Get<Color>(mail.IsRead ? "readLetter" : "white");
        // What is unread can't be lost by a wrong move.
        dragRect.ClampRight = !mail.IsRead;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        long end = sale?.EndTime ?? 0;
        saleTag.ActiveSelf = Time.Now < end;
        if (saleTag.ActiveSelf) saleLabel.Text = TextFormat.GetRemainingSaleTimeString(end);
    }

    protected override void OnPressed() => EventManager.Invoke(UIEvent.OnMessageRead, mail);

    public void OnPinPressed()
    {
        dragRect.ResetPosition();
        EventManager.Invoke(UIEvent.OnMessagePinned, mail);
    }

    public override void Clear()
    {
        base.Clear();
        NamedTargetTag.Set(this, "");
    }

    /// Who pulls a letter aside means it.
    public void OnDeleteButtonPressed()
    {
        dragRect.ResetPosition();
        EventManager.Invoke(UIEvent.OnMessageDeleted, mail);
    }
}
