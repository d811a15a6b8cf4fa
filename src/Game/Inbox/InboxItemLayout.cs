namespace Hollyrest;

/// A letter in the list. Once it was read it stands back.
public class InboxItemLayout : SwipedRow
{
    readonly Stamp stamp = null!;
    readonly Label headlineLabel = null!, titleLabel = null!, timerLabel = null!;
    readonly Box card = null!;

    /// By the number of its words, for lessons that speak of one letter.
    readonly UITarget target = null!;

    MailData? mail;
    string headline = "";

    /// What the letter sells, while it is cheaper.
    StoreItemData? sale;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref mail)) return;
        var template = MailUtils.GetTemplateData(mail);
        headlineLabel.Text = headline = template?.Headline ?? "";
        sale = template is { ShowBuyCta: true } ? Engine.Get<StoreManager>()?.GetStoreItemData(template.ProductId) : null;
        timerLabel.Text = TextFormat.GetInboxTimeString(mail.Start);
        dragRect.ResetPosition();
        target.SetTarget($"letter{mail.Template}");
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (mail is null) return;
        stamp.SetMail(mail);
        titleLabel.Text = MailUtils.GetTitle(mail, showScore: mail.IsRead);
        titleLabel.Color = Styles.Get<Color>(mail.IsRead ? "quiet" : "ink");
        card.Color = Styles.Get<Color>(mail.IsRead ? "readLetter" : "white");
        // What is unread can't be lost by a wrong move.
        dragRect.ClampRight = !mail.IsRead;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (sale is { EndTime: > 0 and var end }) headlineLabel.Text = Time.Now < end ? TextFormat.GetRemainingSaleTimeString(end) : headline;
    }

    protected override void OnPressed() => EventManager.Invoke(UIEvent.OnMessageRead, mail);

    public void OnDeleteButtonPressed()
    {
        dragRect.ResetPosition();
        CanvasManager.Instance?.QueuePopup<DeleteMessagePopup>(mail);
    }
}
