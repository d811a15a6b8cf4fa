namespace Hollyrest;

/// Fills the stamp of a letter, which shows its kind, and a postmark once it has been read.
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

    /// In the colours of what it is about, unless others are given.
    public static void SetMail(this Stamp stamp, MailData mail, string? given = null)
    {
        var (icon, colors) = kinds.GetValueOrDefault(MailUtils.GetTemplateData(mail)?.Type ?? "", ("", "stampGeneral"));
        (stamp.Kind, stamp.Gradient, stamp.IsPostmarked) = (icon, Styles.Get<Gradient>(given ?? colors), mail.IsRead);
    }
}
