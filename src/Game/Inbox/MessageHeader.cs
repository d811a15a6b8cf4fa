namespace Hollyrest;

/// Who writes, about what, and when.
public class MessageHeader : Layout
{
    readonly Stamp stamp = null!;
    readonly Label headlineLabel = null!, titleLabel = null!, dateLabel = null!;

    MailData? mail;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref mail)) return;
        stamp.SetMail(mail);
        headlineLabel.Text = MailUtils.GetTemplateData(mail)?.Headline ?? "";
        titleLabel.Text = MailUtils.GetTitle(mail, showScore: false);
        dateLabel.Text = $"{TextFormat.GetMessageDate(Time.ToDateTime(mail.Start))}, {TextFormat.GetMessageTime(Time.ToDateTime(mail.Start))}";
    }
}
