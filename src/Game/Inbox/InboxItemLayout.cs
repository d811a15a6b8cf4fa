namespace Hollyrest;

/// A letter in the list. Once it was read it stands back, and a finger that pulls it aside can throw it away.
public class InboxItemLayout : Layout
{
    readonly Stamp stamp = null!;
    readonly Label headlineLabel = null!, titleLabel = null!, timerLabel = null!;
    readonly DragRect dragRect = null!;
    readonly Box card = null!;
    readonly SceneObject deleteGraphic = null!;

    MailData? mail;

    public override void OnCreate()
    {
        dragRect.OnEventUp = OnPressed;
        dragRect.OnRectPositionReset = () => deleteGraphic.ActiveSelf = false;
        dragRect.OnDragNegative = () => deleteGraphic.ActiveSelf = true;
        // Other ways than aside move the list.
        dragRect.OnBeginDrag = drag => Object.Above<ScrollView>()?.OnBeginDrag(drag);
        dragRect.OnDrag = drag => Object.Above<ScrollView>()?.OnDrag(drag);
        dragRect.OnEndDrag = drag => Object.Above<ScrollView>()?.OnEndDrag(drag);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref mail)) return;
        headlineLabel.Text = MailUtils.GetTemplateData(mail)?.Headline ?? "";
        timerLabel.Text = TextFormat.GetInboxTimeString(mail.Start);
        dragRect.ResetPosition();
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

    void OnPressed() => EventManager.Invoke(UIEvent.OnMessageRead, mail);

    public void OnDeleteButtonPressed()
    {
        dragRect.ResetPosition();
        Engine.Get<CanvasManager>()?.QueuePopup<DeleteMessagePopup>(mail);
    }
}
