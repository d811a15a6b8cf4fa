namespace Hollyrest;

/// A result that nobody has looked at yet: the garden looks out of its envelope.
public class InboxResultLayout : SwipedRow
{
    readonly ImageLoader picture = null!;
    readonly Label timerLabel = null!, titleLabel = null!;

    MailData? mail;

    public override void OnCreate()
    {
        base.OnCreate();
        picture.Format = ImageLoader.AssetFormat.Render;
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref mail)) return;
        picture.SetData(mail.ResultData?.LargeImage);
        timerLabel.Text = TextFormat.GetInboxTimeString(mail.Start).Replace("\n", ", ");
        titleLabel.Text = MailUtils.GetTitle(mail, showScore: false);
        dragRect.ResetPosition();
        NamedTargetTag.Set(this, $"inboxLayout{Index}");
    }

    protected override void OnPressed() => EventManager.Invoke(UIEvent.OnMessageRead, mail);

    public void OnCardPressed() => OnPressed();

    public void OnPinPressed()
    {
        dragRect.ResetPosition();
        EventManager.Invoke(UIEvent.OnMessagePinned, mail);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
        NamedTargetTag.Set(this, "");
    }
}
