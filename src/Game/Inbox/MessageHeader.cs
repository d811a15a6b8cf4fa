namespace Hollyrest;

/// The head of an open letter: stamp, headline, title and date.
public class MessageHeader : Layout<MailData>
{
    readonly Stamp stamp = null!;
    readonly Label headlineLabel = null!, titleLabel = null!, dateLabel = null!;

    protected override void Take(MailData mail)
    {
        stamp.SetMail(mail);
        headlineLabel.Text = MailUtils.GetTemplateData(mail)?.Headline ?? "";
        titleLabel.Text = MailUtils.GetTitle(mail, showScore: false);
        dateLabel.Text = TextFormat.GetMessageDateAndTime(Time.ToDateTime(mail.Start));
    }
}
