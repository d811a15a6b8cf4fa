namespace Hollyrest;

/// Tells by its stamp what a letter is about, and whether it was read.
public static class MailStamp
{
    /// Others have a stamp without an icon.
    static readonly Dictionary<string, (string Icon, string Colors)> kinds = new()
    {
        ["Challenge Results"] = ("Star", "stampResults"),
        ["Gift"] = ("Gift", "stampGift"),
        ["Sale"] = ("Sale", "stampSale"),
        ["General"] = ("Email", "stampGeneral"),
    };

    public static void SetMail(this Stamp stamp, MailData mail)
    {
        var (icon, colors) = kinds.GetValueOrDefault(MailUtils.GetTemplateData(mail)?.Type ?? "", ("", "stampGeneral"));
        (stamp.Kind, stamp.Gradient, stamp.IsMarked) = (icon, Styles.Get<Gradient>(colors), mail.IsRead);
    }
}
