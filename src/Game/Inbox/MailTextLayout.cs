namespace Hollyrest;

/// Some lines of a letter.
public class MailTextLayout : AutoHeightRow<string>
{
    readonly Label label = null!;

    protected override void Write(string text) => label.Text = text;
}
