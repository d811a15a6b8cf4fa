namespace Hollyrest;

/// A result that nobody has looked at yet: the garden looks out of its envelope.
public class InboxResultLayout : Layout<MailData>
{
    readonly ImageLoader picture = null!;
    readonly Label timerLabel = null!, titleLabel = null!;

    public override void OnCreate() => picture.Format = ImageLoader.AssetFormat.Render;

    protected override void Take(MailData mail)
    {
        picture.SetData(mail.ResultData?.LargeImage);
        timerLabel.Text = TextFormat.GetInboxTimeString(mail.Start).Replace("\n", ", ");
        titleLabel.Text = MailUtils.GetTitle(mail, showScore: false);
    }

    public void OnPressed() => EventManager.Invoke(UIEvent.OnMessageRead, Shown);

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
