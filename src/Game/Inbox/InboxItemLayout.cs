namespace Hollyrest;

/// Row of a letter in the inbox. Letters that have been read are paler.
public class InboxItemLayout : SwipeableRow
{
    readonly Stamp stamp = null!;
    readonly Label headlineLabel = null!, titleLabel = null!, timerLabel = null!;
    readonly Box card = null!;

    /// Says how long the sale lasts.
    readonly SceneObject saleTag = null!;
    readonly Label saleLabel = null!;

    readonly SceneObject pin = null!;

    /// Icon and label of the button that appears when the letter is swiped to the right.
    readonly Icon pinSign = null!;
    readonly Label pinLabel = null!;

    /// Named after the letter's template, for tutorials about a certain letter.
    readonly UITarget target = null!;

    MailData? mail;

    /// Store item that the letter offers; a tag shows how long it is on sale.
    StoreItemData? sale;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref mail)) return;
        var template = MailUtils.GetTemplateData(mail);
        headlineLabel.Text = template?.Headline ?? "";
        sale = MailUtils.GetProduct(template);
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
        // Unread letters can't be swiped to the left, so that none is deleted by accident.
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

    /// Deletes the letter without asking, since the swipe was deliberate.
    public void OnDeleteButtonPressed()
    {
        dragRect.ResetPosition();
        EventManager.Invoke(UIEvent.OnMessageDeleted, mail);
    }
}
