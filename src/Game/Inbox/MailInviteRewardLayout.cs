using System.Text.RegularExpressions;

namespace Hollyrest;

/// What is enclosed in a letter, on a card of its own.
public partial class MailInviteRewardLayout : Layout
{
    readonly Label rewardTitle = null!;
    readonly Rectangle rewards = null!;
    readonly Layout rewardItem = null!;

    MailData? mail;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref mail)) return;
        var title = Title().Match(MailUtils.GetTemplateData(mail)?.Body ?? "");
        rewardTitle.Text = title.Success ? SafeSet.Format(title.Groups[1].Value, mail.GetDynamicValues()) : StringConstants.Congratulations;
        CreateUtils.Fill(rewards, rewardItem, mail.Rewards);
    }

    [GeneratedRegex("""\{reward="([^"]+)"\}""")] private static partial Regex Title();
}
